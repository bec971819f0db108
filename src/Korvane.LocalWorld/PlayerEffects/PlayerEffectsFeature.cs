using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.PlayerEffects;

/// <summary>What a body goes through for a while.</summary>
public sealed class PlayerEffectsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<BodyEffects>();
}

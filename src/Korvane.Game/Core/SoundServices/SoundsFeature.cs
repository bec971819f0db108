using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.SoundServices;

/// <summary>How the city sounds from where the player is.</summary>
public sealed class SoundsFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<SituationSounds>();
}

using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Nickname;

/// <summary>Masks hide names.</summary>
public sealed class NicknameFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<MaskKeeper>();
}

using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Nickname;

/// <summary>What people are called, and masks that hide it.</summary>
public sealed class NicknameFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<MaskKeeper>();
        builder.RegisterService<Registry>();
    }
}

using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Staff.</summary>
public sealed class AdminFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<AdminKeeper>();
        builder.RegisterService<NametagKeeper>();
    }
}

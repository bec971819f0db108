using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Farm;

/// <summary>Fields to let, and what is paid for their fruit.</summary>
public sealed class FarmFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<FarmKeeper>();
        builder.RegisterService<FarmHands>();
    }
}

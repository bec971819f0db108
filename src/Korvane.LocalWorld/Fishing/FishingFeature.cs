using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fishing;

/// <summary>What bites, and who may wait for it.</summary>
public sealed class FishingFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<FishingKeeper>();
        builder.RegisterService<Anglers>();
    }
}

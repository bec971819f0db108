using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Fleets;

/// <summary>Vehicles that belong to a place: rentals and those of the factions.</summary>
public sealed class FleetsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<FactionFleets>();
        builder.RegisterService<Rentals>();
    }
}

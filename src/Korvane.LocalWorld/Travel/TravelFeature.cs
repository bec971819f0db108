/*
 * Registers the services for travel, cells and what goes with them, so that the container can
 * build them and pass them to each other.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Travel;

/// <summary>Ways that take no time, and cells.</summary>
public sealed class TravelFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Travels>();
        builder.RegisterService<CellMate>();
        builder.RegisterService<Jail>();
        builder.RegisterService<CommonKeeper>();
        builder.RegisterService<TravelWords>();
    }
}

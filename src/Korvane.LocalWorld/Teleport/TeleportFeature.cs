/*
 * Puts four travel services into the container; CommonKeeper and TravelWords both take Travels in
 * their constructors, so it has to be registered too.
 */
using Autofac;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Teleport;

/// <summary>Ways that take no time.</summary>
public sealed class TeleportFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<Contact>();
        builder.RegisterService<Travels>();
        builder.RegisterService<CommonKeeper>();
        builder.RegisterService<TravelWords>();
    }
}

/*
 * Checks which vehicle numbers survive a restart of the city. Six numbers get different traces in
 * WorldState, Stores and Titles, then the city restarts and the numbers left under
 * HolderKind.Vehicle are compared.
 */
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles.Ownership;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class StrayNumbersTests
{
    [Fact]
    public void A_save_forgets_numbers_that_were_never_vehicles_and_nothing_else()
    {
        using var city = new TestCity();
        using (city.World.Host.Enter())
        {
            var (state, stores) = (city.Resolve<WorldState>(), city.Resolve<Stores>());
            Give(1, Holder.City);
            Give(2, Holder.City);
            // Number 2 gets a default OwnedVehicle and a look into its store, and is still
            // forgotten like number 1. One real trace is enough to be kept: an item for 3, a
            // faction as owner for 4, a model for 5, a Sticker for 6.
            state.Of(Holder.Vehicle(2)).Get<OwnedVehicle>();
            _ = stores.Of(Holder.Vehicle(2)); // somebody has looked into a boot that isn't there

            stores.Change(Holder.Vehicle(3), static boot => boot.TryAddItem(new(StoryTests.Torch, 1, default, null)));
            Give(4, Holder.Faction(1));
            state.Of(Holder.Vehicle(5)).Get<OwnedVehicle>().ModelId = 1;
            state.Of(Holder.Vehicle(6)).Get<Sticker>();
        }

        city.Restart();
        Assert.Equal([3u, 4, 5, 6], city.Resolve<WorldState>().All(HolderKind.Vehicle).Select(static vehicle => vehicle.Id).Order().ToArray());

        void Give(uint number, Holder owner) => _ = city.Resolve<Deals>().CloseAsync(
            new(Holder.City, Verb.Given), city.Resolve<Titles>().HandOver(Holder.Vehicle(number), Holder.City, owner));
    }

    /// <summary>Of a feature that nobody thought of when the save was cleared up.</summary>
    private sealed class Sticker;
}

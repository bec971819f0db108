/*
 * Adds three console words that act on the calling player's vehicles and parking places: one gives
 * a vehicle, one rents a parking place and one tows. They use the same deals, garages and rents as
 * the rest of the world, and run the asynchronous ones detached, so a word returns before its deal
 * is closed.
 */
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Owned vehicles from the console.</summary>
public sealed class OwnedCarWords(ConsoleWords words, Garages garages, ParkingRents parkings, Deals deals, FrameTasks tasks) : IScopeStart
{
    private const float GiftFuel = 20;

    public void OnScopeStart()
    {
        words.Add("own", "own kettle: gives you one, and a parking place for it at the garage", call =>
        {
            // Case is ignored, and an unknown name throws before any deal is begun.
            var model = VehicleModels.All.FirstOrDefault(model => model.Name.Equals(call.Text(0), StringComparison.OrdinalIgnoreCase))
                ?? throw new ConsoleException($"The works never built {call.Text(0)}");
            var who = call.Player;
            tasks.Detach(GiveAsync());

            async Task GiveAsync() => who.Answer(await deals.CloseAsync(
                new(who.Holder, Verb.Given, $"vehicle {model.Id}"), garages.Give(who.Holder, (uint)model.Id, GiftFuel)));
        });
        // The parking is looked up before RentAsync is called, so a wrong id, or a parking not for
        // rent, fails as a console error.
        words.Add("park", "park parking_1: rents a place there for a day, in cash", call => tasks.Detach(parkings.RentAsync(call.Player,
            CarTable.Parkings.FirstOrDefault(place => place.Id == call.Text(0) && CarTable.IsForRent(place)) ?? throw new ConsoleException("There is no such parking"),
            CarTable.RentPrices[0], EBalanceType.Cash)));
        words.Add("tow", "tow: your vehicles go to the impound lot", call =>
        {
            // Copied first, so the loop does not depend on what Impound changes in the holder's
            // vehicles.
            foreach (var vehicle in garages.Of(call.Player.Holder).ToArray())
                garages.Impound(vehicle);
        });
    }
}

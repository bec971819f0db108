/*
 * Adds two console words at scope start: one gives the calling player a vehicle through a deal,
 * the other impounds all that player's vehicles.
 */
using Korvane.Content.Vehicles;
using Korvane.LocalWorld.Chronicles;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Goods;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.OwnedCars;

/// <summary>Owned vehicles from the console.</summary>
public sealed class OwnedCarWords(ConsoleWords words, Garages garages, Deals deals, FrameTasks tasks) : IScopeStart
{
    private const float GiftFuel = 20;

    public void OnScopeStart()
    {
        words.Add("own", "own kettle: gives you one, and a parking place for it at the garage", call =>
        {
            // The whole name must match, though not its case. An unknown one throws here, before
            // any deal begins.
            var model = VehicleModels.All.FirstOrDefault(model => model.Name.Equals(call.Text(0), StringComparison.OrdinalIgnoreCase))
                ?? throw new ConsoleException($"The works never built {call.Text(0)}");
            var who = call.Player;
            // The word returns at once; the player hears the outcome through Answer when the deal
            // has closed.
            tasks.Detach(GiveAsync());

            async Task GiveAsync() => who.Answer(await deals.CloseAsync(
                new(who.Holder, Verb.Given, $"vehicle {model.Id}"), garages.Give(who.Holder, (uint)model.Id, GiftFuel)));
        });
        words.Add("tow", "tow: your vehicles go to the impound lot", call =>
        {
            // The array is taken first, so Impound may change what Of walks through.
            foreach (var vehicle in garages.Of(call.Player.Holder).ToArray())
                garages.Impound(vehicle);
        });
    }
}

/*
 * Adds console commands that bring, drive, refuel, lock, hand over and remove vehicles.
 * OnScopeStart only stores the handlers, and each looks up its vehicle anew when its command is
 * called. Bring makes a new vehicle beside the player, while Near picks the one that the other
 * commands act on. Both leave by a ConsoleException when there is nothing to act on, so the rest
 * of the handler is skipped.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Vehicles from the console.</summary>
public sealed class VehicleWords(ConsoleWords words, WorldVehicles vehicles, Seating seating, Roadside roadside) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("car", "car saffron: puts one in the nearest street; a name of the works, or a number such as 203 for a police car", call => Bring(call));
        words.Add("drive", "drive saffron: the same, with you at the wheel and the engine running", call =>
        {
            var vehicle = Bring(call);
            seating.TryPutIn(call.Player, vehicle, vehicle.Config.Layout.DriverSeat);
            // Spawn has already filled the tank, and TurnEngine needs that, as it leaves the
            // engine off when fuel is at zero.
            vehicle.TurnEngine(true);
        });
        // The Fuel setter clamps the number to between 0 and the size of the tank, so 500 simply
        // fills it.
        words.Add("fuel", "fuel 5: so much is left in the tank", call => Near(call).Fuel = call.Number(0));
        words.Add("lock", "lock: locks or unlocks the nearest vehicle", call =>
        {
            var vehicle = Near(call);
            vehicle.State.Server.IsLocked = !vehicle.State.IsLocked;
            call.Reply = $"{vehicle} is {(vehicle.State.IsLocked ? "locked" : "open")}";
        });
        words.Add("fleet", "fleet: the nearest vehicle belongs to your faction, so that you can go on duty beside it", call =>
        {
            var faction = call.Player.Get<NetworkFractionProvider>().Fraction;
            // Near runs first, so a missing vehicle is reported before a missing faction.
            Near(call).GiveTo(faction.HasFraction ? OwnerData.CreateFractionData(faction.Id, 0) : throw new ConsoleException("Join one first"));
        });
        words.Add("scrap", "scrap: takes the nearest vehicle away", call => vehicles.Remove(Near(call)));
    }

    private WorldVehicle Bring(ConsoleCall call)
    {
        var player = call.Player;
        var named = VehicleModels.All.FirstOrDefault(model => model.Name.Equals(call.Text(0), StringComparison.OrdinalIgnoreCase));
        // A model name wins, in any case of letters, and the argument is read as a number only
        // when no name matches.
        var id = (uint?)named?.Id ?? (uint)call.Whole(0);
        // This has to come before Spawn, whose search for the config throws on an unknown id.
        if (!WorldVehicles.Knows(id))
            throw new ConsoleException($"The works never built {call.Text(0)}");

        var (position, rotation) = roadside.FindBeside(player.Place, id);
        var vehicle = vehicles.Spawn(id, position, rotation);
        vehicle.Holder = Holder.Vehicle(uint.MaxValue - player.CharacterId); // all cars of one's wishes share a boot
        return vehicle;
    }

    /// <summary>
    /// The vehicle the player sits in wins over a closer one. MinBy gives null when the city has no
    /// vehicles, which ends in the exception.
    /// </summary>
    private WorldVehicle Near(ConsoleCall call) => seating.TryGetRide(call.Player, out var ridden, out _) ? ridden
        : vehicles.All.MinBy(vehicle => Vector3.Distance(vehicle.Position, call.Player.Position))
            ?? throw new ConsoleException("There is no vehicle");
}

/*
 * Registers the staff's console words when the scope starts. Each word has a help text, a handler
 * and, for most, the lowest level that may use it. Handlers find their target through Subjects,
 * act through the other services and put what they have to say into the call's Reply; a refusal is
 * thrown as a ConsoleException. Bring is shared by goto and gethere, with the roles of caller and
 * target exchanged.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Enterprise;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Enums;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Quillon.Scopes;
using static Korvane.Game.Core.Admin.EAdminLevel;

namespace Korvane.LocalWorld.Admin;

/// <summary>What the staff do besides punishing: go to people, fetch them, look them up, help them.</summary>
public sealed class StaffWords(
    ConsoleWords words, Subjects subjects, Licences licences, Travels travels, Bodies bodies, Knockdowns knockdowns,
    WorldVehicles vehicles, Stores stores, Businesses businesses, WorldState state, Jail jail, PenaltyBook book) : IScopeStart
{
    private const int FullHealth = 100;

    public void OnScopeStart()
    {
        words.Add("goto", "goto 17: to that player", call =>
        {
            var goal = subjects.Named(call).Here;
            // It is the caller who would travel, so it is the caller's imprisonment that counts.
            if (jail.Holds(call.Player))
                throw new ConsoleException("You are in prison");
            Bring(call.Player, goal);
        }, Helper);
        words.Add("gethere", "gethere 17: brings them to you", call =>
        {
            var player = subjects.Named(call).Here;
            // Asks the penalty book as if the prison time were to be eased to 0 seconds, and any
            // reason against it becomes the refusal. A caller who may not let the player out can't
            // fetch them out either.
            if (book.WhyNotEase(player.CharacterId, PenaltyKind.Prison, seconds: 0, call.Caller) is { } reason)
                throw new ConsoleException(reason); // it would be a way out
            Bring(player, call.Player);
        }, Moderator);
        // Argument 0 is the player, so the coordinates are arguments 1 to 3.
        words.Add("gpspoint", "gpspoint 17 x y z: shows them the way there", call =>
            subjects.Named(call).Here.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(new(call.Number(1), call.Number(2), call.Number(3))), Helper);
        words.Add("heal", "heal 17: on their feet and well", call =>
        {
            // Reviving comes first, so that the full health set afterwards is what remains,
            // whatever health the revival gave.
            var player = subjects.Named(call).Here;
            knockdowns.Revive(player);
            bodies.SetHealth(player, FullHealth);
        }, Moderator);
        words.Add("infoplayer", "infoplayer 17: where they are and how they are; without a number, you", call =>
        {
            // Here the number is optional, and the caller takes the target's place without one.
            var player = call.Arguments.Length > 0 ? subjects.Named(call).Here : call.Player;
            (call.Target, call.Reply) = ((player.Holder, 0), $"{player}: {Write(player.Position)}, health {player.Get<NetworkHealth>().CurrentHealth}");
        }, JuniorModerator);
        words.Add("infocar", "infocar 3: where that vehicle is and how fast; its number stands in its tag", call =>
        {
            // Compares the id in the vehicle's state, not its network id, which is a different
            // number.
            var vehicle = vehicles.All.FirstOrDefault(vehicle => vehicle.State.Id == call.Whole(0)) ?? throw new ConsoleException($"There is no vehicle {call.Text(0)}");
            call.Reply = string.Create(CultureInfo.InvariantCulture, $"{vehicle}: {Write(vehicle.Position)}, {vehicle.SpeedKmh:0} km/h, fuel {vehicle.Fuel:0}");
        }, JuniorModerator);

        // No level is passed here, so the default of ConsoleWords.Add decides who may use it; the
        // same goes for businessstock.
        words.Add("giveitem", "giveitem 4: one of an item into your bag", call =>
        {
            if (ItemCatalogue.Find(call.Whole(0)) is not { } item)
                throw new ConsoleException($"There is no item {call.Text(0)}");
            // The pattern keeps the result under a name while testing it, so that the refusal can
            // say why the bag didn't take the item.
            if (stores.Change(call.Player, bag => bag.TryAddItem(new ItemData((uint)item.Id, 1, default, null))) is var result and not EInventoryChangeResult.Success)
                throw new ConsoleException($"It doesn't fit: {result}");
        });
        words.Add("agl", "agl 2 17: gives that player, or you, the licence of the first number", call =>
        {
            // The cast accepts any number, so it is checked afterwards. None needs its own test
            // because it is a member of the enum and IsDefined would let it pass.
            var license = (ELicense)call.Whole(0);
            if (license == ELicense.None || !Enum.IsDefined(license))
                throw new ConsoleException($"There is no licence {call.Text(0)}");

            // In "agl 2 17" the licence is argument 0 and the player argument 1; with "agl 2"
            // alone the caller gets it.
            licences.Give(Second(call), license);
            call.Reply = $"{license}: given";
        }, EAdminLevel.Admin);
        words.Add("businessstock", "businessstock 3: fills the store of that business", call =>
        {
            var business = BusinessTable.Find((uint)call.Whole(0)) ?? throw new ConsoleException($"There is no business {call.Text(0)}");
            // Sets the stock directly in the business's state, to exactly its capacity whatever it
            // held before. Keep must follow for the change to be saved.
            businesses.StateOf(Holder.Business(business.Id)).SupplyCurrent = business.SupplyCapacity;
            state.Keep(Holder.Business(business.Id));
            call.Reply = "Its store is full";
        });
    }

    /// <summary>Beside the other one, or into the room in which they are.</summary>
    private void Bring(WorldPlayer who, WorldPlayer to)
    {
        // An empty scene name means that the other one is outdoors, and a place beside them is
        // looked for. Otherwise the traveller enters the same room at its spawn position, not
        // right next to them.
        var room = to.Get<NetworkCommonProvider>().CurrentInterior;
        if (string.IsNullOrEmpty(room.SceneName))
            travels.Send(who, travels.FindBeside(to, who));
        else
            travels.EnterRoom(who, room.SceneName, room.Type, room.SpawnPosition);
    }

    /// <summary>Behind the number of what they get.</summary>
    private WorldPlayer Second(ConsoleCall call) => call.Arguments.Length > 1 ? subjects.Named(call, 1).Here : call.Player;

    /// <summary>
    /// The invariant culture keeps the decimal point, so 12.34 is written as 12.3 and can't be
    /// confused with the commas between the coordinates.
    /// </summary>
    private static string Write(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"{place.X:0.0}, {place.Y:0.0}, {place.Z:0.0}");
}

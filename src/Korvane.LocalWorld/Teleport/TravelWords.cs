/*
 * Adds the console words for travel, jail, names and marks when the scope starts. Each handler
 * acts on the player who made the call, through travels, jail, registry or that player's own
 * network objects. Take and the marks read their goal through GoalOf, so a place is written the
 * same way in all of them.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Meta.Work;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Nickname;
using Korvane.Plan;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Teleport;

/// <summary>Sends people about from the console.</summary>
public sealed class TravelWords(ConsoleWords words, Travels travels, Jail jail, Registry registry) : IScopeStart
{
    private static readonly Vector2 FarAway = new(200, 900); // Eastgate

    public void OnScopeStart()
    {
        words.Add("tp", "tp far, tp home, tp x z or tp place; with car at the end, the car comes along", Take);
        words.Add("unstuck", "unstuck: to the nearest street", call => travels.Free(call.Player));
        // "jail 60" has one argument and gets a dash as its reason; "jail 60 noise" passes on the
        // text from the second argument.
        words.Add("jail", "jail 60 [reason]: for so many seconds", call =>
            jail.Send(call.Player, call.Number(0), call.Player.Nickname, call.Arguments.Length > 1 ? call.Rest(1) : "-"));
        words.Add("free", "free: out of jail", call => jail.Release(call.Player));
        AddMark("pointer", "an arrow to a place", static (provider, place) => provider.TargetSetPointer(place),
            static provider => provider.TargetRemovePointer());
        AddMark("route", "the way there on the map", static (provider, place) => provider.TargetSetNavigationMarkerPath(place),
            static provider => provider.TargetRemoveNavigationMarkerPath());
        // Any second text but "on" counts as off, and a work that the enum doesn't know becomes
        // None.
        words.Add("work", "work police on, work police off: and medic, army, media, farm, carry", call =>
            call.Player.Get<NetworkCommonProvider>().Server.WorkData =
                new(call.Text(1) == "on", Enum.TryParse<EWorkType>(call.Text(0), ignoreCase: true, out var work) ? work : EWorkType.None));
        words.Add("rename", "rename Ada Finch: gives you that name; without one, you are asked for another in prison", Rename);
        words.Add("hold", "hold can, hold nothing: something in the hand", call =>
            call.Player.Get<SyncDataFromServer>().Server.HandItem = call.Text(0) == "can" ? EPlayerProp.WateringCan : EPlayerProp.None);
    }

    private void Take(ConsoleCall call)
    {
        var (goal, withVehicle) = (GoalOf(call), call.Arguments[^1] == "car");
        // "tp 200 900 car" has three arguments and goes to the point that FindStreet gives; "tp
        // home car" has two and goes through SendToStreet.
        if (withVehicle && call.Arguments.Length == 3) // right there, such as to the pumps
            travels.Send(call.Player, travels.FindStreet(goal), withVehicle: true);
        else
            travels.SendToStreet(call.Player, goal, withVehicle);
    }

    private void Rename(ConsoleCall call)
    {
        if (call.Arguments.Length == 0)
            NameOrders.Ask(call.Player, call.Player.Nickname);
        else
            registry.Rename(call.Player, call.Text(0), call.Text(1));
    }

    private void AddMark(string word, string what, Action<NetworkCommonProvider.ServerSide, Vector3> set, Action<NetworkCommonProvider.ServerSide> remove) =>
        words.Add(word, $"{word} x z, {word} place or {word} off: {what}", call =>
        {
            var provider = call.Player.Get<NetworkCommonProvider>().Server;
            // Tested before the goal is read, since GoalOf would take "off" for a place or a
            // number.
            if (call.Text(0) == "off")
                remove(provider);
            else
                set(provider, travels.FindStreet(GoalOf(call)));
        });

    /// <summary>
    /// The fixed words win over place ids, and anything else is read as two numbers. Home is the
    /// first entry of Places.All, so the order of that list matters.
    /// </summary>
    private static Vector2 GoalOf(ConsoleCall call) => call.Text(0) switch
    {
        "far" => FarAway,
        "home" => Places.All[0].Position,
        var text when Places.All.FirstOrDefault(place => place.Id == text) is { } place => place.Position,
        _ => new(call.Number(0), call.Number(1)),
    };
}

/*
 * Adds the step "soup" to the keeper and fills the café table for it. While the step is present,
 * its Meanwhile calls Welcome, which seats the guests once the player is inside; KeepCompany can
 * seat the first of them earlier. The seated people are shared by all players in the room, so
 * Leave dismisses them only when the last of the company has gone. When the step ends, the player
 * gets the car for good and, a little later, a message.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Quests;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Meta.NPC;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Phone;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Quests;

/// <summary>The end of the first day: eight people wait at the long table of the Third Gull, for as long as their guest is there.</summary>
public sealed class Supper(QuestKeeper quests, UnclesCar car, Hosts hosts, Post post, Travels travels, WorldPlayers players, InteriorTemplates rooms, CitySurvey city,
    FrameTasks tasks) : IScopeStart
{
    private const string Step = "soup", Table = "supper";
    private const uint Vera = 1, Anselm = 555100; // by whom one meets, and by phone
    private const float ChairHeight = 0.47f, Writing = 9; // metres; seconds

    /// <summary>Of those who have work.</summary>
    private static readonly uint[] Numbers = [555102, 555103, 555105, 555106];

    /// <summary>
    /// Filled in the order of QuestTalks.Guests, so its count also says which guest comes next.
    /// </summary>
    private readonly List<NetworkNpc> _seated = [];
    /// <summary>
    /// Whoever is a visitor is in the company too, but KeepCompany adds to the company alone.
    /// </summary>
    private readonly HashSet<WorldPlayer> _visitors = [], _company = []; // who eats, and all who see somebody sit there

    private static Place Cafe => Places.Named("cafe_1");

    public void OnScopeStart()
    {
        // Both ways out may come for one player; the second finds nothing to remove and does
        // nothing.
        travels.RoomLeft += Leave;
        players.Leaving += Leave;
        hosts.Begin(QuestTalks.At(Step), player => _visitors.Contains(player));
        // For those who have the step but aren't seated yet; from then on the talk above takes
        // over.
        hosts.Begin(QuestTalks.At("door"), player => quests.IsAt(player, Step) && !_visitors.Contains(player));
        hosts.GiveFirstWord(Table, Vera, QuestTalks.At(Step), player => quests.IsAt(player, Step));
        foreach (var guest in QuestTalks.Guests.Skip(1))
            hosts.Begin(QuestTalks.At($"guest {guest}"), player => _visitors.Contains(player));
        // Only an answer to person 1 at this table counts, and only one given since the step
        // began. The goal turns null inside, which takes the line off the map.
        quests.Add(new(Step)
        {
            Counts = static fact => fact is { Verb: Verb.Answered, Of: "person 1", At: Table } ? 1 : 0, CountsEarlier = false,
            Goal = player => IsInside(player) ? null : city.Plan.StepOf(Cafe),
            Meanwhile = Welcome,
            Ended = player =>
            {
                car.GiveForGood(player);
                tasks.Detach(WriteAsync(player));
            },
        });
    }

    private static bool IsInside(WorldPlayer player) => player.Get<NetworkCommonProvider>().CurrentInterior.SceneName == InteriorScenes.KeyOf(InteriorKind.Cafe);

    /// <summary>Vera comes in too, and sees what a newcomer finds to wear.</summary>
    public void KeepCompany(WorldPlayer player) => Seat(player, 1);

    private void Welcome(WorldPlayer player)
    {
        // Meanwhile comes at every look, but Add is true only at the first, until Leave strikes
        // the player out.
        if (IsInside(player) && _visitors.Add(player))
            Seat(player, QuestTalks.Guests.Count);
    }

    private void Seat(WorldPlayer player, int count)
    {
        // KeepCompany doesn't ask this itself, and somebody outside would keep the table filled.
        if (!IsInside(player))
            return;

        _company.Add(player);
        var middle = city.Plan.StepOf(Cafe) - Vector3.UnitY * InteriorTemplates.Depth;
        // Index comes before Skip, so each guest keeps their own chair. If the first of eight sits
        // already, Skip(1) leaves seven, for "supper 2" to "supper 8". The count is read once,
        // before the loop adds to the list.
        foreach (var (i, guest) in QuestTalks.Guests.Index().Take(count).Skip(_seated.Count))
        {
            var chair = rooms.SpotOf(InteriorKind.Cafe, i == 0 ? Table : $"{Table} {i + 1}");
            _seated.Add(hosts.Seat(guest, Table, middle + chair.Position - Vector3.UnitY * ChairHeight, Rotations.FromEuler(0, chair.Yaw, 0)));
        }
    }

    private void Leave(WorldPlayer player)
    {
        // Messages come only to a visitor whose step is over; leaving in the middle of it brings
        // none.
        if (_visitors.Remove(player) && !quests.IsAt(player, Step))
            Array.ForEach(Numbers, number => post.Write(player, number, post.NextLineOf(number, player.Holder))); // nobody does across the table
        // With two in the company, the first to go leaves the table as it is.
        if (!_company.Remove(player) || _company.Count > 0)
            return;

        _seated.ForEach(hosts.Dismiss);
        // Without this the next Seat would skip guests who are no longer there.
        _seated.Clear();
    }

    /// <summary>Uncle Anselm is at sea.</summary>
    private async Task WriteAsync(WorldPlayer player)
    {
        // Runs detached from Ended, so the wait doesn't hold up the next step.
        await tasks.Delay(Writing);
        post.Write(player, Anselm, "_questShip");
    }
}

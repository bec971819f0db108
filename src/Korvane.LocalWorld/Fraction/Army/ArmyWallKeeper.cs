/*
 * Takes the sections of the wall through three states: solid, breakable and broken. StandAsync
 * reads their places from the plan and spawns the networked wall, a timer has Crack weaken a
 * random section, CutAsync opens it, and Mend or the repair timer closes it. These changes go
 * through Set, which keeps WallsData, the list of sections that are not solid, in step with the
 * trackers in _broken. A section's number is its index in _places, and until that is filled,
 * requests are refused and Crack finds nothing.
 */
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Army;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Army;

/// <summary>The garrison's wall: sections crack, gangs cut through, and soldiers mend them.</summary>
public sealed class ArmyWallKeeper(NetworkServer server, CitySurvey city, Memberships memberships, Situations situations, Stores stores, WorldTime time, Travels travels, ConsoleWords words,
    RandomSource random, FrameTasks tasks) : IScopeStart
{
    private const uint BoltCutter = 311;
    private const float Reach = 10, Step = 2, Before = 4; // metres
    private const double CutSeconds = 8, CrackSeconds = 420;
    private const uint NewsSeconds = 20, MendSeconds = 900;

    /// <summary>
    /// Holds cut sections only. Cracked ones have an entry in WallsData but no tracker here.
    /// </summary>
    private readonly Dictionary<int, BrokenArmyWall> _broken = []; // by their section
    private IReadOnlyList<Vector3> _places = [];
    private NetworkArmyWall? _wall; // null until the plan of the city has been read

    public void OnScopeStart()
    {
        tasks.Detach(StandAsync());
        time.Every("wall cracks", CrackSeconds, Crack);
        words.Add("camp", "camp wall_1, camp steal_2: takes you before that point of Gannet Camp", call => travels.Send(call.Player, FindPoint(call.Text(0)) + Vector3.UnitY * Travels.AboveKerb));
        // Words other than "cracked" and "cut" make the section whole, and Set ignores a number
        // that the wall does not have.
        words.Add("wall", "wall 0 cracked, wall 1 cut, wall 2 whole: a section of the garrison's wall", call => Set(call.Whole(0), call.Text(1) switch
        {
            "cracked" => EArmyWallState.Breakable, "cut" => EArmyWallState.Broken, _ => EArmyWallState.Solid,
        }));
    }

    public void Cut(WorldPlayer player, int section)
    {
        var refusal = player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.Gang) ? Check(player, section, EArmyWallState.Breakable) : new("_notAllowed");
        // Only asked when nothing else was refused. The cutter has to be there but is not used up.
        refusal ??= stores.Of(player.Holder).Data.Cells!.Any(static cell => cell.MatchesId(BoltCutter)) ? null : new Refusal("_armyNeedsCutter");
        if (player.Answer(refusal) == EResult.Success)
            tasks.Detach(CutAsync(player, section));
    }

    public void Mend(WorldPlayer player, int section)
    {
        // Soldiers can mend a cut section only. One that is merely cracked is refused, as Check
        // expects Broken here.
        var refusal = Memberships.IsOnDuty(player, EFractionFeature.Army) ? Check(player, section, EArmyWallState.Broken) : new("_armyNotOnDuty");
        if (player.Answer(refusal) != EResult.Success)
            return;

        Set(section, EArmyWallState.Solid);
        player.Notify(ENotificationType.Success, "_armyWallMended");
    }

    private Vector3 FindPoint(string id)
    {
        // The part before the first underscore is the kind of point: "wall_1" looks through the
        // points of kind "wall" and then needs the whole id to match.
        foreach (var (point, foot, facing) in CampPoints.Find(city.Plan, id.Split('_')[0]))
        {
            // The facing is flat, so its Y becomes the world's Z. The player ends up four metres
            // in front of the foot of the point.
            if (point.Id == id)
                return foot + new Vector3(facing.X, 0, facing.Y) * Before;
        }

        throw new ConsoleException("The camp has no such point");
    }

    private async Task StandAsync()
    {
        _places = [.. CampPoints.Find(await city.GetPlanAsync(), "wall").Select(static wall => wall.Foot)];
        _wall = server.Spawn((uint)NetworkedKind.NumberOf<NetworkArmyWall>(), static built => built.Visibility = NetworkVisibility.Shown).Object.Get<NetworkArmyWall>();
        Crack();
    }

    private void Crack()
    {
        // Only solid sections are drawn. One that has cracked stays so until it is cut or set from
        // the console, so with three whole sections two crack in turn and the third is left.
        var whole = Enumerable.Range(0, _places.Count).Where(section => _wall!.StateOf(section) == EArmyWallState.Solid).ToArray();
        if (whole.Length > 1) // one always holds
            Set(random.Pick(whole), EArmyWallState.Breakable);
    }

    /// <summary>
    /// The order matters: the range check comes first because the later ones use the number as an
    /// index. It also covers the time before the wall stands, when _places is empty and _wall is
    /// null. Null as a result means that nothing speaks against it.
    /// </summary>
    private Refusal? Check(WorldPlayer player, int section, EArmyWallState expected) => section < 0 || section >= _places.Count ? new("_notAllowed")
        : _wall!.StateOf(section) != expected ? new("_armyWallWhole")
        : player.CheckReach(_places[section], Reach) ?? situations.Check(player, EPossibility.Carry);

    /// <summary>Whoever walks off, falls or does something else gives up, and so does the slower one of two.</summary>
    private async Task CutAsync(WorldPlayer player, int section)
    {
        if (player.Visit<Hands>().AreCutting)
            return; // people press twice

        // Set before the first await, so that a second press finds it.
        player.Visit<Hands>().AreCutting = true;
        var (gang, place, end, hasBegun) = (player.Get<NetworkGangFractionProvider>().Server, player.Position, time.Now + CutSeconds, false);
        gang.TargetBreakArmyWallState(true);
        // Waits for the time to run out or for the first thing that breaks the work off: leaving,
        // more than two metres from the start, losing the possibility to carry, another state of
        // the section, or the end of the animation.
        await tasks.Until(() => time.Now > end || player.Object is null || Vector3.Distance(player.Position, place) > Step || !player.Get<PossibilitySyncData>().HasPossibility(EPossibility.Carry)
            || _wall!.StateOf(section) != EArmyWallState.Breakable || HasStopped());
        player.Visit<Hands>().AreCutting = false;
        if (player.Object is null)
            return;

        if (!HasStopped()) // or it would end what they do instead, such as reading the phone
            gang.TargetBreakArmyWallState(false);
        // If the time has not passed, something else ended the wait: begun at 100, the cut needs a
        // time above 108, so whoever steps away at 104 gets nothing. The second check is needed
        // because the section or the player's situation may have changed by the last moment.
        if (time.Now <= end || player.Answer(Check(player, section, EArmyWallState.Breakable)) != EResult.Success)
            return;

        Set(section, EArmyWallState.Broken);
        player.Notify(ENotificationType.Success, "_armyWallOpen");

        bool HasStopped()
        {
            // The animation is reported by the client and may arrive late. Its absence only counts
            // as stopping once it has been seen, or the cut would end before it began.
            var isCutting = player.Get<SyncDataFromClient>().ScriptedAnimationId == NetworkGangFractionProvider.CuttingAnimation;
            hasBegun |= isCutting;
            return hasBegun && !isCutting;
        }
    }

    /// <summary>The list is never cleared: a whole section has no entry.</summary>
    private void Set(int section, EArmyWallState state)
    {
        if (_wall is not { } wall || section < 0 || section >= _places.Count)
            return;

        // The index is -1 for a section without an entry. Setting such a section to solid leaves
        // the list as it is.
        var (index, data) = (wall.WallsData.FindIndex(entry => entry.Index == section), new ArmyWallData(section, state));
        if (state == EArmyWallState.Solid && index >= 0)
            wall.WallsData.RemoveAt(index);
        else if (state != EArmyWallState.Solid && index >= 0)
            wall.WallsData[index] = data;
        else if (state != EArmyWallState.Solid)
            wall.WallsData.Add(data);
        // Runs for each accepted change, so setting a cut section to cut again starts its times
        // anew.
        Track(section, state == EArmyWallState.Broken);
    }

    /// <summary>Soldiers hear of a hole that is still there after a while. In the end somebody who lives there has found the time.</summary>
    private void Track(int section, bool isBroken)
    {
        // The old tracker has to stop first, or its repair could close a hole that was cut later.
        if (_broken.Remove(section, out var before))
            before.StopTrack();
        if (!isBroken)
            return;

        var broken = _broken[section] = new BrokenArmyWall(section, NewsSeconds, MendSeconds);
        broken.NotificationRemaining += _ =>
        {
            foreach (var soldier in memberships.Here(EFraction.Army))
                soldier.Notify(ENotificationType.Warning, "_armyWallCut");
        };
        // Set comes back to Track, which removes and stops this very tracker.
        broken.RepairRemaining += _ => Set(section, EArmyWallState.Solid);
    }

    private sealed class Hands
    {
        public bool AreCutting { get; set; }
    }
}

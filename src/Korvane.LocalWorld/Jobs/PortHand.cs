/*
 * Shows one dock worker to whoever is near the quay. LiveAsync looks for onlookers every two
 * seconds, calls somebody up when there is one, and lets CarryAsync walk them to the door and back
 * with load after load. The route is found once and used again for everybody called later. Dispose
 * cancels the token that the waits and walks share, which ends the loop.
 */
using System.Numerics;
using Korvane.Content.Jobs;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Jobs;

/// <summary>One of Toby's people carries loads all day, as long as somebody is there to see it.</summary>
public sealed class PortHand(Errands errands, Onlookers onlookers, CitySurvey city, LocalWorldOptions options, FrameTasks tasks) : IScopeStart, IDisposable
{
    private const float Sight = 170, WalkSpeed = 1.7f, AtDoor = 1.5f; // metres and metres a second
    private const double LookSeconds = 2, PickSeconds = 1.6, RestSeconds = 2.5;

    private readonly CancellationTokenSource _end = new();

    private static JobInfo Port => PortTable.Config.JobsInfo[0];

    public void OnScopeStart()
    {
        if (options.IsInhabited)
            tasks.Detach(LiveAsync(_end.Token));
    }

    public void Dispose() => _end.Cancel();

    private async Task LiveAsync(CancellationToken token)
    {
        var (quay, door) = (Port.StartPoints[^1].Point.Position, Port.EndPoints[^1].Point.Position);
        Vector3[]? way = null; // worked out for the first who comes by
        while (true)
        {
            await tasks.Delay(LookSeconds, token);
            if (!IsSeen(quay))
                continue;

            way ??= await FindWayAsync(quay + Vector3.UnitX * AtDoor, door + Vector3.UnitX * AtDoor);
            // Lives for one pass of the outer loop, so the worker is disposed of when nobody
            // watches any more, or when cancelling breaks off a walk.
            using var hand = errands.Call(way[0]);
            hand.Dress(Uniform.Carry);
            // Onlookers are looked for between loads only, so a round trip once begun is finished.
            // The items take turns: with three of them, loads 0, 1, 2, 3 carry items 0, 1, 2, 0.
            for (var load = 0; IsSeen(quay); load++)
                await CarryAsync(hand, way, Port.ItemsIds[load % Port.ItemsIds.Count], token);
        }
    }

    private async Task CarryAsync(Extra hand, Vector3[] way, uint load, CancellationToken token)
    {
        var (shown, carried) = (hand.Body.Networked.Object.Get<SyncDataFromClient>(), hand.Body.Networked.Object.Get<NetworkCarryJobsProvider>().Server);
        carried.ItemId = load;
        hand.Body.Show(EAnimationState.Carry);
        (shown.CarryItemState, shown.CarryState) = (EItemState.Creating, ECarryState.Pick);
        // The load appears halfway through the pick-up, after 0.8 of its 1.6 seconds, when the
        // hands have reached it.
        await tasks.Delay(PickSeconds / 2, token);
        shown.CarryItemState = EItemState.Shown;
        await tasks.Delay(PickSeconds / 2, token);
        shown.CarryState = ECarryState.Hold;
        await hand.GoAsync(way, WalkSpeed, token);
        hand.Body.Show(EAnimationState.Carry);
        shown.CarryState = ECarryState.Drop;
        await tasks.Delay(PickSeconds, token);
        (shown.CarryItemState, shown.CarryState) = (EItemState.Destroyed, ECarryState.None);
        hand.Body.ShowDoing("stretch");
        await tasks.Delay(RestSeconds, token);
        // Walks the same points backwards; the array itself keeps its order for the next load.
        await hand.GoAsync(way.Reverse(), WalkSpeed, token);
    }

    private bool IsSeen(Vector3 place)
    {
        foreach (var onlooker in onlookers.All)
        {
            // Measured on the ground plane, where a Vector2 holds X and Z, so height doesn't
            // count.
            if (Vector2.Distance(onlooker.Place, new(place.X, place.Z)) < Sight)
                return true;
        }

        return false;
    }

    private async Task<Vector3[]> FindWayAsync(Vector3 from, Vector3 to)
    {
        var plan = await city.GetPlanAsync();
        // The search is flat too: its Y is the world's Z, and the height of each point is read
        // from the terrain.
        return await tasks.Run(() => new YardWays(plan).Find(new(from.X, from.Z), new(to.X, to.Z))
            .Select(place => new Vector3(place.X, plan.Terrain.LandAt(place), place.Y)).ToArray());
    }
}

/*
 * Starts one loop per fishing zone when the world is inhabited. LiveAsync looks every three
 * seconds for a player nearby, calls an angler, and repeats cast, wait, pull and rest until nobody
 * is left to see it. It only sets the networked fishing state and the animation; no fish is drawn
 * or stored.
 */
using System.Numerics;
using Korvane.Content.Fishing;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fishing;

/// <summary>Somebody who fishes at each place, as long as a player is near to see it.</summary>
public sealed class Anglers(LocalWorldOptions options, WorldPlayers players, Errands errands, FrameTasks tasks, RandomSource random) : IScopeStart
{
    /// <summary>
    /// Gone lies beyond Near, so a player strolling around the 120 metre mark does not make the
    /// angler come and go.
    /// </summary>
    private const float Near = 120, Gone = 170; // metres
    private const double SecondsBetweenLooks = 3;
    private const float Aside = 1.9f; // metres from the middle of the outermost spot; the jetty ends there

    public void OnScopeStart()
    {
        if (!options.IsInhabited)
            return;

        foreach (var zone in FishingTable.Config.ZoneData)
        {
            // The step aside is turned by the spot's own rotation, so it follows the spot
            // whichever way that faces.
            var spot = zone.Zone.Triggers[^1].Point;
            tasks.Detach(LiveAsync(spot.Position + Vector3.Transform(Vector3.UnitX * Aside, spot.Rotation), Rotations.ToEuler(spot.Rotation).Y));
        }
    }

    private async Task LiveAsync(Vector3 place, float heading)
    {
        while (await tasks.Delay(SecondsBetweenLooks).Quietly())
        {
            if (!IsSeen(Near))
                continue;

            using var angler = errands.Call(place, heading);
            var fishing = angler.Body.Networked.Object.Get<NetworkFishingSystem>().Server;
            // Checked once a round, and the delays of a round add up to between 12.5 and 28.5
            // seconds, so the angler may stay that much longer.
            while (IsSeen(Gone))
            {
                fishing.CurrentState = EInteractionState.CastFishingRod;
                angler.Body.Show(EAnimationState.Fishing);
                await tasks.Delay(1.5);
                fishing.CurrentState = EInteractionState.Idle;
                await tasks.Delay(random.Range(5f, 14));
                fishing.CurrentState = EInteractionState.Pull;
                await tasks.Delay(random.Range(4f, 8));
                fishing.CurrentState = EInteractionState.Empty;
                angler.Body.ShowStanding();
                await tasks.Delay(random.Range(2f, 5));
            }
        }

        bool IsSeen(float metres) => players.All.Any(player => player.Object is not null && player.CheckReach(place, metres) is null);
    }
}

/*
 * Moves a visitor by holding keys and turning the feet, so walking goes through the same input as
 * a player's. The way is planned once per walk, and the direction is set anew each time RunUntil
 * asks whether the walk is over.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Minigames.DropboxMinigame;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;

namespace Korvane.Visitors;

/// <summary>Finds the way round houses, crates and lamps, as somebody does who looks ahead.</summary>
public static class Footwork
{
    private const float Near = 1.2f, Ahead = 2.5f; // metres

    /// <summary>
    /// Built at the first walk, which waits for the city's plan, and then shared.
    /// </summary>
    private static readonly Lazy<YardWays> Ways = new(static () => new(SharedCity.GetPlanAsync().Result));

    /// <param name="runs">As fast as the legs go.</param>
    public static void WalkTo(this Visitor visitor, Vector3 goal, bool runs = true)
    {
        var feet = visitor.Client.LocalPlayer!.Transform;
        var (way, next, keys, sidestep) = (Ways.Value.Find(Flat(feet.Position), Flat(goal)), 0, visitor.Hands.Input.State, new Sidestep(visitor));
        keys.Key("w", true, default);
        if (runs)
            keys.Key("leftShift", true, default);
        visitor.RunUntil(() =>
        {
            // Passes over points that are already close, but not the last. From (0,0), with points
            // at x 1, 2 and 6, it aims straight for 6.
            while (next < way.Count - 1 && Vector2.Distance(way[next], Flat(feet.Position)) < Ahead)
                next++;
            feet.Rotation = Rotations.Look((new Vector3(way[next].X, 0, way[next].Y) - feet.Position).X0Z()) * sidestep.Turn();
            visitor.Get<ICameraService>().LookAhead();
            // The walk also ends when the crate game opens, so the goal may not have been reached.
            return (next == way.Count - 1 && Vector2.Distance(way[next], Flat(feet.Position)) < Near) || visitor.Host.Scenes.Find<DropboxMinigameView>() is not null;
        });
        keys.Key("w", false, default);
        keys.Key("leftShift", false, default);
        visitor.Run(0.1);
    }

    /// <summary>As somebody does who watches the crate.</summary>
    public static void SetDownLoad(this Visitor visitor)
    {
        while (visitor.Host.Scenes.Find<DropboxMinigameView>() is { } game)
        {
            var crate = game.Object.FindInChildren<BoxView>()!.Rect;
            // IsDestroyed is asked first, so the crate is not read once the game has gone.
            visitor.RunUntil(() => game.IsDestroyed || Math.Abs(crate.AnchoredPosition.X) < 30);
            visitor.Hands.Key("space");
            visitor.Run(0.4);
        }
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}

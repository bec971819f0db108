/*
 * Flies one ball from the hand to a plate, strikes the plate on a hit, then drops the ball and
 * hides it. Each flight is awaited, so the stand may be destroyed in between and is checked after
 * both.
 */
using Korvane.Game.Core.Props.Destructible;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.SurfaceDetector;
using Quillon.Audio;
using Quillon.Rendering;

namespace Korvane.Game.Core.Fair;

/// <summary>Plates that break, and a ball to throw at them.</summary>
public sealed class ThrowingStand(MeshRenderer ball, IReadOnlyList<PropProxy> plates) : Component
{
    private const float FlightSeconds = 0.2f, FallSeconds = 0.4f, Blow = 2, Beside = 0.3f; // newton seconds, metres

    /// <summary>A miss goes past the plate and ends on the boards behind it.</summary>
    public async Task ThrowAsync(Vector3 hand, bool hits)
    {
        // With no dormant plate left the ball still flies to the first one, but nothing is struck.
        // The list therefore needs at least one plate.
        var plate = plates.FirstOrDefault(static plate => plate.State == EPropState.Dormant);
        var goal = (plate ?? plates[0]).Transform.Position + Vector3.UnitY * (hits ? 0 : Beside);
        ball.Transform.Position = hand;
        ball.Visible = true;
        await ball.Transform.MoveTo(goal, FlightSeconds).Ended();
        if (IsDestroyed)
            return;

        if (hits && plate is not null)
        {
            plate.ApplyForce(Vector3.Normalize(goal - hand) * Blow);
            Host.Audio?.PlayInstanceOnce("event:/Weapon/Impact", goal, new ParameterValue("SurfaceType", (int)ESurface.Concrete));
        }

        await ball.Transform.MoveTo(goal with { Y = Transform.Position.Y }, FallSeconds).Ended();
        if (!IsDestroyed)
            ball.Visible = false;
    }
}

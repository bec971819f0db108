using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.Animation;

namespace Korvane.Game.Core.Player.States.VehicleState;

/// <summary>One step at a vehicle: what the body shows, and how it gets from the ground into the seat meanwhile.</summary>
/// <param name="Id">Names the clip, or the pair of clips for the left and the right side.</param>
public sealed record VehicleAnimation(string Id)
{
    /// <summary>A way of its own for each side; it wins over the easing.</summary>
    public IReadOnlyDictionary<ESitSide, AnimationCurves>? Curves { get; init; }

    /// <summary>Without either the body goes straight and steadily.</summary>
    public AnimationEasingCurves? EasingCurves { get; init; }
}

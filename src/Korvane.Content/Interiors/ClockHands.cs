using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Interiors;

/// <summary>Turns the hands of a clock on the wall. They follow the sky, which is some minutes late, like every clock of the city.</summary>
internal sealed class ClockHands(Transform hours, Transform minutes) : Component, IUpdate
{
    private const int Day = 24 * 60; // minutes

    private int _shown = -1;

    public void Update(float delta)
    {
        var now = (int)(Host.Get<RenderWorld>().Sky.Time * Day);
        if (now == _shown)
            return;

        _shown = now;
        (hours.LocalRotation, minutes.LocalRotation) = (Turned(now / 720f), Turned(now / 60f));
    }

    /// <summary>Clockwise for those who look at the wall.</summary>
    private static Quaternion Turned(float rounds) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, rounds % 1 * MathF.Tau);
}

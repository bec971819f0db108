using Quillon.Maths;

namespace Korvane.Game.Core.Fishing.System;

/// <summary>Hangs from the tip of a rod, flies out and floats on the water, for everybody to see.</summary>
public sealed class FishingLine : Component, ILateUpdate
{
    private const float HangingMetres = 0.4f, FlySeconds = 0.9f, Arc = 2.5f, Bob = 0.04f, Struggle = 0.55f, SmallFloat = 0.3f; // beside the rod it would look too large

    private Vector3? _water; // null while the line hangs
    private float _thrown; // seconds since it left the rod
    private bool _isPulled;

    /// <summary>Of the rod.</summary>
    public required Transform Tip { get; init; }

    public required GameObject Float { get; init; }

    /// <summary>Around the float, while it lies on the water.</summary>
    public required GameObject Ripple { get; init; }

    /// <summary>One metre long, towards its z.</summary>
    public required GameObject Line { get; init; }

    public bool IsOut => _water is not null;

    public void Throw(Vector3 water) => (_water, _thrown, _isPulled) = (water, 0, false);

    /// <summary>A fish drags it to and fro.</summary>
    public void Pull() => _isPulled = true;

    public void LateUpdate(float delta)
    {
        _thrown += delta;
        var (tip, end) = (Tip.Position, FindEnd(Tip.Position));
        var way = end - tip;
        var isAfloat = IsOut && _thrown >= FlySeconds;
        Float.Transform.SetPose(end, Quaternion.Identity);
        Float.Transform.LocalScale = new(isAfloat ? 1 : SmallFloat);
        Ripple.Transform.SetPose(isAfloat ? end with { Y = _water!.Value.Y } : end, Quaternion.Identity);
        Ripple.Transform.LocalScale = new(isAfloat ? 1 + 0.15f * MathF.Sin(_thrown * 2.1f) : 0.001f);
        Line.Transform.SetPose(tip, way.LengthSquared() > 1e-6f ? Rotations.Look(way) : Quaternion.Identity);
        Line.Transform.LocalScale = new(1, 1, way.Length());
    }

    private Vector3 FindEnd(Vector3 tip)
    {
        if (_water is not { } water)
            return tip - Vector3.UnitY * HangingMetres;
        if (_thrown < FlySeconds)
        {
            var share = _thrown / FlySeconds;
            return Vector3.Lerp(tip - Vector3.UnitY * HangingMetres, water, share) + Vector3.UnitY * (Arc * 4 * share * (1 - share));
        }

        if (!_isPulled)
            return water + Vector3.UnitY * (MathF.Sin(_thrown * 2.1f) * Bob);
        return water + new Vector3(Noise.At(_thrown * 1.3f, 3.5f) - 0.5f, MathF.Sin(_thrown * 9) * 0.06f - 0.08f, Noise.At(_thrown * 1.3f, 8.5f) - 0.5f) * (Struggle * 2);
    }
}

using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon.Physics;

namespace Korvane.Game.Core.WaterSystem;

/// <summary>A box full of water.</summary>
public sealed class WaterTrigger : TriggerMarker
{
    /// <summary>The height of the surface above or below a place; minus infinity for a volume that is no box.</summary>
    public float CalculateWaterLevel(Vector3 place)
    {
        if (Collider is not BoxCollider box)
            return float.NegativeInfinity;

        var up = Transform.Up;
        var middle = Transform.ToWorldPoint(box.Center + Vector3.UnitY * (box.Size.Y / 2));
        var offset = place - middle;
        return MathF.Abs(up.Y) < 1e-4f ? middle.Y : middle.Y - (up.X * offset.X + up.Z * offset.Z) / up.Y;
    }
}

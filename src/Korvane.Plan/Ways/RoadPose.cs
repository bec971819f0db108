using System.Numerics;
using Quillon.Maths;

namespace Korvane.Plan;

public static class RoadPose
{
    private const float HalfWheelBase = 1.3f;

    /// <summary>How a vehicle stands on the land: it leans with the hill.</summary>
    /// <param name="facing">Unit vector towards its front.</param>
    public static (Vector3 Position, Quaternion Rotation) PoseAt(this Terrain terrain, Vector2 place, Vector2 facing)
    {
        var (front, rear) = (place + facing * HalfWheelBase, place - facing * HalfWheelBase);
        var (ahead, behind) = (terrain.LandAt(front), terrain.LandAt(rear));
        return (new(place.X, (ahead + behind) / 2, place.Y), Rotations.Look(new(front.X - rear.X, ahead - behind, front.Y - rear.Y)));
    }
}

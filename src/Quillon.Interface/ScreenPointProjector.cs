using System.Numerics;

namespace Quillon.Interface;

/// <summary>Finds the place on the screen for a sign that shows where something in the world is.</summary>
public static class ScreenPointProjector
{
    private const float NoDirection = 0.00001f, NoSlope = 0.001f;

    /// <summary>On the thing itself, or else where a ray towards it meets the rim.</summary>
    /// <param name="point">As a camera projects it: pixels, and as Z the distance, below 0 behind the camera.</param>
    /// <param name="margin">Pixels that stay free at all edges.</param>
    public static Vector2 Project(Vector3 point, Vector2 screenSize, float margin)
    {
        var isBehind = point.Z < 0;
        if (!isBehind && point.X >= margin && point.X <= screenSize.X - margin && point.Y >= margin && point.Y <= screenSize.Y - margin)
            return new Vector2(point.X, point.Y);

        var center = screenSize / 2;
        var way = new Vector2(point.X, point.Y) - center;
        if (isBehind)
            way = -way; // what lies behind is projected through the middle
        if (!(way.Length() > NoDirection))
            return center;

        way = Vector2.Normalize(way);
        var room = center - new Vector2(margin);
        var toSide = Math.Abs(way.X) > NoSlope ? room.X / Math.Abs(way.X) : float.MaxValue;
        var toTop = Math.Abs(way.Y) > NoSlope ? room.Y / Math.Abs(way.Y) : float.MaxValue;
        return center + way * Math.Min(toSide, toTop);
    }
}

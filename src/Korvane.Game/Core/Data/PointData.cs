namespace Korvane.Game.Core.Data;

/// <summary>A place in the world, and which way one faces there.</summary>
public readonly record struct PointData(Vector3 Position, Quaternion Rotation);

public readonly record struct IdentifiedPoint(string? Id, PointData Point);

/// <summary>A place that one player at a time can hold.</summary>
public readonly record struct RentablePointData(bool IsRented, Vector3 Position)
{
    private const float LeastDistanceSquared = 1e-10f;

    /// <summary>Never filled in.</summary>
    public bool IdDefault => !IsRented && Position.LengthSquared() < LeastDistanceSquared;
}

namespace Korvane.Game.Infrastructure.Data;

/// <summary>A vector as it stands in saved texts.</summary>
public sealed class Vector2Data(float x, float y)
{
    public float X = x;
    public float Y = y;
}

/// <inheritdoc cref="Vector2Data"/>
public sealed class Vector3Data(float x, float y, float z)
{
    public float X = x;
    public float Y = y;
    public float Z = z;

    public Vector3Data() : this(0, 0, 0) { }
}

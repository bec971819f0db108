namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>A territory as servers keep it: a square around a position, whatever its height.</summary>
public sealed class Region(uint id, Vector3 position, float size, bool isProtected)
{
    public uint Id => id;
    public Vector3 Position => position;
    public float Size => size;

    /// <summary>Nobody can fight for it.</summary>
    public bool IsProtected => isProtected;

    /// <summary>Null while nobody holds it.</summary>
    public FractionConfig? Fraction { get; private set; }

    public void SetFraction(FractionConfig? fraction) => Fraction = fraction;

    public bool IsInside(Vector3 point) => MathF.Abs(point.X - position.X) <= size / 2 && MathF.Abs(point.Z - position.Z) <= size / 2;

    public GangRegion ToData() => new(id, Fraction?.Code ?? EFraction.None, position, size);
}

using System.Numerics;

namespace Korvane.Plan;

public enum BoothKind : byte { Pond, PaddlingPool, VegetableBed, Plates, PhotoCell, Pies, Hats, Crates, FirstAid, Wheels }

/// <param name="Position">The middle of its front.</param>
/// <param name="Facing">Towards its visitors.</param>
public sealed record Booth(BoothKind Kind, string Name, string RussianName, Vector2 Position, Vector2 Facing)
{
    /// <summary>Where visitors stand.</summary>
    public Vector2 Visitor => Position + Facing * 1.1f;

    /// <summary>Where whoever runs it stands; at the pond, the pool and the vegetables that is beside them.</summary>
    public Vector2 Keeper => Position - Facing * 0.9f + (IsOpen ? Polygon.LeftOf(Facing) * 2.9f : default);

    /// <summary>Has no counter and no roof.</summary>
    internal bool IsOpen => Kind is BoothKind.Pond or BoothKind.PaddlingPool or BoothKind.VegetableBed;
}

using System.Numerics;

namespace Korvane.Plan;

/// <summary>Something with a name that people look for.</summary>
/// <param name="Id">One of <see cref="PlaceKinds"/> and a number.</param>
/// <param name="Height">Of a landmark, in metres.</param>
public sealed record Place(string Id, string Name, string RussianName, Vector2 Position, float Height = 0)
{
    private readonly PlaceKind _kind = PlaceKinds.Of(Id);

    public string Kind => _kind.Name;

    /// <summary>What lies behind its door. Null in the open air.</summary>
    public InteriorKind? Room { get => field ?? _kind.Room; init; }

    /// <summary>A petrol station at which electric cars charge too.</summary>
    public bool HasPlugs { get; init; }

    /// <summary>Its plot reaches this far from <see cref="Position"/> in each direction.</summary>
    public float Reach => _kind.Reach;

    public override string ToString() => Name;
}

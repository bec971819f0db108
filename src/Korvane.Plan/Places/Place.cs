using System.Numerics;

namespace Korvane.Plan;

/// <summary>Something with a name that people look for.</summary>
/// <param name="Id">A kind of map marker and a number.</param>
/// <param name="Height">Of a landmark, in metres.</param>
public sealed record Place(string Id, string Name, string RussianName, Vector2 Position, float Height = 0)
{
    public string Kind { get; } = Id[..Id.LastIndexOf('_')];

    /// <summary>A petrol station at which electric cars charge too.</summary>
    public bool HasPlugs { get; init; }

    /// <summary>Its plot reaches this far from <see cref="Position"/> in each direction.</summary>
    public float Reach => Kind switch
    {
        "mark" or "gang" or "hospital" or "port" or "farm" or "army" or "police" or "media" => 60,
        "spawn" => 45,
        "gas_station" => 25,
        _ => 15,
    };

    public override string ToString() => Name;
}

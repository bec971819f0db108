using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Extensions;
using Quillon;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>What the world remembers of a vehicle that somebody owns, whether it stands in a street or not.</summary>
public sealed class OwnedVehicle
{
    /// <summary>0 for one that is no more.</summary>
    public uint ModelId { get; set; }

    /// <summary>A packed colour in decimal, as its owner's list has it.</summary>
    public string ColorId { get; set; } = "";

    public float Fuel { get; set; }

    /// <summary>Bought with KV.</summary>
    public bool IsDonate { get; set; }

    public bool IsLocked { get; set; } = true;

    /// <summary>It may be driven, but not sold.</summary>
    public bool IsLent { get; set; }

    /// <summary>Characters who have a key.</summary>
    public List<uint> CoOwners { get; set; } = [];

    public PartsData Parts { get; set; } = PartsData.Empty;

    /// <summary>What it has been through since the last repair.</summary>
    public List<CarBlow> Blows { get; set; } = [];

    /// <summary>Where it was left.</summary>
    public PointData Place { get; set; }

    /// <summary>It was towed, and waits for its owner.</summary>
    public bool IsImpounded { get; set; }

    internal Color Color => int.TryParse(ColorId, out var packed) ? packed.IntToColor() : Color.White;

    internal VehicleData ToData(uint id, CoOwnerData[] coOwners) => new(id, ModelId, ColorId, (int)MathF.Ceiling(Fuel), IsDonate, coOwners, Parts);
}

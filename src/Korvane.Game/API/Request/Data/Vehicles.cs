/*
 * Describes a vehicle and turns it into a partial update. The base class holds nullable fields,
 * where null means not set, and VehicleData adds the id. CreateUpdateDictionary then gathers the
 * non-null values under fixed snake_case keys. The player and parts types are nested values that
 * go into the dictionary as whole objects.
 */
namespace Korvane.Game.API.Request.Data;

public class VehicleBaseData
{
    public uint? PlayerId { get; set; }
    public uint? ModelId { get; set; }
    public string? ColorId { get; set; }
    public int? Fuel { get; set; }
    public bool? IsDonate { get; set; }
    public AccessedPlayerResponse[]? AccessedPlayers { get; set; }
    public VehiclePartsResponse? Parts { get; set; }
}

public class VehicleData : VehicleBaseData
{
    public uint Id { get; set; }

    /// <summary>Only what is set, for a partial update.</summary>
    public OrderedDictionary<string, object> CreateUpdateDictionary()
    {
        // The id goes in unconditionally, so an update with nothing else set still has one entry.
        // With Id 7 and Fuel 0 the result is id 7, fuel 0: a boxed 0 is not null and is kept.
        var changes = new OrderedDictionary<string, object> { ["id"] = Id };
        Add("model_id", ModelId);
        Add("player_id", PlayerId);
        Add("color_id", ColorId);
        Add("fuel", Fuel);
        Add("accessed_players", AccessedPlayers);
        Add("parts", Parts);
        return changes;

        // Null is skipped and not sent, so this dictionary cannot clear a field. An empty array is
        // not null and does go in. Nulls inside Parts are not filtered here, as only the top-level
        // value is tested.
        void Add(string name, object? value)
        {
            if (value is not null)
                changes.Add(name, value);
        }
    }
}

public class AccessedPlayerResponse
{
    public uint Id { get; set; }
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
}

public class VehiclePartsResponse
{
    public int? InteriorId { get; set; }
    public int? BodyId { get; set; }
    public int? HoodId { get; set; }
    public int? TrunkId { get; set; }
    public int? FrontBumperId { get; set; }
    public int? RearBumperId { get; set; }
    public int? WheelId { get; set; }
    public int? DiskId { get; set; }
    public int? ExhaustId { get; set; }
    public int? NumberPlateId { get; set; }
    public int? SpoilerId { get; set; }
    public int? SkirtId { get; set; }
    public int? FenderSkirtId { get; set; }
    public int? RoofAttachmentId { get; set; }
    public int? FrontWindowAttachmentId { get; set; }
    public int? RearWindowAttachmentId { get; set; }
}

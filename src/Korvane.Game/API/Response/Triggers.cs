// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Response;

public record struct TriggerResponse
{
    /// <summary>
    /// Text here but a uint in TriggerFullResponse, so the ids compare only after a conversion.
    /// </summary>
    public string? Id { get; set; }
    public float X { get; set; }
    public float Y { get; set; }
    public float Z { get; set; }
    /// <summary>
    /// Each axis may be null, which keeps an absent rotation apart from an angle of 0.
    /// </summary>
    public float? RotationX { get; set; }
    public float? RotationY { get; set; }
    public float? RotationZ { get; set; }
}

public record struct TriggerFullResponse
{
    public uint Id { get; set; }
    public string? Name { get; set; }
    public string? Key { get; set; }
    public float X { get; set; }
    public float Y { get; set; }
    public float Z { get; set; }
    public float? RotationX { get; set; }
    public float? RotationY { get; set; }
    public float? RotationZ { get; set; }
    public string? CreatedAt { get; set; }
}

public record struct TriggerFullResponseWrapper(List<TriggerFullResponse>? Data);

public record struct OwnerResponse
{
    public uint Id { get; set; }
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
    /// <summary>
    /// Taken as sent, not built from FirstName and LastName, so changing one of the three leaves
    /// the others as they are.
    /// </summary>
    public string? FullName { get; set; }
    public DateTime? LastSeen { get; set; }
}

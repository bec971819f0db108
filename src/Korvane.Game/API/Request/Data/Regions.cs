// Only a server that several worlds share asks for these.
using System.Text.Json.Serialization;

namespace Korvane.Game.API.Request.Data;

/// <summary>
/// The property: target puts the attribute on the generated property, where the serializer reads
/// it, so the JSON name is owned_fraction_id.
/// </summary>
public record struct RegionData([property: JsonPropertyName("owned_fraction_id")] uint OwnerFractionId);

public record struct RegionCaptureData
{
    public uint RegionId { get; set; }
    public uint AttackerId { get; set; }
    public uint DefenderId { get; set; }
    /// <summary>
    /// Plain text and not a DateTime, so a reader has to parse it and cope with null.
    /// </summary>
    public string? EndedAt { get; set; }
}

public class TriggerData
{
    public string? Name { get; set; }
    public string? Key { get; set; }
    public float X { get; set; }
    public float Y { get; set; }
    public float Z { get; set; }
    /// <summary>
    /// Each axis is nullable on its own, so a missing rotation differs from a rotation of 0.
    /// </summary>
    public float? RotationX { get; set; }
    public float? RotationY { get; set; }
    public float? RotationZ { get; set; }
}

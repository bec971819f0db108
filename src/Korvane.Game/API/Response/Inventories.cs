/*
 * Shapes one inventory item. Its metadata is a struct and never null, but the text inside it,
 * which travels as data, can be.
 */
using System.Text.Json.Serialization;
using Korvane.Game.Core.Inventory;

namespace Korvane.Game.API.Response;

public record struct ItemResponse
{
    public uint Id { get; set; }
    public uint Count { get; set; }
    public uint? OwnerId { get; set; }
    public ItemMetadataResponse Metadata { get; set; }
}

public record struct ItemMetadataResponse(
    EInventoryMetadataType Type, [property: JsonPropertyName("data")] string? Metadata);

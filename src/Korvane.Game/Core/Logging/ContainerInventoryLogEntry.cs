using System.Globalization;
using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Logging;

/// <summary>Something has come into the store of a house, a vehicle or a faction, or left it.</summary>
/// <param name="type">One of <see cref="LogTypes"/>.</param>
public sealed class ContainerInventoryLogEntry(
    string type, uint containerId, uint characterId, string? characterName, string? op, uint itemId, string? item, uint quantity) : LogEntry(type)
{
    [JsonPropertyName("container_id")] public uint ContainerId { get; } = containerId;
    [JsonPropertyName("character_id")] public uint CharacterId { get; } = characterId;
    [JsonPropertyName("character_name")] public string? CharacterName { get; } = characterName;
    [JsonPropertyName("op")] public string? Op { get; } = op;
    [JsonPropertyName("item_id")] public uint ItemId { get; } = itemId;
    [JsonPropertyName("item")] public string? Item { get; } = item;
    [JsonPropertyName("qty")] public uint Quantity { get; } = quantity;

    [JsonIgnore] public override string Description => string.Create(
        CultureInfo.InvariantCulture, $"{CharacterName} [{CharacterId}] {Op} {Item} x{Quantity} in {Type} {ContainerId}");
}

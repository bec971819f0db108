// Only a server that several worlds share asks for these.
namespace Korvane.Game.API.Request.Data;

public record struct PlayerInventoryUpdateData(PlayerInventoryUpdate Data);

public record struct InventoryUpdateData(InventoryUpdate Data);

public record struct InventoryUpdate(List<ItemUpdate>? Items);

public class FractionInventoryStateData
{
    public bool InventoryOpen { get; set; }
}

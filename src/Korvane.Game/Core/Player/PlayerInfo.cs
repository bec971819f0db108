using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Core.Player;

/// <summary>What the features know about a player. Each fills in its own part.</summary>
public sealed class PlayerInfo
{
    public InventoryDataConfig InventoryDataConfig { get; set; } = new();
    public FamilyData FamilyData { get; set; }
    public PassedWrittenExams PassedWrittenExams { get; } = new();
    public Licenses Licenses { get; } = new();

    /// <summary>Null on machines that don't keep it.</summary>
    public IPlayerInventory? Inventory { get; set; }

    public CustomizationData Customization { get; } = new();
    public PhoneData PhoneData { get; } = new();
}

public readonly record struct FamilyData(bool IsIntoFamily, uint FamilyId);

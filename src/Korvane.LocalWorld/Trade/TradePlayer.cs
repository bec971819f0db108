using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.Trade;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Trade;

/// <summary>
/// One side of a trade. What lies on the table is a copy: the things stay in their bags until the deal, which refuses what
/// is gone by then.
/// </summary>
/// <param name="inventory">A copy of the bag.</param>
internal sealed class TradePlayer(Person player, IInventory inventory, IInventoryItemsConfigService items)
{
    private const int OfferCells = 8;
    private const float OfferKilograms = 1_000; // whoever receives it knows what they can carry

    public Person Player => player;
    public TradePlayer Other { get; set; } = null!; // set when the trade begins
    public IInventory Inventory { get; private set; } = inventory;
    public IInventory SelectedItems { get; private set; } = CreateOffer(items);
    public ETradeReadyState Ready { get; set; }
    public uint Money { get; private set; }

    public bool IsEmpty => Money == 0 && SelectedItems.IsEmpty();

    /// <summary>Nobody confirms an offer that has changed meanwhile, so a change takes back the word of both.</summary>
    public bool ChangeMoney(uint amount)
    {
        if (amount == Money)
            return false;

        Money = amount;
        Reconsider();
        return true;
    }

    public EInventoryChangeResult SelectItems(int from, int to) => Move(Inventory, SelectedItems, from, to);

    public EInventoryChangeResult UnselectItems(int from, int to) => Move(SelectedItems, Inventory, from, to);

    /// <summary>Begins anew with what is really there.</summary>
    public void Reset(IInventory bag)
    {
        (Inventory, SelectedItems, Money) = (bag, CreateOffer(items), 0);
        Reconsider();
    }

    public void Reconsider() => (Ready, Other.Ready) = (ETradeReadyState.None, ETradeReadyState.None);

    /// <summary>As this side sees it.</summary>
    public TradeData ToData() => new(Other.Player.OrderedId, Other.Money, Money, Copy(Inventory), Copy(SelectedItems), Copy(Other.SelectedItems), Ready, Other.Ready);

    private static Inventory CreateOffer(IInventoryItemsConfigService items) =>
        new(InventoryCreateUtils.CreateData(OfferCells, OfferKilograms), items);

    private static InventoryData Copy(IInventory inventory) => inventory.Data with { Cells = inventory.CopyCells() };

    private EInventoryChangeResult Move(IInventory from, IInventory to, int fromIndex, int toIndex)
    {
        if (!from.IsValidIndex(fromIndex) || !to.IsValidIndex(toIndex))
            return EInventoryChangeResult.InvalidIndex;
        if (from.Data.Cells![fromIndex].OwnerId is not null)
            return EInventoryChangeResult.PersonalItem;

        var result = from.MoveToInventory(to, fromIndex, toIndex);
        if (result == EInventoryChangeResult.Success)
            Reconsider();
        return result;
    }
}

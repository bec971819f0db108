/*
 * Keeps a local copy of the open external inventory and carries the player's changes to it. A
 * change is first tried on the local copies, and a request goes to the server only if it was
 * accepted there, so the view needn't wait for an answer. Data from the server replaces the whole
 * copy through Take, whatever was tried locally. Initialize has to run first, as it connects the
 * provider's events; until the first data arrives ExternalInventory is null and changes do
 * nothing.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Notification;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.Game.Core.Inventory;

/// <summary>The boot or store that the player has open. Changes show at once; the server's news have the last word.</summary>
public interface IExternalInventoryService
{
    /// <summary>The key of its name.</summary>
    event Action<string>? Opened;

    event Action? Closed;
    event Action? Refreshed;

    /// <summary>Another object after each news: don't keep it. Null before the first.</summary>
    IInventory? ExternalInventory { get; }

    void Merge(int indexFrom, int indexTo);
    void Split(int index, uint count);
    void SwapCells(int indexFrom, int indexTo);
    void MoveBetweenInventories(MoveBetweenInventoriesData data);

    /// <summary>To wherever it finds room on the other side.</summary>
    void MoveAcross(EInventoryType from, int cellIndex);

    void CloseInventory();
}

/// <inheritdoc cref="IExternalInventoryService"/>
public sealed class ExternalInventoryService(
    IInventoryItemsConfigService items, INotificationService notices, IPlayerInventoryService playerInventoryService,
    GameConfig<InventoryServiceConfig> config, Own<INetworkExternalInventoryProvider> external) : IExternalInventoryService, IGameScopeInitializable
{
    public event Action<string>? Opened;
    public event Action? Closed;
    public event Action? Refreshed;

    public IInventory? ExternalInventory { get; private set; }

    public void Initialize()
    {
        external.Follow(line => line.Refreshed += Take, line => line.Refreshed -= Take);
        external.Follow(line => line.ServerOpened += (data, type) =>
        {
            // Data first, so that whoever handles Opened already finds the new inventory.
            Take(data);
            Opened?.Invoke(config.Value.ExternalInventoryTypeNames[type]);
        });
        external.Follow(line => line.ServerClosed += () => Closed?.Invoke());
    }

    public void Merge(int indexFrom, int indexTo)
    {
        if (ExternalInventory?.TryMergeCells(indexFrom, indexTo) == Success)
            external.Value?.RequestMerge(indexFrom, indexTo);
    }

    public void Split(int index, uint count)
    {
        if (ExternalInventory?.TrySplitCell(index, count) == Success)
            external.Value?.RequestSplit(index, count);
    }

    public void SwapCells(int indexFrom, int indexTo)
    {
        // SwapCells reports no result, so the indices are checked here before anything is sent.
        if (ExternalInventory is not { } store || !store.IsValidIndex(indexFrom) || !store.IsValidIndex(indexTo))
            return;

        store.SwapCells(indexFrom, indexTo);
        external.Value?.RequestSwapCells(indexFrom, indexTo);
    }

    public void MoveBetweenInventories(MoveBetweenInventoriesData data)
    {
        if (playerInventoryService.PlayerInventory is not { } bag || ExternalInventory is not { } store)
            return;

        // One path serves both directions; isOut means from the external inventory into the
        // player's.
        var isOut = data.InventoryFrom == EInventoryType.External;
        var (from, to) = isOut ? (store, bag) : ((IInventory)bag, store);
        if (!CanStore(from, data.CellIndexFrom, isOut))
        {
            notices.AddNotification(isOut ? config.Value.CannotStoreInPlayerInventoryNotification : config.Value.CannotStoreInExternalInventoryNotification);
            return;
        }

        // Results without a case, such as WrongOperation, end here without a message or a request.
        switch (from.MoveToInventory(to, data.CellIndexFrom, data.CellIndexTo))
        {
            case Success:
                external.Value?.RequestMoveBetweenInventories(data);
                break;
            case NoSpace:
                notices.AddNotification(config.Value.ExplainNoSpace(to, from.Data.Cells![data.CellIndexFrom].ToItemData()));
                break;
            case PersonalItem:
                notices.AddNotification(config.Value.PersonalItemNotification);
                break;
        }
    }

    public void MoveAcross(EInventoryType from, int cellIndex)
    {
        var isOut = from == EInventoryType.External;
        // Nothing happens for a cell that is empty or out of range, or when either inventory is
        // still missing.
        if ((isOut ? ExternalInventory : playerInventoryService.PlayerInventory)?.Data.Cells?.ElementAtOrDefault(cellIndex) is not { IsEmpty: false } cell
            || (isOut ? playerInventoryService.PlayerInventory : ExternalInventory) is not { } target)
            return;

        // FindCellFor gives -1 when all cells are taken. A place that is found still has to pass
        // the checks in MoveBetweenInventories, which also sends the request.
        if (target.FindCellFor(cell.ToItemData()) is >= 0 and var place)
            MoveBetweenInventories(new(from, cellIndex, place));
        else
            notices.AddNotification(config.Value.ExplainNoSpace(target, cell.ToItemData()));
    }

    /// <summary>
    /// Only asks the server; Closed is raised when ServerClosed arrives, and ExternalInventory
    /// keeps its last copy.
    /// </summary>
    public void CloseInventory() => external.Value?.CloseInventory();

    /// <summary>
    /// When no item config can be found the answer is true, which leaves the verdict to
    /// MoveToInventory.
    /// </summary>
    private bool CanStore(IInventory from, int index, bool isOut) =>
        !from.TryGetItemId(index, out var id) || items.GetInventoryItemConfig(id) is not { } item
        || (isOut ? item.CanBeStoredInPlayerInventory : item.CanBeStoredInExternalInventory);

    private void Take(InventoryData data)
    {
        // The old copy must let go of the handler, or a late change to it would still raise
        // Refreshed.
        ExternalInventory?.Changed -= OnChanged;
        ExternalInventory = new Inventory(data, items);
        ExternalInventory.Changed += OnChanged;
        // The handler was added after the new object was filled, so this refresh has to be raised
        // by hand.
        OnChanged();
    }

    private void OnChanged() => Refreshed?.Invoke();
}

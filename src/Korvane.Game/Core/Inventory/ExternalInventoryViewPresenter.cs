/*
 * Connects a view of two inventories side by side with their services. Opened stores the title and
 * shows the screen; Attach fills both sides and subscribes to the view and the services, and
 * Detach undoes those subscriptions, releases the icons and asks the service to close the
 * inventory. Actions in the view go to the services, whose refresh events come back and redraw the
 * side concerned. The subscriptions to Opened and Closed last from OnScopeStart to Dispose, so the
 * screen can be opened while no view is attached.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Inventory;

/// <summary>Shows a boot or a store beside the player's bag.</summary>
public sealed class ExternalInventoryViewPresenter(
    IExternalInventoryService service, IPlayerInventoryService playerInventoryService, IInventoryItemsConfigService items,
    ContextMenuService contextMenu, ILocalPlayerProvider players, IViewService views, IAssetProvider assets)
    : Presenter<ExternalInventoryView>(views.GetViewProvider<ExternalInventoryViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private string _titleKey = "";

    /// <summary>
    /// EGender.None without a player, a value for which IsWrongGenderClothes answers false.
    /// </summary>
    private EGender Gender => players.Player?.SyncDataFromServer.Gender ?? EGender.None;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.Opened += Open;
        service.Closed += Screen.Hide;
    }

    public override void Dispose()
    {
        service.Opened -= Open;
        service.Closed -= Screen.Hide;
        base.Dispose();
    }

    protected override void Attach(ExternalInventoryView view)
    {
        // Draws both sides at once, because refreshes raised before these subscriptions were not
        // received.
        RefreshPlayer();
        RefreshExternal();
        view.SetExternalInventoryTitle(_titleKey);
        playerInventoryService.InventoryRefreshed += RefreshPlayer;
        service.Refreshed += RefreshExternal;
        view.MoveBetweenInventoriesRequested += service.MoveBetweenInventories;
        view.MoveAcrossRequested += service.MoveAcross;
        view.CloseRequested += Screen.Hide;
        foreach (var side in Enum.GetValues<EInventoryType>())
            view.GetContextActions(side).ContextMenuRequested += ShowMenu;

        var (bag, store) = (view.GetActions(EInventoryType.Player), view.GetActions(EInventoryType.External));
        bag.RequestSwapCells += playerInventoryService.SwapCells;
        bag.RequestSplit += playerInventoryService.Split;
        bag.RequestMerge += playerInventoryService.Merge;
        store.RequestSwapCells += service.SwapCells;
        store.RequestSplit += service.Split;
        store.RequestMerge += service.Merge;
    }

    /// <summary>
    /// Must mirror Attach pair by pair; a handler left over would run twice after the view is
    /// attached again.
    /// </summary>
    protected override void Detach(ExternalInventoryView view)
    {
        playerInventoryService.InventoryRefreshed -= RefreshPlayer;
        service.Refreshed -= RefreshExternal;
        view.MoveBetweenInventoriesRequested -= service.MoveBetweenInventories;
        view.MoveAcrossRequested -= service.MoveAcross;
        view.CloseRequested -= Screen.Hide;
        foreach (var side in Enum.GetValues<EInventoryType>())
            view.GetContextActions(side).ContextMenuRequested -= ShowMenu;

        var (bag, store) = (view.GetActions(EInventoryType.Player), view.GetActions(EInventoryType.External));
        bag.RequestSwapCells -= playerInventoryService.SwapCells;
        bag.RequestSplit -= playerInventoryService.Split;
        bag.RequestMerge -= playerInventoryService.Merge;
        store.RequestSwapCells -= service.SwapCells;
        store.RequestSplit -= service.Split;
        store.RequestMerge -= service.Merge;
        // Icons are shared by all refreshes of the view and given back only when it goes.
        _icons.ReleaseAll();
        // CloseRequested only hides the screen, so the request to the server is made here.
        service.CloseInventory();
    }

    private void Open(string titleKey)
    {
        // Kept for Attach, which reads it when a view arrives; a view that is already there gets
        // the title directly.
        _titleKey = titleKey;
        View?.SetExternalInventoryTitle(titleKey);
        Screen.Show();
    }

    private void RefreshPlayer() => Refresh(EInventoryType.Player, playerInventoryService.PlayerInventory);
    private void RefreshExternal() => Refresh(EInventoryType.External, service.ExternalInventory);

    private void Refresh(EInventoryType side, IInventory? inventory)
    {
        // Before the first data there is no inventory, and that side of the view is left as it
        // was.
        if (inventory is not null)
            View?.Refresh(side, inventory.Data.CreateInventoryStacks(items), inventory.CalculateCurrentWeight(), inventory.Data.WeightLimit, Gender, _icons);
    }

    private void ShowMenu(InventoryItemUIElement cell, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions) =>
        contextMenu.Show(cell, actions, Gender);
}

/*
 * Connects the inventory service with the inventory screen. For the whole scope it listens to the
 * service: Opened shows the screen, and each refresh event leads to Refresh. Attach and Detach
 * handle what lives only as long as one view: satiety, closing, the context menu, and the view's
 * requests, which go straight to the service. Refresh redraws an attached view and, with none,
 * loads the icons ahead.
 */
using Korvane.Game.Core.Player.Network;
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

/// <summary>Shows the local player's bag.</summary>
public sealed class PlayerInventoryViewPresenter(
    IPlayerInventoryService service, IInventoryItemsConfigService items, ContextMenuService contextMenu, ILocalPlayerProvider players,
    Own<INetworkHealth> body, IViewService views, IAssetProvider assets)
    : Presenter<PlayerInventoryView>(views.GetViewProvider<PlayerInventoryViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets); // kept, so that the bag opens with all its pictures

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.Opened += Screen.Show;
        service.InventoryRefreshed += Refresh;
        service.ClothesRefreshed += Refresh;
        service.WeaponsRefreshed += Refresh;
    }

    public override void Dispose()
    {
        service.Opened -= Screen.Show;
        service.InventoryRefreshed -= Refresh;
        service.ClothesRefreshed -= Refresh;
        service.WeaponsRefreshed -= Refresh;
        base.Dispose();
        // Released after base.Dispose, since a view that is still shown draws with this loader.
        _icons.ReleaseAll();
    }

    protected override void Attach(PlayerInventoryView view)
    {
        // Draws through View, not the parameter, so View must be set by the time Attach runs.
        Refresh();
        if (body.Value is { } health)
        {
            // The event reports only later changes, so the first value is worked out here. The
            // cast keeps the fraction, as in 30 of 100 giving 0.3.
            view.SetSatiety((float)health.CurrentSatiety / health.MaxSatiety);
            health.SatietyPercentChanged += view.SetSatiety;
        }

        view.CloseRequested += Screen.Hide;
        view.ContextViewActions.ContextMenuRequested += ShowMenu;

        var actions = view.ViewActions;
        actions.RequestSwapCells += service.SwapCells;
        actions.RequestDrop += service.Drop;
        actions.RequestSplit += service.Split;
        actions.RequestMerge += service.Merge;
        actions.RequestEquipCloth += service.EquipClothes;
        actions.RequestUnequipCloth += service.UnequipCloth;
        // The delegate's type picks the overload: this one passes no target cell, so the inventory
        // finds the place itself.
        actions.RequestQuickUnequipCloth += service.UnequipCloth;
        actions.RequestSwapInventoryAndWeapons += service.SwapInventoryAndWeapons;
        actions.RequestSwapWeapons += service.SwapWeapons;
        actions.RequestEquipWeapon += service.EquipWeapon;
        actions.RequestUnequipWeapon += service.UnequipWeapon;
        actions.RequestUseItem += service.UseItem;
        actions.RequestSort += service.SortInventory;
    }

    /// <summary>
    /// Undoes each subscription of Attach. One left behind would make a request run twice if the
    /// same view were attached again.
    /// </summary>
    protected override void Detach(PlayerInventoryView view)
    {
        body.Value?.SatietyPercentChanged -= view.SetSatiety;
        view.CloseRequested -= Screen.Hide;
        view.ContextViewActions.ContextMenuRequested -= ShowMenu;

        var actions = view.ViewActions;
        actions.RequestSwapCells -= service.SwapCells;
        actions.RequestDrop -= service.Drop;
        actions.RequestSplit -= service.Split;
        actions.RequestMerge -= service.Merge;
        actions.RequestEquipCloth -= service.EquipClothes;
        actions.RequestUnequipCloth -= service.UnequipCloth;
        actions.RequestQuickUnequipCloth -= service.UnequipCloth;
        actions.RequestSwapInventoryAndWeapons -= service.SwapInventoryAndWeapons;
        actions.RequestSwapWeapons -= service.SwapWeapons;
        actions.RequestEquipWeapon -= service.EquipWeapon;
        actions.RequestUnequipWeapon -= service.UnequipWeapon;
        actions.RequestUseItem -= service.UseItem;
        actions.RequestSort -= service.SortInventory;
    }

    /// <summary>
    /// Read anew at each use, as it is None until the player exists.
    /// </summary>
    private EGender Gender => players.Player?.SyncDataFromServer.Gender ?? EGender.None;

    private void Refresh()
    {
        // A refresh event may come before there is any data, and then there is nothing to draw.
        if (service.PlayerInventory is not { } bag)
            return;

        var (stacks, clothes, weapons) = (
            bag.Data.CreateInventoryStacks(items), bag.EquipData.CreateClothesStacks(items), bag.EquipData.CreateWeaponsStacks(items));
        if (View is { } view)
        {
            view.Refresh(stacks, clothes, weapons, bag.Data.WeightLimit, Gender, _icons);
            return;
        }

        // With no view, only the pictures are fetched. Null stands for a place without an item,
        // and the loads are not awaited, so Refresh returns at once.
        foreach (var stack in (IEnumerable<InventoryStack?>)[.. stacks, .. clothes, .. weapons])
        {
            if (stack is not null)
                _icons.LoadIconAsync(stack.Item, stack.Metadata.GetMaterialIndex()).Forget();
        }
    }

    private void ShowMenu(InventoryItemUIElement cell, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions) =>
        contextMenu.Show(cell, actions, Gender);
}

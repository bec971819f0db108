/*
 * Builds the context menu for a cell of the player's bag. The kind of cell decides first: a slot
 * for worn clothes or a weapon in hand offers only putting it away. Other cells get what their
 * item can do, then the entries of the base class, then dropping. The callbacks go to the shared
 * view actions, but dropping more than one first asks for an amount in a window.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.ContextMenu;

namespace Korvane.Game.UI.Inventory.ViewActions;

/// <summary>For a player's own bag, with clothes and weapons.</summary>
public sealed class PlayerInventoryViewContextActions : InventoryViewContextActions
{
    private static readonly ContextMenuAction EquipClothes = new(MaterialIconKind.TshirtCrew, "_bagWear"),
        EquipWeapon = new(MaterialIconKind.Pistol, "_bagAtHand"), Unequip = new(MaterialIconKind.BagPersonal, "_bagPutAway"),
        DropAction = new(MaterialIconKind.ArrowDownBold, "_bagDrop", EContextMenuActionColor.Danger);

    private readonly PlayerInventoryViewActions _viewActions;
    private readonly InventorySubWindowView _dropWindow;

    public PlayerInventoryViewContextActions(
        PlayerInventoryViewActions viewActions, InventorySubWindowView splitWindow, InventorySubWindowView dropWindow) : base(viewActions, splitWindow)
    {
        (_viewActions, _dropWindow) = (viewActions, dropWindow);
        // The window only asks for the amount; its answer goes to the same Drop that a single item
        // reaches without it.
        dropWindow.Confirm += viewActions.Drop;
    }

    public override void CloseSubWindows()
    {
        base.CloseSubWindows();
        _dropWindow.Close();
    }

    protected override IEnumerable<(ContextMenuAction Action, Action? Callback)> CreateContextMenu(InventoryItemUIElement cell, InventoryStack stack)
    {
        switch (cell)
        {
            // Matched by the cell, not by the item, so clothes that merely lie in the bag go on to
            // the list below.
            case ClothesInventoryUIElement worn:
                return [(Unequip, () => _viewActions.QuickUnequipCloth(worn.Type))];
            case WeaponInventoryUIElement:
                return [(Unequip, () => _viewActions.QuickUnequipWeapon(cell.Index))];
        }

        var actions = new List<(ContextMenuAction Action, Action? Callback)>();
        if (stack.Item is ClothesInventoryItemConfig clothes)
            actions.Add((EquipClothes, () => _viewActions.EquipCloth(cell, clothes.ClothesType)));
        if (stack.Item is WeaponInventoryItemConfig)
            actions.Add((EquipWeapon, () => _viewActions.QuickEquipWeapon(cell.Index)));
        if (FindUse(stack) is { } use)
            actions.Add((use, () => _viewActions.UseItem(cell.Index)));
        actions.AddRange(base.CreateContextMenu(cell, stack));
        actions.Add((DropAction, () =>
        {
            // With a count of 1 there is nothing to choose, so it drops at once; a stack of 5
            // opens the window.
            if (stack.Count > 1)
                _dropWindow.Open(cell.Index, stack, stack.Count);
            else
                _viewActions.Drop(cell.Index, stack.Count);
        }));
        return actions;
    }

    /// <summary>
    /// The arms are tried from the top, so an ammo-free weapon gets no entry even if it is usable.
    /// A weapon with 12 rounds offers Unload, one with 0 offers Load.
    /// </summary>
    private static ContextMenuAction? FindUse(InventoryStack stack) => (stack.Item, stack.Metadata.Type) switch
    {
        (WeaponInventoryItemConfig { Weapon.IsAmmoFree: true }, _) => null,
        (WeaponInventoryItemConfig weapon, EInventoryMetadataType.Weapon) => weapon.GetActionConfig(
            (int)(stack.Metadata.Get<WeaponAmmoCellMetadata>() is { Ammo: > 0 } ? EContextAction.Unload : EContextAction.Load)),
        (IUsableItem usable, _) => usable.GetActionConfig(0),
        _ => null,
    };
}

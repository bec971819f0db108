/*
 * Adapts the common inventory cell to clothes worn on the body and to weapon slots. Both
 * subclasses narrow what Accepts lets in and call the base Fill first, then correct which texts
 * are seen and show a placeholder icon while the place is empty.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Inventory;

/// <summary>One place on the body.</summary>
public sealed class ClothesInventoryUIElement : InventoryItemUIElement
{
    private readonly Image _placeholder;

    public ClothesInventoryUIElement(EGeometry type, MaterialIconKind sign)
    {
        (Type, IsAside) = (type, true); // keys begin with the bag
        Add(_placeholder = Pieces.Icon(sign, 28, Palette.Faint.WithAlpha(0.18f)).At(Place.Center()));
    }

    public EGeometry Type { get; }

    public override bool Accepts(InventoryItemConfig item) => item.Type == EInventoryItemType.Clothes;

    public override void Fill(int index, InventoryStack? stack, DragLayer? dragLayer, ItemIconsLoader icons)
    {
        // The base shows both texts for any stack, so hiding them has to come after this call.
        base.Fill(index, stack, dragLayer, icons);
        (CountText.Visible, WeightText.Visible, _placeholder.Visible) = (false, false, stack is null);
    }
}

/// <summary>One weapon at hand, with its rounds.</summary>
public sealed class WeaponInventoryUIElement : InventoryItemUIElement
{
    private readonly Image _placeholder = Pieces.Icon(MaterialIconKind.Pistol, 28, Palette.Faint.WithAlpha(0.18f)).At(Place.Center());

    public WeaponInventoryUIElement()
    {
        IsAside = true;
        Add(_placeholder);
    }

    public override bool Accepts(InventoryItemConfig item) => item.Type == EInventoryItemType.Weapon;

    public override void Fill(int index, InventoryStack? stack, DragLayer? dragLayer, ItemIconsLoader icons)
    {
        base.Fill(index, stack, dragLayer, icons);
        (WeightText.Visible, _placeholder.Visible) = (false, stack is null);
        // An empty slot and a weapon that needs no ammo both end up without a count.
        CountText.Visible = stack?.Item is WeaponInventoryItemConfig { Weapon.IsAmmoFree: false };
        // Replaces the base's piece count with rounds over capacity: a weapon without ammo
        // metadata and a capacity of 12 reads "0/12".
        if (stack?.Item is WeaponInventoryItemConfig weapon)
            CountText.Text = $"{stack.Metadata.Get<WeaponAmmoCellMetadata>()?.Ammo ?? 0}/{weapon.Weapon.Capacity}";
    }
}

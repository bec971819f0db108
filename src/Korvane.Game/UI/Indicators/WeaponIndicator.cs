using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Indicators;

/// <summary>The weapon in hand, with a ring that closes while it is loaded and a bar for what is in it.</summary>
public sealed class WeaponIndicator : Column
{
    private readonly Image _icon = new(size: 30) { Tint = Palette.Ink, Place = Place.Center() };
    private readonly ProgressRing _reloadIndicator = new(width: 2) { Fill = Palette.Accent, Place = Place.Fill(), Visible = false };
    private readonly ProgressBar _ammo = new(0, 3) { Fill = Palette.Ink };

    public WeaponIndicator() : base(gap: 2) => Add([new Panel { _reloadIndicator, _icon }.Sized(44, 44), _ammo]);

    /// <summary>Null for empty hands.</summary>
    public void SetWeaponIndicator(Picture? weaponIcon) => _icon.Picture = weaponIcon ?? Icons.Get(MaterialIconKind.HandBackRight);

    /// <param name="amount">A share, 0..1, like the next.</param>
    public void SetAmmo(float amount) => _ammo.Value = amount;

    public void UpdateReloadIndicator(float amount) => (_reloadIndicator.Value, _reloadIndicator.Visible) = (amount, amount > 0);
}

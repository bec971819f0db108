using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>Health and armour, the weapon in hand and the cash in the pocket.</summary>
public sealed class PlayerIndicatorView : BaseView
{
    private static readonly Color Halo = Color.Black.WithAlpha(0.55f);

    private readonly ProgressBar _health = new(1, 5) { Fill = Palette.Bad };
    private readonly ProgressBar _armor = new(0, 3) { Fill = Palette.Info };
    private readonly Row _weapon;
    private readonly Image _weaponIcon = new(size: 34) { Tint = Palette.Ink };
    private readonly Label _ammoText = new() { Role = TextRole.Number, Size = 22, Width = 84, Height = 26, TextAlign = 1 };
    private readonly ProgressBar _ammo = new(0, 3) { Fill = Palette.Ink };
    private readonly Label _cash = new() { Size = 24, Weight = FontWeight.Bold, Role = TextRole.Number, Glow = Halo };

    public PlayerIndicatorView()
    {
        Add(new Row(gap: 10, padding: new Edges(12, 0))
        {
            Pieces.Icon(MaterialIconKind.Heart, 15, Palette.Bad),
            new Column(gap: 4) { _health, _armor }.Growing(),
        }.Painted(Surfaces.Chip).Sized(210, 34).At(Place.BottomLeft(Pieces.Edge, Pieces.Edge)));
        Add(_cash.At(Place.TopRight(Pieces.Edge, 54)));
        Add(new Row(gap: 14, padding: new Edges(16, 10))
        {
            _weaponIcon,
            new Column(gap: 5) { _ammoText, _ammo },
        }.Painted(Surfaces.Chip).Into(out _weapon).At(Place.BottomRight(Pieces.Edge, Pieces.Edge)));
        SetArmor(0);
        SetWeaponIndicator(null);
    }

    /// <param name="healthValue">A share, 0..1.</param>
    public void SetHealth(float healthValue) => _health.Value = healthValue;

    /// <param name="armor">A share, 0..1. Without armour there is no bar.</param>
    public void SetArmor(float armor)
    {
        _armor.Visible = armor > 0;
        _armor.Value = armor;
    }

    /// <summary>Null for empty hands.</summary>
    public void SetWeaponIndicator(Picture? weaponIcon)
    {
        _weapon.Visible = weaponIcon is not null;
        _weaponIcon.Picture = weaponIcon;
    }

    /// <param name="ammoValue">How full the clip is, 0..1.</param>
    public void SetWeaponAmmo(float ammoValue, uint currentAmmo, uint totalAmmo)
    {
        _ammo.Value = ammoValue;
        Span<char> text = stackalloc char[24];
        currentAmmo.TryFormat(text, out var length);
        text[length++] = '/';
        totalAmmo.TryFormat(text[length..], out var rest);
        _ammoText.SetText(text[..(length + rest)]);
    }

    public void SetCashPlayerBalance(ulong amount) => _cash.Text = MoneyFormatter.Format(amount);
}

/*
 * Builds three chips of the HUD (health with armour, cash, weapon with ammunition) and has a
 * setter for each value that changes. The constructor lays them out once; later calls only write
 * into the widgets it made. The weapon chip and the armour bar hide themselves when there is
 * nothing to tell. The amount of cash is remembered, because its text has to be made again when
 * the language changes.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Indicators;
using Quillon.Interface;
using Quillon.Interface.Text;

namespace Korvane.Game.UI.GameViews;

/// <summary>Health and armour, the weapon in hand and the cash in the pocket.</summary>
public sealed class PlayerIndicatorView : BaseView, ITranslated
{
    private readonly HealthIndicator _health = new();
    private readonly ProgressBar _armor = new(0, 3) { Fill = Palette.Info };
    private readonly Row _weapon;
    private readonly WeaponIndicator _weaponIndicator = new();
    private readonly Label _ammoText = new() { Role = TextRole.Number, Size = 22, Width = 84, Height = 26, TextAlign = 1 };
    private readonly Label _cash = new() { Size = 20, Weight = FontWeight.Bold, Role = TextRole.Number };

    private ulong _cashAmount;

    public PlayerIndicatorView()
    {
        Add(new Row(gap: 10, padding: new Edges(12, 0))
        {
            Pieces.Icon(MaterialIconKind.Heart, 15, Palette.Bad),
            new Column(gap: 4) { _health, _armor }.Growing(),
        }.Painted(Surfaces.Chip).At(HudPlaces.Health));
        Add(new Row(padding: new Edges(12, 0)) { _cash }.Painted(Surfaces.Chip).At(HudPlaces.Cash));
        Add(new Row(gap: 10, padding: new Edges(14, 8)) { _weaponIndicator, _ammoText }
            .Painted(Surfaces.Chip).Into(out _weapon).At(HudPlaces.Weapon));
        // Both start out hidden: no armour and empty hands, until the first real values come in.
        SetArmor(0);
        SetWeaponIndicator(null);
    }

    /// <param name="healthValue">A share, 0..1.</param>
    public void SetHealth(float healthValue) => _health.SetHealth(healthValue);

    /// <param name="armor">A share, 0..1. Without armour there is no bar.</param>
    public void SetArmor(float armor)
    {
        _armor.Visible = armor > 0;
        _armor.Value = armor;
    }

    /// <summary>Null for empty hands.</summary>
    public void SetWeaponIndicator(Picture? weaponIcon)
    {
        // Null hides the whole chip, ammunition text included, so the picture of a hand that the
        // indicator then takes is not seen here.
        _weapon.Visible = weaponIcon is not null;
        _weaponIndicator.SetWeaponIndicator(weaponIcon);
    }

    /// <param name="ammoValue">How full the clip is, 0..1.</param>
    public void SetWeaponAmmo(float ammoValue, uint currentAmmo, uint totalAmmo)
    {
        _weaponIndicator.SetAmmo(ammoValue);
        // Two uints of at most 10 digits and the slash need 21 characters, so 24 always suffice; 7
        // and 90 give "7/90".
        Span<char> text = stackalloc char[24];
        currentAmmo.TryFormat(text, out var length);
        text[length++] = '/';
        totalAmmo.TryFormat(text[length..], out var rest);
        _ammoText.SetText(text[..(length + rest)]);
    }

    public void SetCashPlayerBalance(ulong amount) => _cash.Text = MoneyFormatter.Format(_cashAmount = amount);

    public void Retranslate() => SetCashPlayerBalance(_cashAmount);
}

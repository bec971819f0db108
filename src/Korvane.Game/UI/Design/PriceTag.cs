/*
 * Shows an amount beside a sign for its means of payment. Show sets both text and picture from the
 * kind, so one tag can be reused for another price; before the first call it has neither.
 */
using Korvane.Game.Core.Money;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>What something is paid with.</summary>
public enum PriceKind
{
    Cash,
    Card,
    Kv,

    /// <summary>Out of the faction's store.</summary>
    Material,
}

/// <summary>What something costs, and from which pocket.</summary>
public sealed class PriceTag : Row
{
    private readonly Image _sign = new(null, 15) { Tint = Palette.Dim };
    private readonly Label _amount = new() { Role = TextRole.Number, Color = Palette.Accent, MaxLines = 1 };

    public PriceTag() : base(gap: 6) => Add([_sign, _amount]);

    public PriceTag Show<T>(T amount, PriceKind kind = PriceKind.Cash) where T : IBinaryInteger<T>
    {
        // Brings every integer type to long without overflow: ulong.MaxValue becomes long.MaxValue
        // instead of wrapping to -1.
        var price = long.CreateSaturating(amount);
        _amount.Text = kind switch
        {
            PriceKind.Kv => HardCurrencyFormatter.Format(price),
            PriceKind.Material => MoneyFormatter.FormatAmount((ulong)price),
            _ => MoneyFormatter.Format(price),
        };
        // Card and cash share one number format, so this sign alone tells them apart.
        _sign.Picture = Icons.Get(kind switch
        {
            PriceKind.Card => MaterialIconKind.CreditCardOutline,
            PriceKind.Kv => MaterialIconKind.DiamondStone,
            PriceKind.Material => MaterialIconKind.PackageVariantClosed,
            _ => MaterialIconKind.Cash,
        });
        return this;
    }
}

namespace Korvane.Game.Core.Money;

public static class HardCurrencyFormatter
{
    /// <summary>Such as "1,500 KV", never broken between two lines.</summary>
    public static string Format(long amount) => $"{MoneyFormatter.FormatAmount(amount)}\u00A0KV";
}

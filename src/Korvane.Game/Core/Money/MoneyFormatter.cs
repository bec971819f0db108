using System.Collections.Concurrent;
using System.Globalization;

namespace Korvane.Game.Core.Money;

/// <summary>Amounts of money as players read and type them, in the forms of their language.</summary>
public static class MoneyFormatter
{
    public const string Currency = "$";
    private const char Unbroken = '\u00A0';

    private static readonly ConcurrentDictionary<string, NumberFormatInfo> Formats = new();

    private static NumberFormatInfo Current
    {
        get
        {
            var culture = Host.Current.Texts.Culture;
            return Formats.GetOrAdd(culture.Name, static (_, culture) => Create(culture), culture);
        }
    }

    public static string Format(long amount) => WithoutBreaks(amount.ToString("C0", Current));

    public static string Format(ulong amount) => WithoutBreaks(amount.ToString("C0", Current));

    /// <summary>With a plus in front of what comes in.</summary>
    public static string FormatSigned(long amount) => amount > 0 ? "+" + Format(amount) : Format(amount);

    public static string FormatAmount(long amount) => WithoutBreaks(amount.ToString("N0", Current));

    public static string FormatAmount(ulong amount) => WithoutBreaks(amount.ToString("N0", Current));

    /// <summary>An amount that the world has written; all else stays as it is.</summary>
    public static string Translate(string text) => text.Contains(Currency, StringComparison.Ordinal)
        && long.TryParse(text.Replace(Currency, ""), NumberStyles.AllowLeadingSign | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var amount)
            ? text.StartsWith('+') ? FormatSigned(amount) : Format(amount) : text;

    public static bool TryParse(string? text, out ulong amount) => ulong.TryParse(
        text?.Replace(Currency, "").Replace(Unbroken, ' '), NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowThousands,
        Current, out amount);

    private static NumberFormatInfo Create(CultureInfo culture)
    {
        var format = (NumberFormatInfo)culture.NumberFormat.Clone();
        format.CurrencySymbol = Currency;
        format.CurrencyDecimalDigits = 0;
        format.CurrencyGroupSeparator = WithPlainSpaces(format.CurrencyGroupSeparator);
        format.NumberGroupSeparator = WithPlainSpaces(format.NumberGroupSeparator);
        format.CurrencyNegativePattern = format.CurrencyPositivePattern switch { 0 => 1, 1 => 5, 2 => 9, _ => 8 }; // the minus leads
        return format;
    }

    /// <summary>No line ends within an amount.</summary>
    private static string WithoutBreaks(string amount) => amount.Replace(' ', Unbroken);

    /// <summary>Nobody can type the narrow ones.</summary>
    private static string WithPlainSpaces(string separator) => separator.Replace('\u00A0', ' ').Replace('\u202F', ' ');
}

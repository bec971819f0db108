/*
 * Turns raw player text into a single line within a given length. Sanitize trims and cuts, then
 * passes each character through Replace; TrySanitize also asks HasVisibleContent whether anything
 * is left to show. The cut can come first because no replacement is longer than what it replaces.
 */
using System.Globalization;
using System.Text;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Cleans what players write before others see it: no markup, no control characters, no line breaks.</summary>
public static class PlayerTextUtils
{
    public const int ChatMessageMaxLength = 128;
    public const int ShortTextMaxLength = 200;
    public const int PhoneMessageMaxLength = 200;
    public const int ReportMaxLength = 500;
    public const int StaffMessageMaxLength = 256;

    private const char ZeroWidthJoiner = '\u200D', ZeroWidthNonJoiner = '\u200C';

    /// <summary>False when nothing that could be seen is left.</summary>
    public static bool TrySanitize(string? value, int maxLength, out string result) =>
        HasVisibleContent(result = Sanitize(value, maxLength));

    public static string Sanitize(string? value, int maxLength)
    {
        if (string.IsNullOrWhiteSpace(value))
            return "";

        var text = value.AsSpan().Trim();
        // Doesn't split a surrogate pair: with a limit of 128 and a pair starting at index 127,
        // 127 are kept. The limit must be at least 1.
        if (text.Length > maxLength)
            text = text[..(char.IsHighSurrogate(text[maxLength - 1]) ? maxLength - 1 : maxLength)];

        var result = new StringBuilder(text.Length);
        while (!text.IsEmpty)
        {
            // Halves of a pair that stand alone are no characters.
            if (Rune.DecodeFromUtf16(text, out var rune, out var length) == System.Buffers.OperationStatus.Done
                && Replace(rune) is { } replacement)
                result.Append(replacement.ToString());
            text = text[length..];
        }

        // Trimmed again, since a dropped character at an end can leave a space there.
        return result.ToString().Trim();
    }

    /// <summary>
    /// Joiners pass Replace but are of the Format category, so a text of joiners alone counts as
    /// empty.
    /// </summary>
    public static bool HasVisibleContent(string value) => value.EnumerateRunes().Any(static rune =>
        Rune.GetUnicodeCategory(rune) is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
            or UnicodeCategory.EnclosingMark or UnicodeCategory.SpaceSeparator or UnicodeCategory.Format));

    /// <summary>
    /// The order matters: line breaks are control characters and joiners are Format, so both must
    /// be matched before the arm that drops those. Joiners stay because joined emoji and some
    /// scripts need them. A tab is dropped, not turned into a space.
    /// </summary>
    private static Rune? Replace(Rune rune) => rune.Value switch
    {
        '\n' or '\r' or '\u2028' or '\u2029' => new Rune(' '),
        '<' => new Rune('‹'),
        '>' => new Rune('›'),
        ZeroWidthJoiner or ZeroWidthNonJoiner => rune,
        _ when Rune.IsControl(rune) || Rune.GetUnicodeCategory(rune) == UnicodeCategory.Format => null,
        _ => rune,
    };
}

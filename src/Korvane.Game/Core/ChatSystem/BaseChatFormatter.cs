/*
 * Turns a server message into one line of marked-up text for the chat. The base class colours the
 * localized text, swaps mentions for names, puts the clock in front if it is on and adds break
 * points to long words last; the two subclasses leave out steps of that path. GetFormattedColor is
 * the shared hook for the colour of the clock and, in the base path, of the text. The log variant
 * keeps a field between two steps, so one instance makes one line at a time.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.Localization;
using Quillon.Interface.Text;

namespace Korvane.Game.Core.ChatSystem;

/// <summary>Makes a line with markup of what the server says. Names stand where it mentions somebody.</summary>
public class BaseChatFormatter(BaseChatFormatterConfig config, INicknamesService nicknames, ILocalizationController texts)
{
    private const int LongestWord = 24, Chunk = 8;
    private const char SoftBreak = '\u200B';

    private bool _hasTime;

    /// <summary>From the next line on.</summary>
    public void EnableMessageTime(bool isOn) => _hasTime = isOn;

    /// <summary>
    /// Splitting comes after the mentions are replaced, since a break character inside a mention
    /// would change the text that is searched for it. It also has to see the names, which can be
    /// long words themselves.
    /// </summary>
    public virtual string GetFormattedMessage(ServerMessage message) =>
        SplitLongWords(SetLocalTimeMessage(nicknames.ReplaceMentionNicknames(GetColoredMessage(message), forChat: true), message.Time));

    public string GetColoredMessage(ServerMessage message) => $"<color=#{GetFormattedColor()}>{GetText(message)}</color>";

    /// <summary>Text of players can't hold markup of its own.</summary>
    protected string GetText(ServerMessage message) => message.LocalizationKey is { Length: > 0 } key
        ? texts.GetFormattedLocalizedString(key, [.. texts.GetLocalizedParams(message.Params).Select(MoneyFormatter.Translate).Select(Markup.Escape)])
        : "";

    protected string SetLocalTimeMessage(string message, DateTime time)
    {
        if (!_hasTime)
            return message;

        // The time counts as UTC whatever kind it carries: a value marked as local would otherwise
        // pass through ToLocalTime unshifted.
        var (format, local) = (config.TimeFormat, DateTime.SpecifyKind(time, DateTimeKind.Utc).ToLocalTime());
        var clock = local.ToString(format.TimeStringFormat, texts.GetCurrentCultureInfo());
        return $"<color=#{GetFormattedColor()}>{format.TimePrefix}{clock}{format.TimePostfix}</color>{format.TimeSeparator}{message}";
    }

    protected virtual string GetFormattedColor() => config.MessageColor.WithAlpha(1).ToHex();

    /// <summary>Gives the line places to break at, also in what somebody typed without a space.</summary>
    public static string SplitLongWords(string text)
    {
        var result = new StringBuilder(text.Length + 8);
        var word = 0; // where the current one begins
        for (var i = 0; i < text.Length; i++)
        {
            // A tag is a separator up to its closing bracket, a whitespace character one of length
            // one. −1 means that the character belongs to the current word, and so does a '<' that
            // is never closed.
            var end = text[i] == '<' ? text.IndexOf('>', i) : char.IsWhiteSpace(text[i]) ? i : -1;
            if (end < 0)
                continue;

            Append(text.AsSpan(word, i - word));
            // Separators are copied whole, so no break lands inside a tag. A tag also ends the
            // word: 20 letters, a tag and 20 more are two words of 20 and stay unbroken.
            result.Append(text, i, end - i + 1);
            (i, word) = (end, end + 1);
        }

        Append(text.AsSpan(word));
        return result.ToString();

        void Append(ReadOnlySpan<char> letters)
        {
            for (var i = 0; i < letters.Length; i++)
            {
                // A word of 24 stays whole; one of 25 gets breaks before its indexes 8, 16 and 24,
                // which makes pieces of 8, 8, 8 and 1. Before the second half of a surrogate pair
                // the break is left out, as it would tear the character apart.
                if (letters.Length > LongestWord && i > 0 && i % Chunk == 0 && !char.IsLowSurrogate(letters[i]))
                    result.Append(SoftBreak);
                result.Append(letters[i]);
            }
        }
    }
}

/// <summary>Colleagues write each other's numbers on purpose, so mentions stay.</summary>
public sealed class FractionChatFormatter(BaseChatFormatterConfig config, INicknamesService nicknames, ILocalizationController texts)
    : BaseChatFormatter(config, nicknames, texts)
{
    public override string GetFormattedMessage(ServerMessage message) =>
        SplitLongWords(SetLocalTimeMessage(GetColoredMessage(message), message.Time));
}

/// <summary>The server's own colours count.</summary>
public sealed class LogChatFormatter(LogChatFormatterConfig config, INicknamesService nicknames, ILocalizationController texts)
    : BaseChatFormatter(config, nicknames, texts)
{
    private readonly Regex _color = new(config.RegexColorMatchPattern, RegexOptions.Compiled | RegexOptions.CultureInvariant);
    private string? _found; // while one line is made

    public override string GetFormattedMessage(ServerMessage message)
    {
        var line = GetText(message);
        // Has to be set before the time is written, because SetLocalTimeMessage asks
        // GetFormattedColor. A line without a readable colour sets it to null, so the colour of
        // the line before isn't carried over.
        _found = _color.Match(line) is { Success: true } match && ReadColor(match.Groups[1].Value) is { } color ? color : null;
        return SplitLongWords(SetLocalTimeMessage(line, message.Time));
    }

    protected override string GetFormattedColor() => _found ?? base.GetFormattedColor();

    /// <summary>
    /// Needs a '#' and exactly six hex digits once the quotes are trimmed: "#ff8800" gives FF8800,
    /// without the '#' that the callers write themselves. A colour's name or eight digits give
    /// null, and the configured colour is used.
    /// </summary>
    private static string? ReadColor(string text) => text.Trim('"') is ['#', .. { Length: 6 } digits]
        && uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out _) ? digits.ToUpperInvariant() : null;
}

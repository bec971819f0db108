/*
 * Builds the regular expression that finds one banned word, from the word list and the table of
 * other spellings. GetRegexForWord walks through the word and lets GetChange turn each letter into
 * its alternatives.
 */
using System.Text;

namespace Korvane.Game.Core.ChatSystem;

/// <summary>Other spellings of a letter.</summary>
public sealed record SymbolChanges(string Symbol, params IReadOnlyList<string> Changes);

/// <summary>Words that nobody may write, also with other signs between or instead of their letters.</summary>
public sealed record MessageFilterServiceConfig
{
    private const string EscapeCharacters = @"[]\/^$.|?*+(){}", Gap = @"[\W_]*", AnyEnding = @"\w*";

    public IReadOnlyList<SymbolChanges> SymbolChanges { get; init; } = [];

    /// <summary>A star stands for any ending.</summary>
    public IReadOnlyList<string> BanWords { get; init; } = [];

    public string GetRegexForWord(int index)
    {
        // Spaces in the banned word are dropped, as the gap between letters covers them. With no
        // spellings listed, "ab*" gives (^|\W|_|\G)a[\W_]*b[\W_]*\w*($|\W|_).
        var pattern = new StringBuilder(@"(^|\W|_|\G)");
        foreach (var (place, letter) in BanWords[index].Where(static letter => letter != ' ').Index())
            pattern.Append(place > 0 ? Gap : "").Append(letter == '*' ? AnyEnding : GetChange($"{letter}"));
        return pattern.Append(@"($|\W|_)").ToString();
    }

    /// <summary>
    /// The symbol is lowered before the search, so the table has to hold lower-case symbols. Once
    /// an entry is found, just its listed changes match: the letter itself counts only if it is
    /// among them.
    /// </summary>
    public string GetChange(string symbol) =>
        SymbolChanges.FirstOrDefault(changes => changes.Symbol == symbol.ToLowerInvariant()) is { } found
            ? $"({string.Join('|', found.Changes.Select(Escape))})"
            : Escape(symbol);

    private static string Escape(string text) =>
        string.Concat(text.Select(static letter => EscapeCharacters.Contains(letter) ? $@"\{letter}" : $"{letter}"));
}

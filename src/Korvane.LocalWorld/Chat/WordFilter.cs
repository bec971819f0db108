using System.Text.RegularExpressions;
using Korvane.Game.Core.ChatSystem;

namespace Korvane.LocalWorld.Chat;

/// <summary>Finds words that nobody may write.</summary>
public sealed class WordFilter(MessageFilterServiceConfig config)
{
    private static readonly TimeSpan LongestSearch = TimeSpan.FromMilliseconds(50);

    private readonly Regex[] _words = [.. config.BanWords.Select((_, index) => new Regex(
        config.GetRegexForWord(index), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant, LongestSearch))];

    /// <summary>Puts a mark before and behind each of them.</summary>
    public string Mark(string text, string mark) => _words.Aggregate(text, (marked, word) => word.Replace(marked, found =>
    {
        var (bare, start) = (found.Value.Trim(), found.Value.Length - found.Value.TrimStart().Length); // a word is found with the spaces around it
        return found.Value[..start] + mark + bare + mark + found.Value[(start + bare.Length)..];
    }));

    public bool Refuses(string text)
    {
        try
        {
            return Array.Exists(_words, word => word.IsMatch(text));
        }
        catch (RegexMatchTimeoutException)
        {
            return true; // nobody writes like that by chance
        }
    }
}

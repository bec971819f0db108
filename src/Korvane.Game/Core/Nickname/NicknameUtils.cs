using System.Text.RegularExpressions;

namespace Korvane.Game.Core.Nickname;

/// <summary>How names are written, and mentions: an at sign with the number that the server gave a player.</summary>
public static partial class NicknameUtils
{
    public static string FormatNickname(string firstName, string lastName) => $"{firstName} {lastName}";

    public static bool TryParseNickname(string nickname, out string firstName, out string lastName)
    {
        var parts = nickname.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries);
        (firstName, lastName) = parts is [var first, var last] ? (first, last) : ("", "");
        return parts.Length == 2;
    }

    public static string ToMention(uint playerOrderId) => $"@{playerOrderId}";

    public static bool MatchMention(string value) => Mention.IsMatch(value);

    [GeneratedRegex(@"@(\d+)")]
    public static partial Regex Mention { get; }
}

/*
 * Checks the text handling behind chat lines: breaks in long words, names in place of mentions,
 * the colour of the time in a log line, and the patterns for refused words. The formatters get
 * Names, which knows a single mention, and TestTexts; the filter needs only its config.
 */
using System.Text.RegularExpressions;
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Tests.Notices;
using Quillon;

namespace Korvane.Game.Tests.Chat;

public sealed class ChatLineTests
{
    /// <summary>
    /// A zero-width space can't be seen, so the check turns it into "|" on both sides to make a
    /// failure readable.
    /// </summary>
    private const string Break = "\u200B";

    /// <summary>
    /// Words of more than 24 characters get a break after every 8, so 25 letters become 8, 8, 8 and
    /// 1. A fish takes two UTF-16 characters: "abcdef" and one fish fill the first 8, and four fish
    /// each of the next.
    /// </summary>
    [Theory]
    [InlineData("abcdefghijklmnopqrstuvwx", "abcdefghijklmnopqrstuvwx", Label = "24 letters are a word")]
    [InlineData("abcdefghijklmnopqrstuvwxy", $"abcdefgh{Break}ijklmnop{Break}qrstuvwx{Break}y")]
    [InlineData("abcdefghijklm<b>nopqrstuvwxyz</b>", "abcdefghijklm<b>nopqrstuvwxyz</b>", Label = "markup divides words")]
    [InlineData("<bcdefghijklmnopqrstuvwxy", $"<bcdefgh{Break}ijklmnop{Break}qrstuvwx{Break}y", Label = "a sign that opens nothing is a letter")]
    [InlineData("abcdef🐟🐟🐟🐟🐟🐟🐟🐟🐟🐟", $"abcdef🐟{Break}🐟🐟🐟🐟{Break}🐟🐟🐟🐟{Break}🐟", Label = "no emoji is cut in two")]
    public void Long_words_can_break(string text, string expected) => Assert.Equal(expected.Replace(Break, "|"), BaseChatFormatter.SplitLongWords(text).Replace(Break, "|"));

    [Fact]
    public void Names_are_written_over_mentions_except_among_colleagues()
    {
        var look = new BaseChatFormatterConfig(EChatType.LongDistance, Color.FromHex("F4F1EA"));
        var message = new ServerMessage(look.ChatType, DateTime.UnixEpoch, "@12", null);

        // The same message goes through both formatters, so only their handling of mentions can
        // make the difference.
        Assert.Contains("Nina", new BaseChatFormatter(look, new Names(), new TestTexts()).GetFormattedMessage(message));
        Assert.Contains("@12", new FractionChatFormatter(look, new Names(), new TestTexts()).GetFormattedMessage(message));
    }

    [Fact]
    public void The_time_of_a_log_line_has_the_colour_that_the_line_names()
    {
        var log = new LogChatFormatter(new(EChatType.Log, Color.FromHex("A7B3BD")), new Names(), new TestTexts());
        // The time has to be switched on, as the bracket after the colour tag belongs to it.
        log.EnableMessageTime(true);

        // The colour comes from the line's own tag and is written in capitals. "loud" is no
        // colour, so that line falls back to the configured one, as does a line without a tag.
        Assert.StartsWith("<color=#FF0000>[", Write("<color=#ff0000>Fire</color>"));
        Assert.StartsWith("<color=#A7B3BD>[", Write("<color=loud>Fire</color>"));
        Assert.StartsWith("<color=#A7B3BD>[", Write("Fire"));

        string Write(string key) => log.GetFormattedMessage(new(EChatType.Log, DateTime.UnixEpoch, key, null));
    }

    [Theory]
    [InlineData("untaxed bread", true)]
    [InlineData("U.n_t@xed", true, Label = "other spellings")]
    [InlineData("free c++ lessons", true, Label = "signs are no pattern")]
    [InlineData("cheapest kv", true, Label = "any ending")]
    [InlineData("cheap", false)]
    [InlineData("taxed bread", false)]
    public void Refused_words_are_found(string text, bool isRefused)
    {
        // The star stands for any ending, so "cheapest kv" matches but "cheap" alone does not. The
        // plus signs have to be taken literally, and "@" may replace "a".
        var filter = new MessageFilterServiceConfig { BanWords = ["untaxed", "c++", "cheap* kv"], SymbolChanges = [new("a", "a", "@")] };
        // GetRegexForWord takes the position of a word, hence Index; one match is enough to refuse
        // the text.
        Assert.Equal(isRefused, filter.BanWords.Index().Any(word => Regex.IsMatch(text, filter.GetRegexForWord(word.Index), RegexOptions.IgnoreCase)));
    }

    private sealed class Names : INicknamesService
    {
        public string ReplaceMentionNicknames(string messageValue, bool forChat) => messageValue.Replace("@12", "Nina");
    }
}

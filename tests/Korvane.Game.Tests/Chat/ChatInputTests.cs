/*
 * Checks which channel and text ChatInput sends for what is typed. Each test fills it with
 * channels and their commands, collects the Sent events and plays the keys through TestPlayer. The
 * order matters: Fill comes before Open, and a frame passes after Open before anything is typed.
 */
using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Meta.Chat;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Chat;

public sealed class ChatInputTests
{
    [Fact]
    public void A_line_that_nobody_would_read_stays_and_is_said_aloud_with_the_next_enter()
    {
        using var test = new TestHost();
        // Fraction counts as closed, so a line begun with "/f" has no readers.
        var (player, chat, sent) = (new TestPlayer(test.Host), new ChatInput { IsClosed = static type => type == EChatType.Fraction }, new List<(EChatType, string)>());
        test.Scene.Add(chat);
        chat.Fill(new(), new() { Chats = [new(EChatType.LongDistance, "_aloud", ["/s"]), new(EChatType.Fraction, "_faction", ["/f"])] }, static chat => chat.Command[0], 100);
        chat.Sent += (channel, line) => sent.Add((channel, line));
        chat.Open();
        player.Frame();

        player.Type("/f hello");
        player.Key("enter");
        // The first enter sends nothing but keeps the line. The second sends it to LongDistance,
        // without its command.
        Assert.Empty(sent);
        player.Key("enter");
        Assert.Equal([(EChatType.LongDistance, "hello")], sent);
    }

    [Fact]
    public void Whoever_has_paid_for_a_line_says_the_next_one_aloud()
    {
        using var test = new TestHost();
        var (player, chat, sent) = (new TestPlayer(test.Host), new ChatInput(), new List<(EChatType, string)>());
        test.Scene.Add(chat);
        chat.Fill(new(), new() { Chats = [new(EChatType.LongDistance, "_aloud", ["/s"]), new(EChatType.Advertisements, "_advert", ["/ad"], CostsMoney: true)] }, static chat => chat.Command[0], 100);
        chat.Sent += (channel, line) => sent.Add((channel, line));
        // The second line names no channel, so it would go out as another paid advert if the last
        // channel were kept. Its "<3" has to arrive unchanged and not be taken for markup.
        foreach (var line in (string[])["/ad A sofa", "I <3 soup"])
        {
            chat.Open();
            player.Frame();
            player.Type(line);
            player.Key("enter");
        }

        Assert.Equal([(EChatType.Advertisements, "A sofa"), (EChatType.LongDistance, "I <3 soup")], sent);
    }

    [Theory]
    [InlineData(EChatType.Advertisements, "end", ", red", EChatType.Advertisements, "A sofa, red")]
    [InlineData(EChatType.Advertisements, "click", ", red", EChatType.Advertisements, "A sofa, red")]
    [InlineData(EChatType.Advertisements, null, "Hello!", EChatType.LongDistance, "Hello!", Label = "whoever types at once says that, and pays for no advert")]
    [InlineData(EChatType.Fraction, null, "Hello!", EChatType.Fraction, "Hello!", Label = "and what is for colleagues isn't said aloud")]
    public void A_line_that_was_refused_can_be_mended_unless_the_next_one_is_begun(EChatType refused, string? key, string typed, EChatType channel, string said)
    {
        using var test = new TestHost();
        var (player, chat, sent) = (new TestPlayer(test.Host), new ChatInput { Visible = false }, new List<(EChatType, string)>());
        test.Scene.Add(chat);
        chat.Fill(new(), new()
        {
            Chats = [new(EChatType.LongDistance, "_aloud", ["/s"]), new(EChatType.Fraction, "_faction", ["/f"]), new(EChatType.Advertisements, "_advert", ["/ad"], CostsMoney: true)],
        }, static chat => chat.Command[0], 100);
        chat.Sent += (channel, line) => sent.Add((channel, line));
        // Two lines come back, and the first one wins: "A chair" must not replace "A sofa" or its
        // channel.
        chat.TakeBack(refused, "A sofa");
        chat.TakeBack(EChatType.LongDistance, "A chair");
        chat.Open();
        player.Frame();
        // A click or the end key accepts the returned text, so typing adds to it: "A sofa" becomes
        // "A sofa, red". With no key the first letter typed replaces it.
        if (key == "click")
            player.Click(chat.Object.FindInChildren<TextInput>()!);
        else if (key is not null)
            player.Key(key);
        player.Type(typed);
        player.Key("enter");
        // When the text is replaced, a paid channel falls back to LongDistance, while Fraction is
        // kept.
        Assert.Equal([(channel, said)], sent);
    }
}

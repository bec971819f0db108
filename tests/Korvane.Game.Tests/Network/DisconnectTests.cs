/*
 * Covers the way of a disconnect reason to the player: decoding the server's text, holding the
 * reason until it is consumed, and finding the key of its message.
 */
using Korvane.Game.Infrastructure.Network.Disconnect;

namespace Korvane.Game.Tests.Network;

public sealed class DisconnectTests
{
    private const string Loc = DisconnectDetails.LocalizedPrefix;

    /// <summary>
    /// A key follows the prefix and a U+001F, and each argument follows another one. In the last
    /// column null means plain text, while an empty string means a key without arguments.
    /// </summary>
    [Theory]
    [InlineData("See you tomorrow.", "See you tomorrow.", null)]
    [InlineData(Loc, Loc, null, Label = "the prefix alone names no key")]
    [InlineData(Loc + "\u001F_key", "_key", "")]
    [InlineData(Loc + "\u001F_key\u001Fa\u001Fb", "_key", "a,b")]
    [InlineData(null, null, null)]
    public void A_server_sends_plain_text_or_a_key(string? sent, string? value, string? arguments)
    {
        var details = DisconnectDetails.Decode(sent);

        Assert.Equal((value, arguments is not null), (details.Value, details.IsLocalizationKey));
        Assert.Equal(arguments, details.Arguments is { } list ? string.Join(',', list) : null);
        // Only keys are encoded back, and they must give exactly the text that was sent.
        if (arguments is not null)
            Assert.Equal(sent, DisconnectDetails.Encode(value!, details.Arguments));
    }

    [Fact]
    public void What_the_server_said_outweighs_our_guess_and_is_told_once()
    {
        var holder = new DisconnectReasonHolder();
        holder.SetIfEmpty(EDisconnectReason.ConnectionLost);
        holder.Set(EDisconnectReason.Kicked, "Mind the gulls");
        // SetIfEmpty must not replace Kicked, whereas Set did replace the earlier guess.
        holder.SetIfEmpty(EDisconnectReason.SpawnTimeout);

        Assert.True(holder.TryConsume(out var reason, out var details));
        Assert.Equal((EDisconnectReason.Kicked, "Mind the gulls"), (reason, details.Value));
        Assert.False(holder.TryConsume(out reason, out details));
        Assert.True(reason == EDisconnectReason.Unknown && details.IsEmpty);
    }

    /// <summary>
    /// A reason without a text of its own, even a number outside the enum, gets the unknown text.
    /// </summary>
    [Theory]
    [InlineData(EDisconnectReason.Afk, "_disconnectAfk")]
    [InlineData(EDisconnectReason.UserRequested, "_disconnectUnknown")]
    [InlineData((EDisconnectReason)200, "_disconnectUnknown", Label = "a newer server's reason")]
    public void Every_reason_has_a_text(EDisconnectReason reason, string key) =>
        Assert.Equal(key, DisconnectReasonKeys.Resolve(reason));
}

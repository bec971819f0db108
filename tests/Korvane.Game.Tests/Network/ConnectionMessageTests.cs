/*
 * Pins the wire form of the connection messages. Each row pairs the expected hex with what Sent
 * makes of a message: its id, then the body it writes. A changed id, field order or field type
 * breaks a row, and with it the talk with servers that were not changed alike.
 */
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.WorldStreaming;
using Quillon;
using Quillon.Network;

namespace Korvane.Game.Tests.Network;

/// <summary>Servers of other makes read these bytes.</summary>
public sealed class ConnectionMessageTests
{
    /// <summary>
    /// The strings are split by field only for reading. A null list and a list of one must differ:
    /// 00 against 02.
    /// </summary>
    public static TheoryData<string, string> Messages => new()
    {
        { "E6CE" + "0300" + "F4E2" + "0000" + "FA26941E" + "16", Sent(new AuthRequestMessage(3, 1234, null, 1002003, RuntimePlatform.Android)) },
        { "348C" + "F4E2", Sent(new AuthResponseMessage(1234)) },
        { "53C5" + "04" + "0000", Sent(new DisconnectReasonMessage(EDisconnectReason.AuthFailed, null)) },
        { "3FA6", Sent(new PlayerReadyForSpawnMessage()) },
        { "3732" + "00", Sent(new SuggestSpawnPlayerMessage(null)) },
        { "3732" + "02" + "03" + "0100" + "0E", Sent(new SuggestSpawnPlayerMessage([new(EPlayerSpawnPositionType.House, "", 7)])) },
        { "B296" + "0E", Sent(new PlayerSpawnMessage(7)) },
        { "56E1", Sent(new PlayerWorldLoadedMessage()) },
    };

    [Theory]
    [MemberData(nameof(Messages))]
    public void Messages_have_fixed_bytes(string expected, string sent) => Assert.Equal(expected, sent);

    private static string Sent<T>(T message) where T : INetworkMessage<T>
    {
        var writer = new WireWriter();
        message.Write(writer);
        // The writer holds only the body, so the id is put in front; X4 keeps it four digits wide.
        return T.MessageId.ToString("X4") + Convert.ToHexString(writer.Written);
    }
}

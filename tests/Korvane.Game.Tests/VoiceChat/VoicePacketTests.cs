/*
 * Checks the wire form of a voice packet in both directions, and that reading hand-made bytes with
 * an impossible length ends in a WireException.
 */
using Korvane.Game.Meta.VoiceChat;
using Quillon.Network;

namespace Korvane.Game.Tests.VoiceChat;

public sealed class VoicePacketTests
{
    [Fact]
    public void A_packet_is_its_length_and_its_bytes()
    {
        var writer = new WireWriter();
        // The length takes two bytes, the low one first: 3 becomes 0300, followed by 01, 02 and
        // 03.
        new VoicePacketMessage(new(new byte[] { 1, 2, 3 })).Write(writer);
        Assert.Equal("0300010203", Convert.ToHexString(writer.Written));
        Assert.Equal([1, 2, 3], VoicePacketMessage.Read(new(writer.Segment)).Packet.Bytes.ToArray());
    }

    /// <summary>
    /// The first row does bring all of its 2049 bytes, so its size alone can be the reason for the
    /// refusal; the second promises 4 and brings 3.
    /// </summary>
    [Theory]
    [InlineData(2049, 2049, Label = "nobody has that much to say at once")]
    [InlineData(4, 3, Label = "shorter than it says")]
    public void What_no_voice_can_have_sent_is_refused(int length, int bytes)
    {
        var writer = new WireWriter();
        writer.WriteUShort((ushort)length);
        writer.Append(new byte[bytes]);
        Assert.Throws<WireException>(() => VoicePacketMessage.Read(new(writer.Segment)));
    }
}

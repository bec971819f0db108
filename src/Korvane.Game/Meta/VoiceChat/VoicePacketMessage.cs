using Quillon.Audio.Voice;
using Quillon.Network;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>What the two halves of the voice chat say to each other. The bytes are valid only while they are being handled.</summary>
[NetworkMessage]
public readonly partial record struct VoicePacketMessage(VoiceBytes Packet);

/// <summary>Travels as two bytes of length and what they count. Nobody has that much to say at once that more were believed.</summary>
public readonly record struct VoiceBytes(ArraySegment<byte> Bytes) : IWireValue<VoiceBytes>
{
    public const int Most = 2048;

    public void Write(WireWriter writer)
    {
        writer.WriteUShort((ushort)Bytes.Count);
        writer.Append(Bytes);
    }

    public static VoiceBytes Read(WireReader reader)
    {
        var size = reader.ReadUShort();
        return size <= Most ? new(reader.TakeSegment(size)) : throw new WireException($"A voice packet of {size} bytes is longer than {Most}");
    }
}

/// <summary>Carries voices over the game's own line.</summary>
public sealed class VoiceTransport(NetworkClient network) : IVoiceTransport
{
    private byte[] _packet = new byte[512];

    public void Send(ReadOnlySpan<byte> packet, bool reliable) =>
        network.Send(VoicePackets.Wrap(packet, ref _packet), reliable ? Channel.Reliable : Channel.Unreliable);
}

public static class VoicePackets
{
    /// <param name="buffer">Used again for the next packet.</param>
    public static VoicePacketMessage Wrap(ReadOnlySpan<byte> packet, ref byte[] buffer)
    {
        if (buffer.Length < packet.Length)
            buffer = new byte[packet.Length];
        packet.CopyTo(buffer);
        return new(new(new(buffer, 0, packet.Length)));
    }
}

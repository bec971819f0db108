using Quillon.Audio.Voice;
using Quillon.Network;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>What the two halves of the voice chat say to each other. The bytes are valid only while they are being handled.</summary>
[NetworkMessage]
public readonly partial record struct VoicePacketMessage(ArraySegment<byte> Packet);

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
        return new(new(buffer, 0, packet.Length));
    }
}

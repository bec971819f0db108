using System.Buffers.Binary;
using System.Numerics;

namespace Quillon.Audio.Voice;

/// <summary>
/// Somebody at the server's side who says again what was said nearby, so that one machine is enough to hear a voice. What the
/// server sends to the connection goes into <see cref="Hear"/>.
/// </summary>
public sealed class VoiceEcho : IDisposable
{
    private const double DelaySeconds = 2, Pause = 0.3;

    private readonly VoiceServer _server;
    private readonly int _connection;
    private readonly Queue<(double At, byte[] Speech)> _said = [];
    private readonly byte[] _packet = new byte[VoicePacket.MaxBytes];
    private readonly string _room;
    private readonly int _range;
    private ushort _ownRoom; // the number of that which it speaks into; those below are the ones it listens to
    private ushort _sequence;
    private int _speaker; // only one at a time: two voices in one stream are noise
    private double _heardAt = double.MinValue, _spokeAt = double.MinValue;

    /// <param name="room">As the triggers of the clients call it.</param>
    public VoiceEcho(VoiceServer server, int connection, string name, Vector3 place, string room, int range)
    {
        (_server, _connection, _room, _range) = (server, connection, room, range);
        Send(VoiceMessage.Hello, 0, name);
        MoveTo(place);
    }

    /// <summary>It stays the same voice, so nobody has to get to know it anew.</summary>
    public void MoveTo(Vector3 place)
    {
        for (; _ownRoom > 0; _ownRoom--)
            Send(VoiceMessage.Leave, _ownRoom, "");
        var reach = VoiceCell.Within(place, _range);
        for (var i = 0; i < reach.Count; i++)
            Send(VoiceMessage.Listen, ++_ownRoom, $"{new VoiceRoom(_room, reach[i])}");
        Send(VoiceMessage.Speak, ++_ownRoom, $"{new VoiceRoom(_room, VoiceCell.At(place, _range))}");
    }

    /// <param name="now">In seconds, like that of <see cref="Update"/>.</param>
    public void Hear(ReadOnlySpan<byte> packet, double now)
    {
        if (packet.Length < 8 || packet[0] != (byte)VoiceMessage.Speech)
            return;

        var speaker = VoicePacket.ReadNumber(packet, 3);
        if (speaker != _speaker && now - _heardAt < Pause)
            return;

        (_speaker, _heardAt) = (speaker, now);
        _said.Enqueue((now + DelaySeconds, packet[7..].ToArray()));
    }

    /// <returns>Whether it is speaking.</returns>
    public bool Update(double now)
    {
        while (_said.TryPeek(out var next) && next.At <= now)
        {
            _said.Dequeue();
            _packet[0] = (byte)VoiceMessage.Speech;
            BinaryPrimitives.WriteUInt16LittleEndian(_packet.AsSpan(1), _ownRoom);
            BinaryPrimitives.WriteUInt16LittleEndian(_packet.AsSpan(3), _sequence++);
            next.Speech.CopyTo(_packet, 5);
            _server.Receive(_connection, _packet.AsSpan(0, 5 + next.Speech.Length));
            _spokeAt = now;
        }

        return now - _spokeAt < Pause;
    }

    public void Dispose() => _server.Disconnect(_connection);

    private void Send(VoiceMessage type, ushort number, string name) =>
        _server.Receive(_connection, VoicePacket.WriteNamed(_packet, type, number, name));
}

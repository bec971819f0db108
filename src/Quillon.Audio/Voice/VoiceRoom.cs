namespace Quillon.Audio.Voice;

/// <summary>
/// A room as the server knows it: by its name alone, or the part of it in a cell. Whoever drives through the city changes
/// rooms all the time, so the full name is written only into a packet.
/// </summary>
public readonly record struct VoiceRoom(string Name, VoiceCell? Cell = null)
{
    internal ReadOnlySpan<char> Write(Span<char> buffer)
    {
        if (Cell is not { } cell)
            return Name;

        return buffer.TryWrite($"{Name} {{X:{cell.X},Y:{cell.Y},Z:{cell.Z},R:{cell.Range}}}", out var length)
            ? buffer[..length]
            : throw new ArgumentException($"The name of the room '{Name}' is too long");
    }

    public override string ToString() => Write(stackalloc char[VoicePacket.MaxNameBytes]).ToString();
}

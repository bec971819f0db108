using System.Buffers.Binary;

namespace Quillon.Network;

/// <summary>Copies of what somebody has sent, in order, until it has been handled. Once it has grown it allocates nothing.</summary>
internal sealed class WaitingPackets
{
    private const int LengthSize = sizeof(int);
    private const int KeptSize = 64 * 1024; // a larger buffer goes as soon as it is empty

    private byte[] _bytes = [];
    private int _start, _end;

    /// <summary>Bytes.</summary>
    public int Length => _end - _start;

    public bool IsEmpty => _start == _end;

    /// <summary>Valid until the next one is added.</summary>
    public ArraySegment<byte> First => new(_bytes, _start + LengthSize, BinaryPrimitives.ReadInt32LittleEndian(_bytes.AsSpan(_start)));

    /// <summary>How much of the first has been handled.</summary>
    public int Position { get; set; }

    public void Add(ReadOnlySpan<byte> packet)
    {
        MakeRoom(LengthSize + packet.Length);
        BinaryPrimitives.WriteInt32LittleEndian(_bytes.AsSpan(_end), packet.Length);
        packet.CopyTo(_bytes.AsSpan(_end + LengthSize));
        _end += LengthSize + packet.Length;
    }

    public void RemoveFirst()
    {
        (_start, Position) = (_start + LengthSize + First.Count, 0);
        if (IsEmpty)
            Clear();
    }

    public void Clear()
    {
        (_start, _end, Position) = (0, 0, 0);
        if (_bytes.Length > KeptSize)
            _bytes = [];
    }

    private void MakeRoom(int size)
    {
        if (_end + size <= _bytes.Length)
            return;

        // Moving them up is worth it only where that frees much, or a long queue would be moved for each packet.
        var target = Length + size <= _bytes.Length / 2 ? _bytes : new byte[Math.Max(2 * (Length + size), 1024)];
        _bytes.AsSpan(_start, Length).CopyTo(target);
        (_bytes, _start, _end) = (target, 0, Length);
    }
}

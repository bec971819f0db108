using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillon.Storage;

/// <summary>Plain values that are read part by part: from the disk, or from memory if there is no room on it.</summary>
public sealed class StoredArray<T> where T : unmanaged
{
    private readonly DiskRoom? _room;
    private readonly T[] _items = []; // empty while they are on the disk
    private readonly long _start;

    public StoredArray(T[] items, DiskRoom? room)
    {
        Length = items.Length;
        if (room?.Put(MemoryMarshal.AsBytes(items.AsSpan())) is { } start)
            (_room, _start) = (room, start);
        else
            _items = items;
    }

    public int Length { get; }

    public T[] ToArray()
    {
        var items = new T[Length];
        Read(0, items);
        return items;
    }

    /// <param name="first">The place of the first one that is read.</param>
    public void Read(int first, Span<T> items)
    {
        if (_room is null)
            _items.AsSpan(first, items.Length).CopyTo(items);
        else
            _room.Read(_start + (long)first * Unsafe.SizeOf<T>(), MemoryMarshal.AsBytes(items));
    }
}

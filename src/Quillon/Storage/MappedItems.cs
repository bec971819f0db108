/*
 * Maps a stretch of a file so that the system fetches pages only when they are touched; the view
 * stays usable after DiskRoom closes the mapping it came from.
 */
using System.Buffers;
using System.IO.MemoryMappedFiles;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillon.Storage;

/// <summary>Values in a file as if they were an array. Nobody may write to them.</summary>
internal sealed class MappedItems<T>(MemoryMappedFile file, long start, int count) : MemoryManager<T> where T : unmanaged
{
    private readonly MemoryMappedViewAccessor _view = file.CreateViewAccessor(start, (long)count * Unsafe.SizeOf<T>(), MemoryMappedFileAccess.Read);

    /// <summary>
    /// A view can begin only at certain boundaries, so it may start before the wanted byte, and
    /// PointerOffset skips the difference. With boundaries every 4096 bytes, a start of 4112 gives
    /// 16.
    /// </summary>
    public override Span<T> GetSpan() => MemoryMarshal.CreateSpan(
        ref Unsafe.AddByteOffset(ref Unsafe.NullRef<T>(), _view.SafeMemoryMappedViewHandle.DangerousGetHandle() + (nint)_view.PointerOffset), count);

    /// <summary>They never move.</summary>
    public override MemoryHandle Pin(int elementIndex = 0) => throw new NotSupportedException("Nobody outside needs their address");

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing) => _view.Dispose();
}

using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Quillon.Storage;

/// <summary>
/// Room on the disk for what this run has made and seldom looks at. It goes with the program, however that ends. Safe on any
/// thread.
/// </summary>
public sealed class DiskRoom(string folder)
{
    private const int Alignment = 16; // bytes, so that any values can be read in their place

    /// <summary>Bytes. What Linux gets at once it also brings into memory at once, however little somebody looks at.</summary>
    private const int Piece = 1 << 14;

    private readonly Lazy<SafeFileHandle?> _file = new(() => Open(folder));
    private long _end;

    /// <summary>The same values, of which only those come into memory that somebody looks at. Without room they all stay there.</summary>
    public ReadOnlyMemory<T> Keep<T>(ReadOnlyMemory<T> items) where T : unmanaged
    {
        try
        {
            return !items.IsEmpty && Put(MemoryMarshal.AsBytes(items.Span)) is { } start ? Map<T>(start, items.Length) : items;
        }
        catch (IOException)
        {
            return items;
        }
    }

    /// <summary>Where the bytes lie from now on; null when the disk doesn't take them.</summary>
    internal long? Put(ReadOnlySpan<byte> bytes)
    {
        if (_file.Value is not { } file)
            return null;

        try
        {
            var size = (bytes.Length + Alignment - 1) / Alignment * Alignment;
            var start = Interlocked.Add(ref _end, size) - size;
            for (var at = 0; at < bytes.Length; at += Piece)
                RandomAccess.Write(file, bytes.Slice(at, Math.Min(Piece, bytes.Length - at)), start + at);
            return start;
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Fast enough for the middle of a frame, and leaves no garbage.</summary>
    internal void Read(long start, Span<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            var count = RandomAccess.Read(_file.Value!, bytes, start);
            if (count == 0)
                throw new EndOfStreamException("Nobody has put that there");

            start += count;
            bytes = bytes[count..];
        }
    }

    private ReadOnlyMemory<T> Map<T>(long start, int count) where T : unmanaged
    {
        using var file = MemoryMappedFile.CreateFromFile(_file.Value!, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        return new MappedItems<T>(file, start, count).Memory;
    }

    /// <summary>Null when the disk has to keep its room for saves.</summary>
    private static SafeFileHandle? Open(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            DiskSpace.Claim(folder);
            var path = Path.Combine(folder, Path.GetRandomFileName());
            var file = File.OpenHandle(path, FileMode.CreateNew, FileAccess.ReadWrite, FileShare.Read | FileShare.Delete, FileOptions.RandomAccess | FileOptions.DeleteOnClose);
            if (!OperatingSystem.IsWindows())
                File.Delete(path); // or it would outlive a program that is killed
            return file;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}

using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Quillon.Storage;

namespace Quillon.Assets;

/// <summary>
/// A bundle on the disk whose bytes are what the catalogue says. It knows where its files lie, so that any number of threads
/// can read them at once, and nothing stays open in between.
/// </summary>
public sealed class BundleFile
{
    private const int EndRecordSize = 22, LocalNameLengthAt = 26;
    private const uint EndRecordMark = 0x06054b50;

    private readonly string _path;
    private readonly Dictionary<string, (uint Header, int Length, bool IsPacked)> _files = [];

    private BundleFile(string path, BinaryReader zip)
    {
        _path = path;
        zip.BaseStream.Seek(-EndRecordSize, SeekOrigin.End);
        if (zip.ReadUInt32() != EndRecordMark)
            throw new InvalidDataException($"{path} is no plain zip archive");

        var count = Skip(zip, 6).ReadUInt16();
        zip.BaseStream.Position = Skip(zip, 4).ReadUInt32();
        for (var i = 0; i < count; i++)
        {
            var (method, length) = (Skip(zip, 10).ReadUInt16(), Skip(zip, 12).ReadInt32());
            var (name, rest, header) = (zip.ReadUInt16(), zip.ReadUInt16() + zip.ReadUInt16(), Skip(zip, 8).ReadUInt32());
            _files[Encoding.UTF8.GetString(zip.ReadBytes(name))] = (header, length, IsPacked: method != 0);
            Skip(zip, rest);
        }
    }

    /// <summary>Null when it is missing or damaged: an archive alone doesn't notice every wrong byte.</summary>
    public static BundleFile? Open(string path, BundleEntry promised)
    {
        if (!File.Exists(path) || Describe(path) with { Name = promised.Name } != promised)
            return null;

        using var zip = new BinaryReader(File.OpenRead(path));
        return new(path, zip);
    }

    /// <summary>What a catalogue says of a file.</summary>
    public static BundleEntry Describe(string path)
    {
        using var file = PatientFile.Open(path, new() { BufferSize = 1 << 16 });
        return new(Path.GetFileName(path), Convert.ToHexStringLower(SHA256.HashData(file)), file.Length);
    }

    /// <summary>Null when the bundle has no such file. One that is compressed can only be read from front to back.</summary>
    public Stream? Read(string file)
    {
        if (!_files.TryGetValue(file, out var entry))
            return null;

        var zip = new BinaryReader(File.OpenRead(_path));
        zip.BaseStream.Position = entry.Header + LocalNameLengthAt;
        Skip(zip, zip.ReadUInt16() + zip.ReadUInt16());
        return entry.IsPacked ? new DeflateStream(zip.BaseStream, CompressionMode.Decompress) : new StreamPart(zip.BaseStream, entry.Length);
    }

    private static BinaryReader Skip(BinaryReader zip, int bytes)
    {
        zip.BaseStream.Position += bytes;
        return zip;
    }
}

/*
 * Packs a group of content files into one zip and describes it for the catalogue. Assets names the
 * zip and the entry in it for each file, so both sides must use the same FileName and file names.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Quillon.Assets;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

/// <summary>Files that are fetched together.</summary>
internal sealed record ContentBundle(string Name, IReadOnlyList<string> Labels, IReadOnlyList<ContentFile> Files)
{
    /// <summary>Equal files give equal bytes, so that nobody fetches again what hasn't changed.</summary>
    private static readonly DateTimeOffset Stamp = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public string FileName => $"{Name}.zip";

    public IEnumerable<AssetEntry> Assets =>
        Files.Select(file => new AssetEntry(file.Id, file.Type.FullName!, FileName, file.Name, file.Name) { Labels = Labels });

    public BundleEntry Write(string folder, int edition)
    {
        var bytes = new MemoryStream();
        // Disposing the archive writes the zip's directory at its end, so the bytes may be taken
        // only after this block.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var file in Files)
            {
                var entry = archive.CreateEntry(file.Name);
                // A fixed time instead of the clock keeps the bytes repeatable; each edition moves
                // it by a day, which changes the hash even when the files are equal.
                entry.LastWriteTime = Stamp.AddDays(edition);
                using var stream = entry.Open();
                stream.Write(file.Write());
            }
        }

        var content = bytes.ToArray();
        DiskSpace.Claim(folder, content.Length);
        File.WriteAllBytes(Path.Combine(folder, FileName), content);
        return new BundleEntry(FileName, Convert.ToHexStringLower(SHA256.HashData(content)), content.Length);
    }
}

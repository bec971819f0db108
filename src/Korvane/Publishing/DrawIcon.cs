/*
 * Draws one picture by arithmetic at several sizes and packs it by hand into three files in
 * Folder: bare pixels, an .ico and an .icns. Execute has Draw sample ColourAt for each pixel,
 * turns the result into PNG bytes with WritePng, and keeps these in a dictionary by size, from
 * which WriteIco and WriteIcns build their containers. The dictionary is the only thing they
 * share, and it must hold the right sizes when each of them is called.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Text;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>
/// Draws the program's icon, the sun over the port behind a K, into the files that Windows, macOS and our own window want. The
/// build compiles this by itself, for an older framework than the rest.
/// </summary>
public sealed class DrawIcon : Task
{
    private static readonly int[] Sizes = { 16, 24, 32, 48, 64, 128, 256 };

    [Required] public string Folder { get; set; }

    public override bool Execute()
    {
        Directory.CreateDirectory(Folder);
        // Bare RGBA rows without a header, so whoever reads them has to know that the side is 64.
        File.WriteAllBytes(Path.Combine(Folder, "Korvane.rgba"), Draw(64));
        var pictures = new SortedDictionary<int, byte[]>();
        foreach (var size in Sizes)
            pictures[size] = WritePng(Draw(size), size);
        File.WriteAllBytes(Path.Combine(Folder, "Korvane.ico"), WriteIco(pictures));
        // Added only after the .ico is written: an entry there has one byte for each side, and 512
        // & 255 would give 0, which means 256.
        pictures[512] = WritePng(Draw(512), 512);
        File.WriteAllBytes(Path.Combine(Folder, "Korvane.icns"), WriteIcns(pictures));
        return true;
    }

    /// <summary>Four bytes a pixel, each the mean of many places within it.</summary>
    private static byte[] Draw(int size)
    {
        const int Places = 6;
        var pixels = new byte[size * size * 4];
        for (var pixel = 0; pixel < size * size; pixel++)
        {
            double red = 0, green = 0, blue = 0;
            var filled = 0;
            for (var place = 0; place < Places * Places; place++)
            {
                // Places form a 6 by 6 grid, and the half puts each in the middle of its cell. For
                // size 16, pixel 17 and place 0 this is (1 + 0.5 / 6) / 16, about 0.068.
                var x = (pixel % size + (place % Places + 0.5) / Places) / size;
                var y = (pixel / size + (place / Places + 0.5) / Places) / size;
                if (!(ColourAt(x, y) is int colour))
                    continue;
                filled++;
                red += colour >> 16;
                green += colour >> 8 & 255;
                blue += colour & 255;
            }

            if (filled == 0)
                continue;
            // Divided by the places that were filled, not by all 36, so that rounded edges fade
            // through alpha alone and don't darken. With 18 filled, alpha is 255 * 18 / 36, cut to
            // 127.
            pixels[pixel * 4] = (byte)(red / filled);
            pixels[pixel * 4 + 1] = (byte)(green / filled);
            pixels[pixel * 4 + 2] = (byte)(blue / filled);
            pixels[pixel * 4 + 3] = (byte)(255 * filled / (Places * Places));
        }

        return pixels;
    }

    /// <summary>From the upper left corner, 0 to 1; null outside.</summary>
    private static int? ColourAt(double x, double y)
    {
        const double Round = 0.2, Horizon = 0.66;
        // How far the point reaches into a corner's square, 0 along the straight sides. At (0.05,
        // 0.05) both are 0.15, and 0.045 exceeds 0.04, so it lies outside.
        var (overX, overY) = (Math.Max(Math.Abs(x - 0.5) - 0.5 + Round, 0), Math.Max(Math.Abs(y - 0.5) - 0.5 + Round, 0));
        if (overX * overX + overY * overY > Round * Round)
            return null;

        // A stem, an arm and a leg.
        if ((x > 0.27 && x < 0.4 && y > 0.2 && y < 0.8) || IsNear(x, y, 0.36, 0.54, 0.66, 0.2) || IsNear(x, y, 0.46, 0.44, 0.68, 0.8))
            return 0xF4F1EA;

        // Order decides what covers what: the letter, then the water with stripes that narrow
        // downwards, then the sun, and last the sky.
        var fromSun = Math.Sqrt((x - 0.56) * (x - 0.56) + (y - Horizon) * (y - Horizon));
        if (y > Horizon)
            return Math.Abs(x - 0.56) < 0.34 - (y - Horizon) * 0.5 && (y - Horizon) % 0.1 < 0.045 ? 0xD98A3D : 0x123247;
        return fromSun < 0.36 ? 0xFFB454 : Mix(0x1B3A52, 0x8C5A54, y / Horizon);
    }

    /// <summary>
    /// Distance from the endless line through both points, by cross product. The limits on x and y
    /// cut the band off, so the two points must differ but needn't be its ends.
    /// </summary>
    private static bool IsNear(double x, double y, double fromX, double fromY, double toX, double toY)
    {
        const double HalfWidth = 0.066;
        var (alongX, alongY) = (toX - fromX, toY - fromY);
        var length = Math.Sqrt(alongX * alongX + alongY * alongY);
        return y > 0.2 && y < 0.8 && x > 0.38 && Math.Abs((x - fromX) * alongY - (y - fromY) * alongX) / length < HalfWidth;
    }

    /// <summary>
    /// Blends each of three channels by itself. Share must stay within 0 to 1, or a channel would
    /// spill into its neighbours.
    /// </summary>
    private static int Mix(int from, int to, double share)
    {
        var mixed = 0;
        for (var shift = 16; shift >= 0; shift -= 8)
            mixed |= (int)((from >> shift & 255) * (1 - share) + (to >> shift & 255) * share) << shift;
        return mixed;
    }

    private static byte[] WriteIco(SortedDictionary<int, byte[]> pictures)
    {
        var file = new MemoryStream();
        var writer = new BinaryWriter(file);
        writer.Write(0x00010000);
        writer.Write((short)pictures.Count);
        // Pictures follow a head of 6 bytes and 16 for each entry, so with seven the first starts
        // at 118.
        var start = 6 + 16 * pictures.Count;
        foreach (var picture in pictures)
        {
            writer.Write((short)((picture.Key & 255) * 0x101)); // width and height; 256 is 0
            writer.Write((short)0);
            writer.Write(0x00200001); // one plane of 32 bits
            writer.Write(picture.Value.Length);
            writer.Write(start);
            start += picture.Value.Length;
        }

        foreach (var picture in pictures.Values)
            writer.Write(picture);
        return file.ToArray();
    }

    private static byte[] WriteIcns(SortedDictionary<int, byte[]> pictures)
    {
        var parts = new MemoryStream();
        foreach (var (name, size) in new[] { ("ic07", 128), ("ic08", 256), ("ic09", 512) })
            WritePart(parts, name, pictures[size]);
        var file = new MemoryStream();
        WritePart(file, "icns", parts.ToArray());
        return file.ToArray();

        // The length counts its own 8 bytes of name and length. The whole file is such a part too,
        // around the others.
        void WritePart(Stream to, string name, byte[] content)
        {
            to.Write(Encoding.ASCII.GetBytes(name), 0, 4);
            to.Write(BigEndian(content.Length + 8), 0, 4);
            to.Write(content, 0, content.Length);
        }
    }

    private static byte[] WritePng(byte[] pixels, int size)
    {
        var file = new MemoryStream();
        file.Write(new byte[] { 0x89, 0x50, 0x4E, 0x47, 13, 10, 26, 10 }, 0, 8);
        var header = new List<byte>(BigEndian(size));
        header.AddRange(BigEndian(size));
        header.AddRange(new byte[] { 8, 6, 0, 0, 0 });
        WriteChunk(file, "IHDR", header.ToArray());

        var rows = new byte[size * (size * 4 + 1)]; // each begins with the number of its filter
        for (var row = 0; row < size; row++)
            Array.Copy(pixels, row * size * 4, rows, row * (size * 4 + 1) + 1, size * 4);
        // PNG wants a zlib stream, but DeflateStream writes bare deflate data, so the two bytes
        // before it and the Adler-32 sum after it are added here.
        var packed = new MemoryStream();
        packed.Write(new byte[] { 0x78, 0xDA }, 0, 2);
        // Has to be closed before the sum is written, since closing flushes the last block.
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            deflate.Write(rows, 0, rows.Length);
        int a = 1, b = 0;
        foreach (var value in rows)
            b = (b + (a = (a + value) % 65521)) % 65521;
        packed.Write(BigEndian(b << 16 | a), 0, 4);
        WriteChunk(file, "IDAT", packed.ToArray());
        WriteChunk(file, "IEND", new byte[0]);
        return file.ToArray();
    }

    /// <summary>
    /// The CRC-32 covers name and content, while the length counts the content alone, 0 for IEND.
    /// </summary>
    private static void WriteChunk(Stream file, string name, byte[] content)
    {
        var named = new byte[content.Length + 4];
        Encoding.ASCII.GetBytes(name, 0, 4, named, 0);
        content.CopyTo(named, 4);
        var check = uint.MaxValue;
        foreach (var value in named)
        {
            check ^= value;
            for (var bit = 0; bit < 8; bit++)
                check = check >> 1 ^ (check & 1) * 0xEDB88320;
        }

        file.Write(BigEndian(content.Length), 0, 4);
        file.Write(named, 0, named.Length);
        file.Write(BigEndian((int)~check), 0, 4);
    }

    private static byte[] BigEndian(int value) => new[] { (byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value };
}

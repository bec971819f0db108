using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Quillon.Desktop.Interface;

/// <summary>One font file, for Skia to draw from and for HarfBuzz to look glyphs up in.</summary>
internal sealed class FontFace : IDisposable
{
    public const int UnitsPerEm = 2048;

    private static readonly string[] ColorTables = ["CBDT", "COLR", "sbix"];

    private readonly Face _face;

    public FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        IsColored = HasColors(typeface);
        using var blob = typeface.OpenStream(out var number).ToHarfBuzzBlob();
        _face = new Face(blob, number);
        Font = new Font(_face);
        Font.SetScale(UnitsPerEm, UnitsPerEm);
        Font.SetFunctionsOpenType();
    }

    public SKTypeface Typeface { get; }
    public Font Font { get; }

    /// <summary>Its glyphs are pictures, not outlines.</summary>
    public bool IsColored { get; }

    public static bool HasColors(SKTypeface typeface) => ColorTables.Any(table => typeface.GetTableSize(Tag.Parse(table)) > 0);

    public void Dispose()
    {
        Font.Dispose();
        _face.Dispose();
        Typeface.Dispose();
    }
}

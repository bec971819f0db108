using SkiaSharp;

namespace Quillon.Desktop.Interface;

/// <summary>The fonts of this machine, for what players write and our typeface lacks. Nothing is read before that happens.</summary>
internal sealed class SystemFonts : IDisposable
{
    private readonly Dictionary<(int Sign, bool IsPicture), int> _known = [];
    private readonly List<FontFace> _faces = [];

    /// <summary>Those without serifs first, since they suit ours.</summary>
    private (SKTypeface Typeface, bool IsColored)[] All => field ??=
    [
        .. SKFontManager.Default.FontFamilies.OrderByDescending(static name => name.Contains("Sans") && !name.Contains("Mono"))
            .Select(static name => SKFontManager.Default.MatchFamily(name, SKFontStyle.Normal)).OfType<SKTypeface>()
            .Select(static typeface => (typeface, FontFace.HasColors(typeface))),
    ];

    /// <param name="number">As <see cref="Find"/> gave it.</param>
    public FontFace this[int number] => _faces[number - 1];

    /// <summary>The number of a font that has the sign, from 1; 0 when none has it.</summary>
    /// <param name="isPicture">One in colours is preferred.</param>
    public int Find(int sign, bool isPicture)
    {
        if (_known.TryGetValue((sign, isPicture), out var number))
            return number;

        var typeface = All.OrderByDescending(font => font.IsColored == isPicture).FirstOrDefault(font => Has(font.Typeface, sign)).Typeface;
        if (typeface is not null && !_faces.Exists(face => face.Typeface == typeface))
            _faces.Add(new(typeface));
        return _known[(sign, isPicture)] = _faces.FindIndex(face => face.Typeface == typeface) + 1;
    }

    public void Dispose() => _faces.ForEach(static face => face.Dispose());

    private static bool Has(SKTypeface typeface, int sign)
    {
        using var font = new SKFont(typeface);
        return font.ContainsGlyph(sign);
    }
}

using SkiaSharp;

namespace Quillon.Desktop.Interface;

/// <summary>The fonts of this machine, for what players write and our typeface lacks. Nothing is read before that happens.</summary>
internal sealed class SystemFonts : IDisposable
{
    private static readonly string[] OtherCuts = ["Bold", "Italic", "Oblique", "Light", "Thin", "Black", "Condensed"];

    private readonly Dictionary<(int Sign, bool IsPicture), int> _known = [];
    private readonly List<FontFace> _faces = [];
    private List<(SKFont Font, bool IsColored)>? _files; // null until the system had no answer

    /// <param name="number">As <see cref="Find"/> gave it.</param>
    public FontFace this[int number] => _faces[number - 1];

    /// <summary>The number of a font that has the sign, from 1; 0 when none has it.</summary>
    /// <param name="isPicture">One in colours is preferred.</param>
    public int Find(int sign, bool isPicture)
    {
        if (_known.TryGetValue((sign, isPicture), out var number))
            return number;

        var typeface = SKFontManager.Default.MatchCharacter(null, isPicture ? ["und-Zsye"] : [], sign) // the "language" of emoji
            ?? (_files ??= OpenFiles()).Where(file => file.Font.ContainsGlyph(sign)).OrderByDescending(file => file.IsColored == isPicture)
                .FirstOrDefault().Font?.Typeface;
        if (typeface is not null && !_faces.Exists(face => face.Typeface.FamilyName == typeface.FamilyName))
            _faces.Add(new(typeface));
        return _known[(sign, isPicture)] = _faces.FindIndex(face => face.Typeface.FamilyName == typeface?.FamilyName) + 1;
    }

    public void Dispose()
    {
        _files?.ForEach(static file => file.Font.Dispose());
        _faces.ForEach(static face => face.Dispose());
    }

    /// <summary>On Linux, Skia asks nobody. Those without serifs come first, since they suit ours.</summary>
    private static List<(SKFont, bool)> OpenFiles() =>
    [
        .. new[] { Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolder.CommonApplicationData }
            .Select(static folder => Path.Combine(Environment.GetFolderPath(folder), "fonts")).Where(Directory.Exists)
            .SelectMany(static folder => Directory.EnumerateFiles(folder, "*.?t?", new EnumerationOptions { RecurseSubdirectories = true }))
            .Where(static file => Path.GetExtension(file) is ".ttf" or ".otf" or ".ttc" && !OtherCuts.Any(Path.GetFileName(file).Contains))
            .OrderByDescending(static file => file.Contains("Sans") && !file.Contains("Mono")).ThenBy(static file => file, StringComparer.Ordinal)
            .Select(static file => SKTypeface.FromFile(file)).OfType<SKTypeface>()
            .Select(static typeface => (new SKFont(typeface), FontFace.HasColors(typeface))),
    ];
}

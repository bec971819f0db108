using Korvane.Game.Meta.Fraction.Media;

namespace Korvane.Game.UI.Fraction.Media;

public sealed record ModerationViewConfig
{
    public int MaxAdTextLength { get; init; } = 120;
    public Color TooLongTextColor { get; init; } = Color.FromHex("FF6B5E");
    public Color NormalTextColor { get; init; } = Color.FromHex("A7B3BD");

    /// <summary>Stands around words that can't be published. It isn't counted, and goes before the advert does. Empty for none.</summary>
    public string AllocateSymbol { get; init; } = "";

    public IReadOnlyDictionary<EAdStatus, string> StatusesLocalizeKey { get; init; } = new Dictionary<EAdStatus, string>();
    public IReadOnlyDictionary<EAdStatus, Color> StatusesColors { get; init; } = new Dictionary<EAdStatus, Color>();

    /// <summary>In letters, without the marks.</summary>
    public int LengthOf(string text) => Clean(text).Length;

    public string Clean(string text) => AllocateSymbol.Length == 0 ? text : text.Replace(AllocateSymbol, "", StringComparison.Ordinal);
}

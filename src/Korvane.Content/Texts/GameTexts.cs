using Korvane.Content.Delivery;
using Quillon.Localization;

namespace Korvane.Content.Texts;

/// <summary>All that players read. Each feature has a file of its own and one line here.</summary>
public static class GameTexts
{
    public const string Table = "Game";

    public static readonly Locale English = new("en", "English");
    public static readonly Locale Russian = new("ru", "Русский");

    public static IReadOnlyList<GameText> All => field ??=
    [
        .. DeveloperTexts.All,
        .. GalleryTexts.All,
        .. GalleryHallTexts.All,
        .. InterfaceTexts.All,
        .. HudTexts.All,
        .. NoticeTexts.All,
        .. NameTexts.All,
        .. ApiTexts.All,
        .. DisconnectTexts.All,
        .. FeatureContents.All.SelectMany(feature => feature.Texts),
    ];

    public static IReadOnlyDictionary<string, string> In(Locale locale, IReadOnlyList<GameText>? texts = null) =>
        (texts ?? All).ToDictionary(text => text.Key, text => locale == Russian ? text.Russian : text.English);

    /// <summary>At once, for galleries and tests; the game gets its texts as content.</summary>
    public static void AddTo(Quillon.Localization.Texts texts)
    {
        foreach (var locale in (Locale[])[English, Russian])
            texts.Add(locale, new TextTable(Table, In(locale)));
    }
}

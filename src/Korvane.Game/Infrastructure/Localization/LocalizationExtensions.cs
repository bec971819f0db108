using Quillon.Localization;

namespace Korvane.Game.Infrastructure.Localization;

public static class LocalizationExtensions
{
    public static string Localize(this ILocalizationController texts, LocalizedText text, params object[] arguments) =>
        texts.GetLocalizedStringOrDefault(text.Key, text.Fallback, arguments);

    /// <summary>Configurations hold references to texts, and the controller wants their keys.</summary>
    public static string GetLocalizationStringX(this TextReference text) => text.Key;
}

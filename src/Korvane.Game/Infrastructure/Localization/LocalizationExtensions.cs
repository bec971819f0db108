namespace Korvane.Game.Infrastructure.Localization;

public static class LocalizationExtensions
{
    public static string Localize(this ILocalizationController texts, LocalizedText text, params object[] arguments) =>
        texts.GetLocalizedStringOrDefault(text.Key, text.Fallback, arguments);
}

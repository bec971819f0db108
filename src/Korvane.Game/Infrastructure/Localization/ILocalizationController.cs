using System.Globalization;

namespace Korvane.Game.Infrastructure.Localization;

/// <summary>
/// Texts in the player's language. A key without a text gives "Localized not found (key)". What only shows a text takes
/// <see cref="Quillon.Localization.Texts"/>, or gives the key to a label.
/// </summary>
public interface ILocalizationController
{
    event Action? LanguageSwitched;
    bool IsInitialized { get; }
    Task InitializeAsync();
    CultureInfo GetCurrentCultureInfo();
    string[] GetLocalizedParams(Parameter[]? parameters);
    string GetLocalizedString(string key, Parameter[]? parameters);

    /// <summary>The parameters are text keys too, except mentions of players.</summary>
    string GetLocalizedString(string key, string[]? parameters);

    string GetFormattedLocalizedString(string key, params object[] arguments);

    /// <summary>Works before the texts are there.</summary>
    string GetLocalizedStringOrDefault(string key, string defaultText, params object[] arguments);
}

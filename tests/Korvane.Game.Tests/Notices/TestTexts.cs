/*
 * Answers text requests without a dictionary, so that a test can compare keys and arguments
 * instead of translated words. Plain lookups return the key itself and ignore their parameters,
 * and the lookup with a default returns that default.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.Tests.Notices;

/// <summary>Shows what it was asked for: "key(argument, argument)".</summary>
internal sealed class TestTexts : ILocalizationController
{
    /// <summary>
    /// Empty accessors keep no handler, so subscribing has no effect.
    /// </summary>
    public event Action? LanguageSwitched { add { } remove { } }
    public bool IsInitialized => true;
    public Task InitializeAsync() => Task.CompletedTask;
    public CultureInfo GetCurrentCultureInfo() => CultureInfo.InvariantCulture;
    public string[] GetLocalizedParams(Parameter[]? parameters) => [];
    public string GetLocalizedString(string key, Parameter[]? parameters) => key;
    public string GetLocalizedString(string key, string[]? parameters) => key;

    /// <summary>
    /// "pay" with 5 and 7 gives "&lt;pay&gt;(5, 7)"; without arguments it gives just "&lt;pay&gt;".
    /// </summary>
    public string GetFormattedLocalizedString(string key, params object[] arguments) =>
        arguments.Length == 0 ? $"<{key}>" : $"<{key}>({string.Join(", ", arguments)})";

    public string GetLocalizedStringOrDefault(string key, string defaultText, params object[] arguments) => defaultText;
}

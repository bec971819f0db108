using System.Globalization;
using Korvane.Game.Core.Nickname;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Assets;
using Quillon.Localization;
using Quillon.Storage;

namespace Korvane.Game.Infrastructure.Localization;

/// <summary>Loads past the asset provider, since the start-up needs texts before all other content.</summary>
public sealed class LocalizationController(
    AssetReference configReference, AssetSystem assets, Texts texts, Application app, Preferences preferences,
    IOtherSettingsService settings) : ILocalizationController, IDisposable
{
    /// <summary>Texts that come with the program, for the time before all others.</summary>
    public const string StartTable = "Start";

    private const string Language = Constants.PlayerPrefsNames.Language;
    private const string FallbackLanguage = "en";

    private readonly Dictionary<string, TextReference> _localizedStringMap = [];
    private Task? _initialization; // null until asked for, and after a failure
    private LocalizationConfig _config = new();
    private int _currentLocaleId;
    private int _wantedLocaleId = -1; // the current one, or the one whose texts are on their way

    public event Action? LanguageSwitched;

    public bool IsInitialized { get; private set; }

    /// <summary>Whoever asks while another one waits shares the outcome.</summary>
    public Task InitializeAsync()
    {
        if (_initialization is null or { IsFaulted: true })
            _initialization = LoadAsync();
        return _initialization;
    }

    public void Dispose()
    {
        IsInitialized = false;
        settings.LocalizationChanged -= SwitchLanguageByIndex;
    }

    public CultureInfo GetCurrentCultureInfo() => texts.Culture;

    public string[] GetLocalizedParams(Parameter[]? parameters) => Array.ConvertAll(
        parameters ?? [], parameter => parameter.IsLocalized ? GetFormattedLocalizedString(parameter.Value) : parameter.Value);

    public string GetLocalizedString(string key, Parameter[]? parameters) =>
        GetFormattedLocalizedString(key, [.. GetLocalizedParams(parameters)]);

    public string GetLocalizedString(string key, string[]? parameters) => GetFormattedLocalizedString(key, Array.ConvertAll(
        parameters ?? [], object (text) => NicknameUtils.MatchMention(text) ? text : GetFormattedLocalizedString(text)));

    public string GetFormattedLocalizedString(string key, params object[] arguments) =>
        Find(key) is { } text ? FillSafely(text, arguments) : $"Localized not found ({key})";

    public string GetLocalizedStringOrDefault(string key, string defaultText, params object[] arguments) =>
        IsInitialized && Find(key) is { } text ? FillSafely(text, arguments) : Fill(texts.Find(StartTable, key) ?? defaultText, arguments);

    /// <summary>Null when no table has the key.</summary>
    public TextReference? GetLocalizedStringByKey(string? key) =>
        key is not null && _localizedStringMap.TryGetValue(key, out var text) ? text : null;

    public static string GetKeyNameFromLocalizedString(TextReference text) => text.Key;

    public int GetCurrentLocaleID() => _currentLocaleId;

    public void SwitchLanguageByIndex(int index)
    {
        if (index != _wantedLocaleId)
            SwitchThenTellAsync(index).Forget();
    }

    private async Task LoadAsync()
    {
        _config = await assets.Load<LocalizationConfig>(configReference)
            ?? throw new InvalidDataException("The list of languages is of another class");
        foreach (var (code, name) in _config.LocalesDates)
        {
            if (texts.Locales.All(locale => locale.Code != code)) // a first attempt may have failed later on
                texts.Add(new Locale(code, name));
        }

        texts.Source = LoadTableAsync;
        await SwitchLocaleAsync(preferences.Has(Language) ? preferences.GetInt(Language) : FindSystemLanguage());
        _localizedStringMap.Clear();
        foreach (var name in _config.LocalizedStringTable)
        {
            foreach (var key in (await texts.LoadTable(texts.Current!, name)).Keys)
                _localizedStringMap.Add(key, new TextReference(name, key)); // a key that occurs twice is a fault
        }

        IsInitialized = true;
        settings.ChangeLocalization(_currentLocaleId);
        settings.LocalizationChanged += SwitchLanguageByIndex; // after the call, which must not come back here
        LanguageSwitched?.Invoke();
    }

    private async Task SwitchThenTellAsync(int index)
    {
        await SwitchLocaleAsync(index);
        preferences.Save(); // or after a sudden end the game would speak a language that they may not read
        LanguageSwitched?.Invoke();
    }

    /// <summary>The texts come first, so that nobody sees bare keys.</summary>
    private async Task SwitchLocaleAsync(int index)
    {
        if (index < 0 || index >= _config.LocalesDates.Count)
            index = FindSystemLanguage();
        _wantedLocaleId = index;
        var code = _config.LocalesDates[index].Code;
        var locale = texts.Locales.First(locale => locale.Code == code);
        try
        {
            foreach (var table in _config.LocalizedStringTable)
                await texts.LoadTable(locale, table);
        }
        catch when (_wantedLocaleId == index)
        {
            _wantedLocaleId = _currentLocaleId; // so that it can be chosen again
            throw;
        }

        if (_wantedLocaleId != index)
            return; // the player has chosen another one meanwhile

        _currentLocaleId = index;
        preferences.Set(Language, index);
        texts.Select(locale);
    }

    private int FindSystemLanguage()
    {
        var codes = _config.LocalesDates.Select(locale => locale.Code).ToList();
        var index = codes.IndexOf(app.SystemLanguage.TwoLetterISOLanguageName);
        return index >= 0 ? index : codes.IndexOf(FallbackLanguage);
    }

    private async Task<TextTable?> LoadTableAsync(Locale locale, string table, CancellationToken token) =>
        await assets.Load<StringTable>(StringTable.AddressOf(table, locale.Code)) is { } data
            ? new TextTable(table, data.Entries)
            : null;

    private string? Find(string? key) => GetLocalizedStringByKey(key) is { } text ? texts.Find(text) : null;

    /// <summary>Nobody reads "{0}" in a sentence that arrived without its number.</summary>
    private string FillSafely(string text, object[] arguments) =>
        arguments.Length == 0 ? text : texts.TryFill(text, out var filled, arguments) ? filled : "";

    private string Fill(string text, object[] arguments) => arguments.Length == 0 ? text : texts.Fill(text, arguments);
}

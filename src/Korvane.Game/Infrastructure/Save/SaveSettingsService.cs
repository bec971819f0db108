/*
 * Keeps the settings of registered classes in one preferences entry, as a map from class name to
 * text. The map is read at scope start, answers lookups from memory, and is written back whole on
 * a save. A class should ask for its text before it registers, since a save replaces the entry
 * with the item's current settings.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.Game.Infrastructure.Save;

public sealed class SaveSettingsService(Preferences preferences) : ISaveSettingsService, IScopeStart
{
    private const string Settings = "Settings";

    private readonly List<ISavable> _saveItems = [];

    /// <summary>Those of services that never started in this run stay as they were read.</summary>
    private OrderedDictionary<string, string> _savedSettings = [];

    public void OnScopeStart()
    {
        if (!preferences.Has(Settings))
            return;

        try
        {
            _savedSettings = SavedValues.ReadTexts(preferences.GetText(Settings));
        }
        catch (JsonException e)
        {
            // The assignment was not reached, so the map is still empty and lookups answer false.
            Log.Warning("The saved settings are unreadable and start anew", e);
        }
    }

    public void Register(ISavable item)
    {
        if (!_saveItems.Contains(item))
            _saveItems.Add(item);
    }

    public void SaveSettings()
    {
        foreach (var item in _saveItems)
            _savedSettings[item.GetType().Name] = item.GetSettings();
        preferences.Set(Settings, GetAllSavedSettings());
        preferences.Save();
    }

    public bool TryGetSettingsByType(string typeName, [NotNullWhen(true)] out string? settings) =>
        _savedSettings.TryGetValue(typeName, out settings) && !string.IsNullOrWhiteSpace(settings);

    public string GetAllSavedSettings() => Json.Write(_savedSettings);
}

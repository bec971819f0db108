using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Infrastructure.Save;

/// <summary>Ask for your settings first, then register; whoever changes them calls <see cref="SaveSettings"/>.</summary>
public interface ISaveSettingsService
{
    void Register(ISavable item);
    void SaveSettings();

    /// <summary>By the short name of the class. False when nothing was saved.</summary>
    bool TryGetSettingsByType(string typeName, [NotNullWhen(true)] out string? settings);

    string GetAllSavedSettings();
}

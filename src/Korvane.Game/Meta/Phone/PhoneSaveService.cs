using Quillon.Storage;

namespace Korvane.Game.Meta.Phone;

/// <summary>What the phone itself remembers between two runs.</summary>
public sealed class PhoneSaveService(Preferences preferences)
{
    public const string PhoneSettingsDataKey = "PhoneSettingsViewData";
    public const string PhoneStatusDataKey = "PhoneStatusData";

    public void Save(string prefsKey, object value) => preferences.Set(prefsKey, Json.Write(value));

    /// <summary>The default where nothing was saved.</summary>
    public T Load<T>(string prefsKey) where T : struct =>
        preferences.GetText(prefsKey) is { Length: > 0 } text ? Json.Read<T>(text) : default;
}

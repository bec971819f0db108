using System.Text.Json;
using Korvane.Game.Infrastructure.Save;
using Quillon.Storage;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>What the player has set with the sliders of one page. The rest keeps its default.</summary>
internal sealed class SliderValues<TItem>(float max) where TItem : struct, Enum
{
    private Dictionary<TItem, float> _values = [];

    public IEnumerable<TItem> Items => _values.Keys;

    public float? this[TItem item]
    {
        get => _values.TryGetValue(item, out var value) ? value : null;
        set => _values[item] = value!.Value;
    }

    /// <summary>Damaged values count as never set.</summary>
    public void Read(ISaveSettingsService settings, string owner)
    {
        if (!settings.TryGetSettingsByType(owner, out var saved))
            return;

        try
        {
            _values = SavedValues.Read<TItem, float>(saved, static value => value.GetSingle(), (_, value) => value >= 0 && value <= max);
        }
        catch (JsonException e)
        {
            Log.Warning($"The saved values of {owner} are unreadable and start anew", e);
        }
    }

    public string Write() => Json.Write(_values);
}

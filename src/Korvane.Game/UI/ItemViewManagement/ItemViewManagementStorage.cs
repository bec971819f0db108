using System.Text.Json;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Storage;

namespace Korvane.Game.UI.ItemViewManagement;

/// <summary>
/// Keeps the player's own arrangement of the HUD, and which elements there were at that time: one that comes with a later
/// version isn't missing because somebody removed it.
/// </summary>
public sealed class ItemViewManagementStorage(Preferences preferences, GameConfig<ItemViewManagementConfig> config)
{
    private const string Key = "ItemViewManagementData", KnownKey = "ItemViewManagementKnown";
    private static readonly JsonSerializerOptions Form = new() { IncludeFields = true };

    private ItemData[]? _data; // null while everything stands where it was built
    private bool _isLoaded;

    public event Action? Changed;

    private IEnumerable<ItemData> Default => config.Value.Creators.Select(static creator => creator.Default);

    public IReadOnlyList<ItemData> Load()
    {
        if (!_isLoaded)
            (_data, _isLoaded) = (Read(), true);
        return _data is null ? [.. Default] : [.. _data, .. Default.Where(IsNew)];
    }

    public void Save(IEnumerable<ItemData> items)
    {
        (_data, _isLoaded) = ([.. items], true);
        preferences.Set(Key, JsonSerializer.Serialize(new ItemViewManagementData(_data), Form));
        preferences.Set(KnownKey, string.Join(',', Default.Select(static item => item.Id)));
        preferences.Save();
        Changed?.Invoke();
    }

    public void Reset()
    {
        Save(Default); // moves what is seen just now
        preferences.Remove(Key);
        preferences.Remove(KnownKey);
        preferences.Save();
    }

    /// <summary>False while it stands where it was built.</summary>
    public bool TryGetDataForItem(string id, out IReadOnlyList<ItemData> entries)
    {
        entries = [.. Load().Where(entry => entry.Id == id)];
        return _data is not null;
    }

    /// <summary>Null for an element that nobody can move.</summary>
    public ItemData? GetUsual(string id) => Default.FirstOrDefault(item => item.Id == id);

    private bool IsNew(ItemData item) => !preferences.GetText(KnownKey).Split(',').Contains(item.Id) && _data!.All(known => known.Id != item.Id);

    private ItemData[]? Read()
    {
        var text = preferences.GetText(Key);
        if (text.Length == 0)
            return null;

        try
        {
            return Mend(JsonSerializer.Deserialize<ItemViewManagementData>(text, Form)?.ItemsData ?? []);
        }
        catch (JsonException e)
        {
            Log.Warning("The arrangement of the HUD can't be read, so everything stands in its usual place", e);
            return null;
        }
    }

    /// <summary>An element whose entries can't be used stands in its usual place, and the others where the player wants them.</summary>
    private ItemData[]? Mend(ItemData[] items)
    {
        var whole = items.Where(item =>
            item is { Id: not null, AnchorMin: not null, AnchorMax: not null, AnchoredPosition: not null, Size: { X: > 0, Y: > 0 } }
            && HasShape(item)).ToLookup(static item => item.Id);
        var broken = Default.Where(usual => !whole.Contains(usual.Id) && items.Any(item => item?.Id == usual.Id));
        return whole.Count == 0 ? null : [.. whole.SelectMany(static entries => entries), .. broken];
    }

    /// <summary>Players change sizes, never proportions. Others belong to an earlier version, whose places are no use any more.</summary>
    private bool HasShape(ItemData item) =>
        GetUsual(item.Id) is not { Size: var usual } || MathF.Abs(item.Size.X / item.Size.Y * usual.Y / usual.X - 1) < 0.05f;
}

using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Game.UI;

/// <summary>Loads the icons that one screen shows, each once, and gives all of them back together.</summary>
public sealed class ItemIconsLoader(IAssetProvider assets)
{
    private readonly Dictionary<AssetReference, Task<AssetHandle<Picture>>> _handles = [];
    private readonly HashSet<AssetReference> _missingIcons = [];

    /// <summary>Clothes have an icon for each colour; hair hasn't.</summary>
    public static AssetReference GetIconReference(InventoryItemConfig item, uint materialIndex = 0)
    {
        if (item is ClothesInventoryItemConfig { ClothesType: not EGeometry.Hair, MaterialIconsReference: { Count: > 0 } icons })
        {
            var icon = icons[materialIndex < icons.Count ? (int)materialIndex : 0];
            if (icon.IsValid)
                return icon;
        }

        return item.SpriteRef;
    }

    /// <summary>Null for an item without an icon.</summary>
    public async Task<Picture?> LoadIconAsync(InventoryItemConfig item, uint materialIndex = 0)
    {
        var reference = GetIconReference(item, materialIndex);
        if (!reference.IsValid || _missingIcons.Contains(reference))
            return null;

        if (!_handles.TryGetValue(reference, out var load))
            _handles[reference] = load = assets.LoadWithHandle<Picture>(reference);
        try
        {
            return await await load;
        }
        catch (InvalidAssetKeyException)
        {
            _missingIcons.Add(reference);
            Release(reference);
            return null;
        }
        catch
        {
            Release(reference); // so that the next try loads anew
            throw;
        }
    }

    /// <summary>All at once; null in the places of items without an icon.</summary>
    public Task<Picture?[]> LoadIconsAsync(IEnumerable<InventoryItemConfig> items) =>
        Task.WhenAll(items.Select(item => LoadIconAsync(item)));

    public void ReleaseAll()
    {
        foreach (var reference in _handles.Keys.ToArray())
            Release(reference);
    }

    private void Release(AssetReference reference)
    {
        if (_handles.Remove(reference, out var load) && !load.IsFaulted)
            ReleaseAsync(load).Forget();
    }

    private async Task ReleaseAsync(Task<AssetHandle<Picture>> load) => assets.ReleaseHandle(await load);
}

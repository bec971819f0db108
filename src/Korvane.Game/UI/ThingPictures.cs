using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Game.UI;

/// <summary>Pictures of things and vehicles for lists of both. One that can't be loaded is missing, and the list is shown all the same.</summary>
public static class ThingPictures
{
    /// <param name="owner">Holds the picture until it is released.</param>
    public static Task<Picture?> FindPictureAsync(this AssetCacheService assets, object owner, InventoryItemConfig item, uint materialIndex) =>
        FindAsync<Picture>(assets, owner, ItemIconsLoader.GetIconReference(item, materialIndex));

    /// <inheritdoc cref="FindPictureAsync(AssetCacheService, object, InventoryItemConfig, uint)"/>
    public static async Task<Picture?> FindPictureAsync(this AssetCacheService assets, object owner, CarConfig vehicle) =>
        (await FindAsync<VehicleIconConfig>(assets, owner, vehicle.IconConfigRef))?.AsSold;

    /// <inheritdoc cref="FindPictureAsync(AssetCacheService, object, InventoryItemConfig, uint)"/>
    public static Task<Picture?> FindPictureAsync(this AssetCacheService assets, object owner, AssetReference picture) => FindAsync<Picture>(assets, owner, picture);

    private static async Task<T?> FindAsync<T>(AssetCacheService assets, object owner, AssetReference reference) where T : class
    {
        try
        {
            return await assets.AcquireAsync<T>(owner, reference);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Warning($"No picture {reference}", e);
            return null;
        }
    }
}

using System.Globalization;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Service;

/// <summary>What a list has to know of a vehicle to show it.</summary>
public readonly record struct VehicleIdData(uint Id, uint ModelId, string? ColorId)
{
    public static VehicleIdData[] CreateFromSyncData(SyncList<VehicleSyncData> vehicles) =>
        [.. vehicles.Select(static vehicle => new VehicleIdData(vehicle.Id, vehicle.ModelId, vehicle.ColorId))];
}

/// <summary>Makes lists of vehicles with their pictures. A newer list takes the place of one that still loads.</summary>
public sealed class VehicleViewItemDataFactory(IVehicleConfigService configs, AssetCacheService assets) : IDisposable
{
    private object? _load; // owns the pictures of the newest list; null for none

    public void LoadAndCreateVehiclesViewData(VehicleIdData[] vehicles, Action<VehicleViewItemData[]>? callback)
    {
        var (before, load) = (_load, new object());
        _load = load;
        LoadAsync().Forget();

        async Task LoadAsync()
        {
            var made = await Task.WhenAll(vehicles.Select(vehicle => CreateAsync(vehicle, load)));
            assets.Release(before); // not earlier, since both may show the same models
            if (_load == load)
                callback?.Invoke(made);
            else
                assets.Release(load);
        }
    }

    public void StopAndRelease()
    {
        assets.Release(_load);
        _load = null;
    }

    public void Dispose() => StopAndRelease();

    /// <summary>One that can't be shown stands there without a picture, so that the others are still seen.</summary>
    private async Task<VehicleViewItemData> CreateAsync(VehicleIdData vehicle, object owner)
    {
        var color = int.TryParse(vehicle.ColorId, NumberStyles.Integer, CultureInfo.InvariantCulture, out var packed) ? packed.IntToColor() : Color.White;
        if (!configs.TryGetModelConfig(vehicle.ModelId, out var config))
            return new(vehicle.Id, "", null, color);

        try
        {
            return new(vehicle.Id, config.Name, (await assets.AcquireAsync<VehicleIconConfig>(owner, config.IconConfigRef))?.IconData, color);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Warning($"No picture of {config.Name}", e);
            return new(vehicle.Id, config.Name, null, color);
        }
    }
}

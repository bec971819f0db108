using System.Globalization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Meta.Gifts;

/// <summary>A gift, ready to be shown.</summary>
/// <param name="IsWrongGenderClothes">The character can't wear it.</param>
public sealed record PreparedGiftData(uint Id, string Text, Picture? Icon, bool IsWrongGenderClothes);

public sealed record GiftsServiceConfig
{
    public MaterialIconKind MoneyIcon { get; init; } = MaterialIconKind.CashMultiple;

    /// <summary>For a vehicle without a picture of its own.</summary>
    public MaterialIconKind VehicleIcon { get; init; } = MaterialIconKind.Car;
}

/// <summary>What waits for the character. The server keeps it and hands it over; this asks, and makes it ready to be seen.</summary>
public sealed class GiftsService(
    Own<IPlayer> own, Own<INetworkGiftsProvider> waiting, ILoaderViewService loader, IVehicleConfigService vehicles,
    IInventoryItemsConfigService items, ILocalizationController texts, AssetCacheService assets, GameConfig<GiftsServiceConfig> config,
    FrameTasks tasks, Host host)
    : IScopeStart, IDisposable
{
    private Action<PreparedGiftData[]>? _onGiftsLoaded; // hears of all later lists too
    private object? _list; // owns the pictures of the newest list; null for none
    private uint _countBeforeUse; // 0 when none is being taken

    /// <summary>Those that wait.</summary>
    public uint GiftsCount => waiting.Value?.GiftsCount ?? 0;

    public void OnScopeStart() => waiting.Follow(line => line.GiftsReceived += OnGiftsReceived, line => line.GiftsReceived -= OnGiftsReceived);

    public void Dispose()
    {
        assets.Release(_list);
    }

    public void LoadGifts(Action<PreparedGiftData[]> onGiftsLoaded)
    {
        loader.Show();
        _onGiftsLoaded = onGiftsLoaded;
        waiting.Value?.RequestGifts();
    }

    /// <summary>Answers with those that are left.</summary>
    public void UseGift(uint giftId, Action<PreparedGiftData[]> onGiftsLoaded)
    {
        loader.Show();
        (_onGiftsLoaded, _countBeforeUse) = (onGiftsLoaded, GiftsCount);
        waiting.Value?.UseGift(giftId);
    }

    private void OnGiftsReceived(GiftData[]? gifts)
    {
        if (gifts?.Length < _countBeforeUse)
            host.Audio?.PlayInstanceOnce("event:/Jingle/Reward");
        _countBeforeUse = 0;
        tasks.Detach(ShowAsync(gifts ?? []));
    }

    /// <summary>A newer list takes the place of one whose pictures still load.</summary>
    private async Task ShowAsync(GiftData[] gifts)
    {
        var (before, list) = (_list, new object());
        _list = list;
        try
        {
            var prepared = await Task.WhenAll(gifts.Select(gift => PrepareAsync(gift, list)));
            if (_list == list)
                _onGiftsLoaded?.Invoke([.. prepared.OfType<PreparedGiftData>()]);
            else
                assets.Release(list);
        }
        finally
        {
            assets.Release(before); // not earlier, since both may show the same things
            loader.Hide();
        }
    }

    /// <summary>Null for what this game doesn't know.</summary>
    private async Task<PreparedGiftData?> PrepareAsync(GiftData gift, object owner)
    {
        if (gift.Type == EGiftType.Money)
            return new(gift.Id, MoneyFormatter.TryParse(gift.Value, out var amount) ? MoneyFormatter.Format(amount) : gift.Value ?? "", Icons.Get(config.Value.MoneyIcon), false);
        if (!uint.TryParse(gift.Value, NumberStyles.None, CultureInfo.InvariantCulture, out var id))
            return null;

        switch (gift.Type)
        {
            case EGiftType.InventoryItem when items.GetInventoryItemConfig(id) is { } item:
                var metadata = GiftItemMetadata.Parse(gift.Metadata);
                var name = texts.GetFormattedLocalizedString(item.LocalizedKeyName);
                return new(gift.Id, metadata.Count > 1 ? $"{name} x{metadata.Count}" : name,
                    await assets.FindPictureAsync(owner, item, metadata.MaterialIndex), item.IsWrongGenderClothes(own.Value!.SyncDataFromServer.Gender));
            case EGiftType.Vehicle when vehicles.TryGetModelConfig(id, out var vehicle):
                return new(gift.Id, texts.GetFormattedLocalizedString(vehicle.Name), await assets.FindPictureAsync(owner, vehicle) ?? Icons.Get(config.Value.VehicleIcon), false);
            default:
                return null;
        }
    }
}

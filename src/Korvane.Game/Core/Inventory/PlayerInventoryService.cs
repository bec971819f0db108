/*
 * Carries out the local player's inventory actions. Moves are tried on the local PlayerInventory
 * first and sent over the network only if that works, so their effect shows without waiting;
 * sorting, using and opening only send a request. Data that comes back replaces the whole
 * inventory object through Take, and the refresh events tell listeners to read it anew. Initialize
 * must run first: it registers the drop handler and the key and waits for the spawn, after which
 * Follow fetches the network providers and asks for the first data.
 */
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.Game.Core.Inventory;

/// <inheritdoc cref="IPlayerInventoryService"/>
public sealed class PlayerInventoryService(
    IInventoryItemsConfigService items, INotificationService notices, TriggerInteractionService triggers, AccountPersistentService account,
    GameConfig<InventoryServiceConfig> config, ILocalPlayerProvider players, ScreenKeys keys, IAudioService audio)
    : IPlayerInventoryService, IGameScopeInitializable, IDisposable
{
    private readonly InventorySounds _sounds = new(audio);
    private IPlayer? _player; // these three are null until the player has spawned
    private INetworkPlayerInventoryProvider? _network;
    private INetworkUsableItemProvider? _uses;

    public event Action? Opened;
    public event Action? InventoryRefreshed;
    public event Action? WeaponsRefreshed;
    public event Action? ClothesRefreshed;

    /// <summary>
    /// Replaced by a new object with each refresh, so read it anew instead of keeping a reference.
    /// </summary>
    public IPlayerInventory? PlayerInventory { get; private set; }
    public bool IsInventoryReady => PlayerInventory is not null;

    public void Initialize()
    {
        triggers.AddInteractionHandler<NetworkInventoryDropItem>(EInteractionController.Player, TryCollectDrop);
        keys.Opens("Shared/Inventory", OpenInventory);
        players.GetPlayerOnSpawned(Follow);
    }

    public void Dispose() => triggers.RemoveInteractionHandler<NetworkInventoryDropItem>(EInteractionController.Player, TryCollectDrop);

    public void SwapCells(int indexFrom, int indexTo)
    {
        // The swap's outcome is not looked at, so both indices are checked before it and before
        // the request.
        if (PlayerInventory is not { } bag || !bag.IsValidIndex(indexFrom) || !bag.IsValidIndex(indexTo))
            return;

        bag.SwapCells(indexFrom, indexTo);
        _network?.RequestSwapCells(indexFrom, indexTo);
    }

    /// <summary>
    /// Nothing is sorted locally; the new order can only arrive with later data from the network.
    /// </summary>
    public void SortInventory(EInventorySortType sortType) => _network?.RequestSort(sortType);

    public void Merge(int indexFrom, int indexTo)
    {
        // Without an inventory the call yields null, which is not Success, so nothing is sent.
        // Several other actions lean on the same comparison.
        if (PlayerInventory?.TryMergeCells(indexFrom, indexTo) == Success)
            _network?.RequestMerge(indexFrom, indexTo);
    }

    public void Drop(int index, uint count)
    {
        if (IsInventoryAvailable() && PlayerInventory?.TryRemoveItem(index, count, out _) == Success)
            _network?.RequestDrop(index, count);
    }

    public void Split(int index, uint count)
    {
        if (!IsInventoryAvailable())
            return;

        var result = PlayerInventory?.TrySplitCell(index, count);
        if (result == Success)
            _network?.RequestSplit(index, count);
        else if (result == NoSpace)
            Notify(config.Value.NoSpaceNotification);
    }

    public void UnequipCloth(int indexTo, EGeometry clothesType)
    {
        if (TakeOff(PlayerInventory?.TryUnequipClothesItem(indexTo, clothesType)))
            _network?.RequestUnequipClothes(indexTo, clothesType);
    }

    public void UnequipCloth(EGeometry clothesType)
    {
        if (TakeOff(PlayerInventory?.TryUnequipClothesItem(clothesType)))
            _network?.RequestUnequipClothes(clothesType);
    }

    public void EquipClothes(int indexFrom, EGeometry clothesType)
    {
        if (PlayerInventory is not { } bag || _player is null || !bag.TryGetItemId(indexFrom, out var id))
            return;

        // Refused before the bag is touched. Only the first required feature chooses the notice,
        // and a feature without one is refused silently.
        if (items.GetInventoryItemConfig(id) is ArmorClothesInventoryItemConfig vest && !ArmorAccessUtils.HasAccess(_player, vest))
        {
            if (config.Value.ArmorRestrictionNotifications.TryGetValue(vest.RequiredFractionFeatures[0], out var notice))
                Notify(notice);
            return;
        }

        var gender = _player.SyncDataFromServer.Gender;
        var result = bag.TryEquipClothesItem(indexFrom, clothesType, gender);
        // AdditionalWrongOperation means the wrong gender for clothes, which a swap would not
        // cure. After another failure of the plain equip, the item is exchanged with what is worn,
        // and that result decides the rest.
        if (result is not (Success or AdditionalWrongOperation))
            result = bag.TrySwapClothes(indexFrom, clothesType, gender);
        if (result == AdditionalWrongOperation)
            Notify(config.Value.WrongGenderClothesNotification);
        if (result != Success)
            return;

        _sounds.PlayEquip();
        _network?.RequestEquipClothes(indexFrom, clothesType);
    }

    public void SwapInventoryAndWeapons(int indexFromInventory, int indexToWeapons)
    {
        var result = PlayerInventory?.TrySwapInventoryAndWeapon(indexFromInventory, indexToWeapons);
        // WrongOperation means the cell holds something that is no weapon; a type already carried
        // in another slot comes as AdditionalWrongOperation and is left to TakeWeapon.
        if (result == WrongOperation)
            Notify(config.Value.OnlyWeaponsNotification);
        if (TakeWeapon(result))
            _network?.RequestSwapInventoryAndWeapons(indexFromInventory, indexToWeapons);
    }

    public void SwapWeapons(int indexFromWeapons, int indexToWeapons)
    {
        if (PlayerInventory?.TrySwapWeapons(indexFromWeapons, indexToWeapons) == Success)
            _network?.RequestSwapWeapons(indexFromWeapons, indexToWeapons);
    }

    public void EquipWeapon(int indexFromInventory)
    {
        // Only the bag index is sent, not the slot that TryEquipWeapon picked.
        if (TakeWeapon(PlayerInventory?.TryEquipWeapon(indexFromInventory)))
            _network?.RequestEquipWeapon(indexFromInventory);
    }

    public void UnequipWeapon(int indexFromWeapons)
    {
        if (TakeOff(PlayerInventory?.TryUnequipWeapon(indexFromWeapons)))
            _network?.RequestUnequipWeapon(indexFromWeapons);
    }

    public void TryCollectDrop(ITriggerMarker triggerMarker)
    {
        // The marker's type is tested first, so that other triggers don't raise the notice about
        // an unavailable inventory.
        if (triggerMarker is not NetworkInventoryDropItem drop || !IsInventoryAvailable() || PlayerInventory is not { } bag)
            return;

        // A part may be taken: if 4 of 10 fit, 4 are added, and a limit of 0 counts as no space.
        // The explanation is then worked out for a single item, not for the whole drop.
        var fits = bag.CalculateAddLimit(drop.Data);
        var result = fits.Count == 0 ? NoSpace : bag.TryAddItem(fits);
        if (result == NoSpace)
            notices.AddNotification(config.Value.ExplainNoSpace(bag, drop.Data with { Count = 1 }));
        else if (result == PersonalItem)
            Notify(config.Value.PersonalItemNotification);
        if (result != Success)
            return;

        _sounds.PlayPickUp();
        _network?.RequestCollectDrop(drop.NetId);
    }

    public void UseItem(int index)
    {
        // The lookup serves only the sound, which is told of the item before the request goes out.
        // The request is sent even when nothing is found locally.
        if (PlayerInventory is { } bag && bag.TryGetItemId(index, out var id) && items.GetInventoryItemConfig(id) is { } item)
            _sounds.Expect(item, bag);
        _uses?.RequestUseItem(index, EUsableItemInventoryCategory.Inventory, targetNetId: 0);
    }

    public void OpenInventory()
    {
        if (!IsInventoryAvailable())
            return;

        // The screen opens at once with the data at hand and is redrawn when newer data arrives.
        _network?.RequestInventoryRefresh();
        Opened?.Invoke();
    }

    private void Follow(IPlayer player)
    {
        _player = player;
        _uses = player.NetworkProviders.Get<INetworkUsableItemProvider>();
        _network = player.NetworkProviders.Get<INetworkPlayerInventoryProvider>();
        if (_network is null)
            return;

        // Subscribed before the request at the end, so that its answer can't be missed.
        _network.Refreshed += (data, equipment) =>
        {
            Take(data, equipment);
            InventoryRefreshed?.Invoke();
            WeaponsRefreshed?.Invoke();
            ClothesRefreshed?.Invoke();
        };
        // The event is read inside the lambda, at each arrival, so listeners added after the spawn
        // are called too.
        _network.InventoryRefreshed += data => TakePart(bag => Take(data, bag.EquipData), InventoryRefreshed);
        _network.ClothesRefreshed += clothes => TakePart(bag => Take(bag.Data, bag.EquipData with { ClothesData = clothes }), ClothesRefreshed);
        _network.WeaponsRefreshed += weapons => TakePart(bag => Take(bag.Data, bag.EquipData with { WeaponsData = weapons }), WeaponsRefreshed);
        _network.RequestInventoryRefresh();
    }

    /// <summary>A part can't be shown without the rest.</summary>
    private void TakePart(Action<IPlayerInventory> take, Action? refreshed)
    {
        // Before the first full set there is nothing to combine a part with; the part is dropped
        // and everything is asked for instead.
        if (PlayerInventory is not { } bag)
        {
            _network?.RequestRefresh();
            return;
        }

        take(bag);
        refreshed?.Invoke();
    }

    private void Take(InventoryData data, PlayerEquipInventoryData equipment)
    {
        var before = PlayerInventory;
        // The handler moves from the old object to the new one, so changes to an abandoned bag no
        // longer redraw anything.
        before?.Changed -= OnChanged;
        PlayerInventory = new PlayerInventory(data, equipment, items, account.PlayerId);
        PlayerInventory.Changed += OnChanged;
        _sounds.Compare(before, PlayerInventory);
    }

    private void OnChanged()
    {
        _sounds.Forget();
        InventoryRefreshed?.Invoke();
    }

    /// <summary>
    /// Also notifies the player when the answer is no, as it is before the spawn, so ask once per
    /// action.
    /// </summary>
    private bool IsInventoryAvailable()
    {
        if (_player?.Possibility.HasPossibility(EPossibility.UseInventory) == true)
            return true;

        Notify(config.Value.InventoryNotAvailable);
        return false;
    }

    /// <summary>
    /// Shared end of equipping and unequipping: a null result, from having no inventory, gives
    /// false without sound or notice.
    /// </summary>
    private bool TakeOff(EInventoryChangeResult? result)
    {
        if (result == NoSpace)
            Notify(config.Value.NoSpaceNotification);
        if (result == Success)
            _sounds.PlayEquip();
        return result == Success;
    }

    private bool TakeWeapon(EInventoryChangeResult? result)
    {
        if (result == AdditionalWrongOperation)
            Notify(config.Value.WrongWeaponTypeNotification);
        return TakeOff(result);
    }

    private void Notify(NotificationConfig notice) => notices.AddNotification(notice);
}

using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Scopes;

namespace Korvane.Game.Meta.RealEstate;

/// <summary>Homes: what stands at their doors, the rooms behind them, and the mark of the own one on the map.</summary>
public sealed class RealEstateService(
    ILocalPlayerProvider players, TriggerInteractionService interactions, InteriorService interiors, RoomEntrance entrance, MapSystem map,
    ILoaderViewService loader) : IInteriorHandler, IScopeStart, IDisposable
{
    private INetworkRealEstateProvider? _network; // null before the spawn
    private IMapTarget? _ownedMarker; // null for who owns nothing
    private bool _isEntered;

    public event Action? OutsideInfoOpened;
    public event Action? OwnerInfoOpened;

    /// <summary>The last that a server has told; the id is 0 for none.</summary>
    public RealEstatePreparedData OutsideInfo { get; private set; }

    /// <inheritdoc cref="OutsideInfo"/>
    public RealEstateOwnerPreparedData OwnerInfo { get; private set; }

    /// <summary>The player is in a house, and its rooms stand.</summary>
    public bool IsInside => _isEntered && interiors.IsInteriorLoaded;

    public bool KeepLoadedOnExit => false;

    public void OnScopeStart()
    {
        interiors.RegisterHandler(EDimensionType.RealEstate, this);
        players.GetPlayerOnSpawned(Follow);
    }

    public void Dispose()
    {
        _network?.OutsideInfoOpened -= ShowOutside;
        _network?.OwnerInfoOpened -= ShowOwner;
        _network?.OwnedRealEstateIdChanged -= MarkOwned;
        interactions.RemoveInteractionHandler<RealEstateTriggerMarker>(EInteractionController.Player, Use);
    }

    public void ShowInsideInfo() => _network?.OwnerInfoRequest();

    public void Buy()
    {
        if (OutsideInfo.Id == 0)
            return;

        loader.Show();
        _network?.BuyHouseRequest(OutsideInfo.Id, loader.Hide);
    }

    public void Look()
    {
        if (OutsideInfo is { Id: not 0, ClassId: not 0 })
            _network?.LookHouseRequest(OutsideInfo.Id);
    }

    public void Enter()
    {
        if (OutsideInfo is { Id: not 0, ClassId: not 0 })
            _network?.EnterHouseRequest(OutsideInfo.Id);
    }

    public void Sell()
    {
        loader.Show();
        _network?.SellHouseRequest(() =>
        {
            Forget();
            loader.Hide();
        });
    }

    public void ChangeDoor(bool isOpen) => _network?.DoorChangeRequest(isOpen);

    public void ChangeStore(bool isOpen) => _network?.InventoryChangeRequest(isOpen);

    public void InteriorEnter(InteriorData data)
    {
        if (!_isEntered) // from one home into the next, the markers are heard already
            interactions.AddInteractionHandler<RealEstateTriggerMarker>(EInteractionController.Player, Use);
        _isEntered = true;
        EnterAsync(data).Forget();
    }

    public void InteriorExit()
    {
        interactions.RemoveInteractionHandler<RealEstateTriggerMarker>(EInteractionController.Player, Use);
        _isEntered = false;
        Forget();
    }

    private async Task EnterAsync(InteriorData data)
    {
        var home = await entrance.EnterAsync<RealEstateInterior>(data, static home => home.EnterPoint);
        home.InventoryMarker.SetActive(!data.IsPreview);
    }

    private void Forget() => (OutsideInfo, OwnerInfo) = (default, default);

    private void Follow(IPlayer player)
    {
        _network = player.NetworkProviders.Get<INetworkRealEstateProvider>();
        _network?.OutsideInfoOpened += ShowOutside;
        _network?.OwnerInfoOpened += ShowOwner;
        _network?.OwnedRealEstateIdChanged += MarkOwned;
        MarkOwned();
    }

    private void ShowOutside(RealEstatePreparedData data)
    {
        OutsideInfo = data;
        OutsideInfoOpened?.Invoke();
    }

    private void ShowOwner(RealEstateOwnerPreparedData data)
    {
        OwnerInfo = data;
        OwnerInfoOpened?.Invoke();
    }

    private void MarkOwned()
    {
        if (_ownedMarker is not null)
            map.RemoveMarker(_ownedMarker);
        _ownedMarker = _network?.OwnedRealEstate is { Id: not 0 } owned ? map.AddMarker<OwnedRealEstateTargetConfig>(owned.Position) : null;
    }

    private void Use(ITriggerMarker marker)
    {
        if (((RealEstateTriggerMarker)marker).MarkerType == ERealEstateTriggerMarkerType.Inventory)
            _network?.OpenInventoryRequest();
        else
            _network?.ExitInteriorRequest();
    }
}

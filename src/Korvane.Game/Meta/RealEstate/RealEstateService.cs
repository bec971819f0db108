/*
 * Carries house business between the player's network line, the screens and the interiors. Events
 * of the line fill OutsideInfo or OwnerInfo and then raise the event that opens a screen; what the
 * player decides there goes back over the same line. As the handler for real estate interiors, it
 * hears the markers of a home from InteriorEnter until InteriorExit and has the rooms set up
 * through RoomEntrance. OnScopeStart makes these ties, so nothing arrives before it has run.
 */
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
    Own<INetworkRealEstateProvider> homes, TriggerInteractionService interactions, InteriorService interiors, RoomEntrance entrance, MapSystem map,
    ILoaderViewService loader) : IInteriorHandler, IScopeStart, IDisposable
{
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
        homes.Follow(line => line.OutsideInfoOpened += ShowOutside, line => line.OutsideInfoOpened -= ShowOutside);
        homes.Follow(line => line.OwnerInfoOpened += ShowOwner, line => line.OwnerInfoOpened -= ShowOwner);
        homes.Follow(line => line.OwnedRealEstateIdChanged += MarkOwned, line => line.OwnedRealEstateIdChanged -= MarkOwned);
        homes.Follow(_ => MarkOwned());
    }

    public void Dispose()
    {
        // For a scope that ends while the player is still in a home, when InteriorExit hasn't
        // taken the handler off.
        interactions.RemoveInteractionHandler<RealEstateTriggerMarker>(EInteractionController.Player, Use);
    }

    public void ShowInsideInfo() => homes.Value?.OwnerInfoRequest();

    public void Buy()
    {
        // Id 0 means that no house is known, so nothing is asked and the loader stays down.
        if (OutsideInfo.Id == 0)
            return;

        loader.Show();
        // The line is handed loader.Hide, so taking the loader down is left to its answer.
        homes.Value?.BuyHouseRequest(OutsideInfo.Id, loader.Hide);
    }

    public void Look()
    {
        // Looking, like entering, needs a class id as well, whereas buying asks for the house id
        // alone.
        if (OutsideInfo is { Id: not 0, ClassId: not 0 })
            homes.Value?.LookHouseRequest(OutsideInfo.Id);
    }

    public void Enter()
    {
        if (OutsideInfo is { Id: not 0, ClassId: not 0 })
            homes.Value?.EnterHouseRequest(OutsideInfo.Id);
    }

    public void Sell()
    {
        loader.Show();
        // Both infos are cleared in the answer and not at once, so they can still be read while
        // the sale is under way.
        homes.Value?.SellHouseRequest(() =>
        {
            Forget();
            loader.Hide();
        });
    }

    public void ChangeDoor(bool isOpen) => homes.Value?.DoorChangeRequest(isOpen);

    public void ChangeStore(bool isOpen) => homes.Value?.InventoryChangeRequest(isOpen);

    public void InteriorEnter(InteriorData data)
    {
        if (!_isEntered) // from one home into the next, the markers are heard already
            interactions.AddInteractionHandler<RealEstateTriggerMarker>(EInteractionController.Player, Use);
        _isEntered = true;
        // Not awaited, so this can return before the rooms stand. That is why IsInside asks for a
        // loaded interior besides _isEntered.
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
        // Set both ways on each entry, so the store marker shows again after a mere look.
        home.InventoryMarker.SetActive(!data.IsPreview);
    }

    /// <summary>
    /// The defaults have id 0, so Buy, Look and Enter do nothing until a server tells of a house
    /// again.
    /// </summary>
    private void Forget() => (OutsideInfo, OwnerInfo) = (default, default);

    private void ShowOutside(RealEstatePreparedData data)
    {
        // Stored before the event, because the presenter reads OutsideInfo when its screen opens.
        // ShowOwner keeps the same order.
        OutsideInfo = data;
        OutsideInfoOpened?.Invoke();
    }

    private void ShowOwner(RealEstateOwnerPreparedData data)
    {
        OwnerInfo = data;
        OwnerInfoOpened?.Invoke();
    }

    /// <summary>
    /// Takes the old mark off before it sets a new one, so that no more than one stands. Without a
    /// line, or with an owned id of 0, none is left and the field is null.
    /// </summary>
    private void MarkOwned()
    {
        if (_ownedMarker is not null)
            map.RemoveMarker(_ownedMarker);
        _ownedMarker = homes.Value?.OwnedRealEstate is { Id: not 0 } owned ? map.AddMarker<OwnedRealEstateTargetConfig>(owned.Position) : null;
    }

    private void Use(ITriggerMarker marker)
    {
        // Whatever isn't Inventory counts as leaving, so a new marker type would send the player
        // out unless it gets a branch here. The cast holds because Use is registered for this
        // marker class alone.
        if (((RealEstateTriggerMarker)marker).MarkerType == ERealEstateTriggerMarkerType.Inventory)
            homes.Value?.OpenInventoryRequest();
        else
            homes.Value?.ExitInteriorRequest();
    }
}

/*
 * Loads the carried item, places it on the player's body and plays the pick, hold and drop that go
 * with it. PlayPickAnimation waits in PickAsync until the player can bend, then loads and plays;
 * Follow and ShowItem answer to changes in the synced player data. Loading and waiting are
 * asynchronous, so _loads and _picks count up with new requests and cancels, and an older one that
 * finds its number changed gives up.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.RequestInject;
using CarryAction = Korvane.Game.Core.Player.Actions.CarryState;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Puts the load into a player's arms and takes it out again: the local player leads, the others follow.</summary>
public sealed class VisualCarryJobSystem : IDisposable
{
    private const double PatienceSeconds = 1.5;

    private readonly IPlayer _player;
    private readonly INetworkCarryJobsProvider _provider;
    private readonly CarryState _body;
    private CarryItemsFactory? _items; // injected for the first load
    private IPortable? _item;
    private int _loads, _picks; // what arrives late is no longer wanted

    public VisualCarryJobSystem(IPlayer player, INetworkCarryJobsProvider provider)
    {
        (_player, _provider, _body) = (player, provider, player.Animation.GetState<CarryState>());
        _body.ItemReleased += RemoveItem;
        player.SyncClientData.CarryStateChanged += Follow;
        player.SyncClientData.ItemStateChanged += ShowItem;
        // A load that was already held when this object was made has its change in the past, so
        // Follow is called by hand.
        if (player.SyncClientData.CarryState != ECarryState.Hold)
            return;

        Follow(ECarryState.Hold);
        if (player.SyncClientData.AdditiveAnimationId is { Length: > 0 } gesture)
            player.Animation.PlayAdditiveAnimation(gesture); // a phone is already there, and has to get its hand back
    }

    /// <summary>The local player couldn't bend down for it.</summary>
    public event Action? PickFailed;

    public void Construct(CarryItemsFactory items) => _items = items;

    public void PlayPickAnimation(uint itemId)
    {
        DropItem(); // a server that hands over another load doesn't know of this one
        PickAsync(itemId).Forget();
    }

    public void PlayDropAnimation()
    {
        if (_player.SyncClientData.CarryState == ECarryState.Hold && TryBend())
            _body.PlayDrop();
        else
            _body.BreakHolding();
    }

    /// <summary>At once, wherever the player stands.</summary>
    public void DropItem()
    {
        // Ends a pick that still waits; the item itself goes when the body raises ItemReleased.
        _picks++;
        _body.BreakHolding();
    }

    public void Dispose()
    {
        _body.ItemReleased -= RemoveItem;
        _player.SyncClientData.CarryStateChanged -= Follow;
        _player.SyncClientData.ItemStateChanged -= ShowItem;
        // Raises _loads too, so that a load still under way destroys its item on arrival.
        RemoveItem();
    }

    /// <summary>Whoever comes running may have to finish a step first.</summary>
    private async Task PickAsync(uint itemId)
    {
        var (host, picks) = (Host.Current, ++_picks);
        // On a new object the first pick waits with 2, as DropItem and this method each add one; a
        // second pick makes it 4, and the first stops without PickFailed. TryBend comes before the
        // deadline, so there is at least one try.
        for (var end = host.Time.RealTime + PatienceSeconds; picks == _picks; await host.Tasks.NextFrame())
        {
            if (TryBend())
            {
                LoadAsync(itemId).Forget();
                _body.PlayPick();
                return;
            }

            if (host.Time.RealTime < end)
                continue;

            PickFailed?.Invoke();
            return;
        }
    }

    private bool TryBend()
    {
        if (_player.ActionStateMachine is not { } actions || !actions.CanEnter<CarryAction>())
            return false;

        actions.Enter<CarryAction>();
        return true;
    }

    private void Follow(ECarryState state)
    {
        // The pattern covers Pick and Hold together, and both load only without an item: a Hold
        // after a Pick keeps what is there.
        if (state is ECarryState.Pick or ECarryState.Hold && _item is null)
            LoadAsync(_provider.ItemId).Forget();

        Action show = state switch
        {
            ECarryState.Pick => _body.PlayPick,
            ECarryState.Hold => _body.PlayHold,
            ECarryState.Drop => _body.PlayDrop,
            _ => _body.BreakHolding,
        };
        show();
    }

    private void ShowItem(EItemState state)
    {
        if (state == EItemState.Shown)
            _item?.Show();
        else
            _item?.Hide();
    }

    private async Task LoadAsync(uint itemId)
    {
        RemoveItem();
        if (_items is null)
            RequestInjectUtils.RequestInject(this);

        // Read after RemoveItem has raised it: with load 1 under way, a newer request makes _loads
        // 2, and the first item is destroyed on arrival.
        var load = _loads;
        var item = await _items!.CreateItemAsync(itemId);
        if (item is null || load != _loads)
        {
            item?.DestroyItem();
            return;
        }

        _body.PlaceItem(_item = item);
        // The state may have changed during loading, when ShowItem had no item to act on.
        ShowItem(_player.SyncClientData.CarryItemState);
    }

    private void RemoveItem()
    {
        _loads++;
        _item?.DestroyItem();
        _item = null;
    }
}

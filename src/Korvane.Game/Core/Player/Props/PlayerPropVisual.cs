/*
 * Keeps a player's hand in step with the prop last set. Set acts only on a change; ShowAsync then
 * empties the slot at once, loads the template and fills the hand if the request still holds after
 * the wait. _current is what is wanted, _currentSlot the slot filled from here, null while loading
 * or without a binding.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.RequestInject;

namespace Korvane.Game.Core.Player.Props;

/// <summary>Shows in a player's hand what the server says is there.</summary>
public sealed class PlayerPropVisual : IDisposable
{
    private readonly PlayerPropSlots _slots;
    private AssetCacheService _assets = null!; // Construct fills both before any other call
    private GameConfig<PlayerPropConfig> _config = null!;
    private EPlayerProp _current;
    private EPropSlot? _currentSlot;
    private bool _isDisposed;

    public PlayerPropVisual(PlayerPropSlots slots)
    {
        _slots = slots;
        RequestInjectUtils.RequestInject(this);
    }

    public void Construct(AssetCacheService assets, GameConfig<PlayerPropConfig> config)
    {
        (_assets, _config) = (assets, config);
    }

    public void Set(EPlayerProp prop)
    {
        if (prop != _current)
            ShowAsync(prop).Forget();
    }

    public void Dispose()
    {
        _isDisposed = true;
        Clear();
        _assets.Release(this);
    }

    private async Task ShowAsync(EPlayerProp prop)
    {
        // Set before the wait, because the check after it compares with this. None also gets here
        // and only clears, since TryGet finds no binding for it.
        _current = prop;
        Clear();
        if (!_config.Value.TryGet(prop, out var binding))
            return;

        var template = await _assets.AcquireAsync<Template>(this, binding.Prefab);
        // Meanwhile the player may hold something else, or the same thing again, or be gone.
        if (template is null || _isDisposed || prop != _current || _currentSlot is not null || _slots.IsDestroyed)
            return;

        _currentSlot = binding.Slot;
        _slots.SetHandItem(binding.Slot, template);
    }

    private void Clear()
    {
        // With no slot filled from here, the hand is left alone.
        if (_currentSlot is { } slot && !_slots.IsDestroyed)
            _slots.ClearHandItem(slot);
        _currentSlot = null;
    }
}

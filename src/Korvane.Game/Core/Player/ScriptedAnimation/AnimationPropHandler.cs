using Korvane.Game.Infrastructure.AssetManagement;
using Quillon;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>Puts a thing into the hand. What the player holds otherwise is hidden meanwhile.</summary>
internal sealed class AnimationPropHandler(AnimationPropBinding binding, PlayerPropSlots slots, AssetCacheService assets)
    : IScriptedAnimationHandler
{
    private GameObject? _instance;
    private int _run;
    private bool _isActive;

    public void Begin(Playback clip)
    {
        if (_isActive || !slots.TryGetSlot(binding.Slot, out _))
            return;

        _isActive = true;
        slots.SetAnimationPropActive(binding.Slot, true);
        ShowAsync(++_run).Forget();
    }

    public void End()
    {
        if (!_isActive)
            return;

        _isActive = false;
        _instance?.Destroy();
        _instance = null;
        assets.Release(this);
        if (!slots.IsDestroyed)
            slots.SetAnimationPropActive(binding.Slot, false);
    }

    private async Task ShowAsync(int run)
    {
        var template = await assets.AcquireAsync<Template>(this, binding.Prop);
        if (!_isActive)
            assets.Release(this);
        else if (run == _run && template is not null && slots.TryGetSlot(binding.Slot, out var place))
            _instance = template.Spawn(place.Object);
    }
}

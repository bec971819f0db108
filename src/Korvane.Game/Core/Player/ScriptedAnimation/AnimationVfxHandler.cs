/*
 * Spawns one bound effect when the clip reaches a mark, and holds its template while it may be
 * needed. Begin sets the mark and starts loading; the mark calls SpawnAsync, which also removes
 * the effect after its lifetime. Every path ends in ReleaseWhenIdle, which reads _isActive and
 * _living.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

/// <summary>Makes an effect appear at a moment of the clip. It lives out its time even if the animation ends before.</summary>
internal sealed class AnimationVfxHandler(AnimationVfxBinding binding, Transform player, AssetCacheService assets)
{
    private PlaybackMark? _mark;
    private bool _isActive;
    /// <summary>
    /// Effects spawned and not yet removed; several can overlap when the clip comes by the mark
    /// again.
    /// </summary>
    private int _living;

    public void Begin(Playback clip)
    {
        if (clip.Length <= 0)
            return;

        _isActive = true;
        // The mark is a share of the clip: 1.5 seconds of 3 gives 0.5, and 4 of 3 is held at 1. It
        // is made once and used again by later Begins.
        _mark ??= clip.AddMark(Math.Clamp(binding.Time / clip.Length, 0, 1), $"Effect of {binding.AnimationId}");
        _mark.Reached = () => SpawnAsync().Forget();
        LoadAsync().Forget();
    }

    public void End()
    {
        _isActive = false;
        // The mark stays on the clip, so without this it would still spawn effects after the end.
        _mark?.Reached = null;
        ReleaseWhenIdle();
    }

    private async Task LoadAsync()
    {
        await assets.AcquireAsync<Template>(this, binding.Vfx);
        ReleaseWhenIdle(); // the animation may have ended meanwhile
    }

    private async Task SpawnAsync()
    {
        if (!assets.TryAcquire<Template>(this, binding.Vfx, out var template))
            return; // it comes too late

        _living++;
        var effect = template.Spawn(player.ToWorldPoint(binding.LocalPosition),
            player.Rotation * Rotations.FromEuler(binding.LocalEulerAngles));
        if (binding.AttachToPlayer)
            effect.SetParent(player.Object);
        await Host.Current.Tasks.Delay(binding.Lifetime, effect.LifeToken).Quietly();
        effect.Destroy();
        _living--;
        ReleaseWhenIdle();
    }

    private void ReleaseWhenIdle()
    {
        if (!_isActive && _living == 0)
            assets.Release(this);
    }
}

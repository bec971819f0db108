/*
 * Plays motions on three layers of a SkeletonAnimator: base, actions and reactions. PlayAction,
 * PlayHands and PlayReact meet in PlayOver, which starts the motion and brings the layer to its
 * weight; the FadeOut methods lower that weight to 0 again. Hands and actions share one layer,
 * told apart by its mask alone. While full-body actions are allowed, CopyActionToBase repeats the
 * action on the base layer so that the legs join in.
 */
using Quillon.Animation;

namespace Korvane.Game.Core.Player;

/// <summary>Plays motions over the whole body, over the upper body and as short reactions.</summary>
public interface ILayeredAnimationManager
{
    AnimationLayer BaseLayer { get; }
    AnimationLayer ActionLayer { get; }
    AnimationLayer ReactLayer { get; }

    /// <summary>Whether the legs take part in what the upper body does, when they have nothing else to do.</summary>
    void SetCanPlayActionFullBody(bool allowed);

    Playback PlayBase(Motion motion);
    Playback PlayAction(Motion motion, float fadeSeconds);

    /// <summary>Fades out by itself when the clip ends.</summary>
    Playback PlayReact(Motion motion, float weight);

    /// <summary>Holds something, whatever the rest of the body does.</summary>
    Playback PlayHands(Motion motion);

    void FadeOutUpperBody();
    void FadeOutUpperBody(float seconds);
    void FadeOutUpperBodyImmediately();
    void FadeOutReact();
    void FadeOutReactImmediately();
    void FadeOutHands();
    void Stop();
}

/// <inheritdoc cref="ILayeredAnimationManager"/>
public sealed class LayeredAnimationManager : Component, ILayeredAnimationManager
{
    private const float DefaultFadeSeconds = 0.25f;

    private SkeletonAnimator _animator = null!; // set when the body is created
    private Action? _fadeOutReact; // made once, since shots come ten times a second
    private bool _canPlayActionFullBody;

    public required BoneMask UpMask { get; init; }
    public required BoneMask ReactMask { get; init; }
    public required BoneMask HandsMask { get; init; }
    public float ActionFadeSeconds { get; init; } = DefaultFadeSeconds;
    public float ReactFadeSeconds { get; init; } = DefaultFadeSeconds;
    public float HandsFadeSeconds { get; init; } = DefaultFadeSeconds;

    public AnimationLayer BaseLayer => _animator.Base;
    public AnimationLayer ActionLayer => _animator.Actions;
    public AnimationLayer ReactLayer => _animator.Reactions;

    public void SetCanPlayActionFullBody(bool allowed) => _canPlayActionFullBody = allowed;

    public Playback PlayBase(Motion motion)
    {
        if (_canPlayActionFullBody && ActionLayer.TargetWeight > 0)
            CopyActionToBase(ActionFadeSeconds);
        return BaseLayer.Play(motion);
    }

    public Playback PlayAction(Motion motion, float fadeSeconds)
    {
        var playback = PlayOver(ActionLayer, motion, fadeSeconds, 1);
        // Comes after PlayOver, so that the copy takes the new action and not the one before it.
        if (_canPlayActionFullBody)
            CopyActionToBase(fadeSeconds);
        return playback;
    }

    public Playback PlayHands(Motion motion)
    {
        // Set before PlayAction, because PlayOver reads the mask to tell whether something is
        // already held. FadeOutHands is what puts UpMask back.
        ActionLayer.Mask = HandsMask;
        return PlayAction(motion, motion.FadeSeconds);
    }

    public Playback PlayReact(Motion motion, float weight)
    {
        var playback = PlayOver(ReactLayer, motion, motion.FadeSeconds, weight);
        playback.Ended = _fadeOutReact ??= FadeOutReact;
        return playback;
    }

    public void FadeOutUpperBody() => FadeOutUpperBody(ActionFadeSeconds);
    public void FadeOutUpperBody(float seconds) => ActionLayer.FadeWeight(0, seconds);
    public void FadeOutUpperBodyImmediately() => FadeOutUpperBody(0);
    public void FadeOutReact() => ReactLayer.FadeWeight(0, ReactFadeSeconds);
    public void FadeOutReactImmediately() => ReactLayer.FadeWeight(0);

    /// <summary>
    /// The mask changes at once while the weight still fades, so an action started meanwhile counts
    /// as an ordinary one, not as a change of load.
    /// </summary>
    public void FadeOutHands()
    {
        ActionLayer.FadeWeight(0, HandsFadeSeconds);
        ActionLayer.Mask = UpMask;
    }

    /// <summary>
    /// Leaves the reaction layer running; full-body actions must be allowed anew afterwards.
    /// </summary>
    public void Stop()
    {
        BaseLayer.Stop();
        ActionLayer.Stop();
        _canPlayActionFullBody = false;
    }

    protected override void OnCreated()
    {
        // Must come first, since the layer properties read through this field.
        _animator = Object.Get<SkeletonAnimator>();
        ActionLayer.Mask = UpMask;
        ReactLayer.Mask = ReactMask;
    }

    private Playback PlayOver(AnimationLayer layer, Motion motion, float fadeSeconds, float weight)
    {
        var isHolding = layer.Mask == HandsMask && layer.Weight > 0; // a load that the arms let go of for a moment would jump
        if (!isHolding && layer is { IsAnyPlaying: true, Current.FadeSpeed: not 0 })
            layer.Stop();

        var playback = layer.PreparePassing(motion);
        // A playback that already runs is rewound to 0; while holding, Play takes over instead,
        // with no rewind here.
        if (playback.IsPlaying && !isHolding)
            playback.NormalizedTime = 0;
        else
            layer.Play(motion, fadeSeconds, fixedSpeed: true);
        // The time shrinks with the way left to go: from 0 to 1 takes 0.25 s, from 0.6 to 1 only
        // 0.1 s.
        layer.FadeWeight(weight, MathF.Abs(weight - layer.Weight) * DefaultFadeSeconds);
        return playback;
    }

    /// <summary>
    /// Passes on the point in time too: an action at 0.4 of its length goes on at 0.4 on the base
    /// layer, which keeps legs and arms in step. Does nothing without a current action.
    /// </summary>
    private void CopyActionToBase(float fadeSeconds)
    {
        if (ActionLayer.Current is { } action)
            BaseLayer.Play(action.Motion, fadeSeconds, fixedSpeed: true).NormalizedTime = action.NormalizedTime;
    }
}

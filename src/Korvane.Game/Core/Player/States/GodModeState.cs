/*
 * Plays one flying motion whose steps don't move the body: it counts as code-controlled, and the
 * inherited code delta is zero.
 */
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Flies where its action puts it.</summary>
public sealed class GodModeState : CharacterState
{
    public override EAnimationState Type => EAnimationState.GodMode;
    public override bool IsCodeControlledMotion => true;

    public required Motion Fly { get; init; }

    public override void Enter() => Animation.BaseLayer.Play(Fly, Fly.FadeSeconds, fixedSpeed: true);
}

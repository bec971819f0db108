/*
 * Plays the override if one is set, else the usual motion; a change while idle shows at once,
 * otherwise at the next Enter.
 */
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

public sealed class IdleState : CharacterState, IOverridable
{
    private Motion? _override;

    public override EAnimationState Type => EAnimationState.Idle;
    public bool IsOverride => _override is not null;
    public required Motion Main { get; init; }

    public override void Enter() => Animation.BaseLayer.Play(_override ?? Main);

    public void Override(Motion? motion)
    {
        _override = motion;
        if (IsCurrent)
            Enter();
    }
}

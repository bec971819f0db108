/*
 * Plays one motion blended over turn and forward speed. Enter, UpdateVisual and Override all go
 * through Steer, which eases the remembered turn and writes both blend parameters; Exit clears
 * that turn, so the next walk starts out straight.
 */
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>
/// Walks and runs. The motion blends over the turn, from −1 left to 1 right, and the speed in metres a second.
/// </summary>
public sealed class LocomotionState : CharacterState, IOverridable
{
    private const float FullTurnDegrees = 90;

    private Motion? _override;
    private float _turn;

    public override EAnimationState Type => EAnimationState.Locomotion;
    public bool IsOverride => _override is not null;
    public required Motion Main { get; init; }

    /// <summary>Where the steps begin, as set by what comes before.</summary>
    public float StartNormalizedOffset { get; set; } = 0.9f;

    private Motion Current => _override ?? Main;

    public override void Enter()
    {
        var playback = Animation.BaseLayer.Prepare(Current);
        Steer(playback);
        Animation.BaseLayer.Play(Current, Current.FadeSeconds, fixedSpeed: true);
        // The offset stays as last set: what a landing writes here also counts for later starts
        // until it is written again.
        playback.NormalizedTime = StartNormalizedOffset;
    }

    public override void Exit() => _turn = 0;

    public override void UpdateVisual() => Steer(Animation.BaseLayer.Prepare(Current));

    public void Override(Motion? motion)
    {
        _override = motion;
        if (!IsCurrent)
            return;

        Steer(Animation.BaseLayer.Prepare(Current));
        Animation.BaseLayer.Play(Current);
    }

    protected override void OnFirstActive() => Animation.BaseLayer.Prepare(Main);

    private void Steer(Playback playback)
    {
        // 45 degrees give 0.5, and 180 are cut to 1.
        var wanted = Math.Clamp(Player.Movement.GetTurnAngle() / FullTurnDegrees, -1, 1);
        // The share is capped at 1, so a long frame reaches the wanted turn but can't overshoot
        // it.
        _turn = Player.SyncDataFromServer.IsConvoyed
            ? 0
            : float.Lerp(_turn, wanted, Math.Clamp(Host.Time.Delta * Player.Movement.Config.TurnLerpSpeed, 0, 1));
        playback.Parameters = new Vector2(_turn, Player.SyncClientData.ForwardSpeed);
    }
}

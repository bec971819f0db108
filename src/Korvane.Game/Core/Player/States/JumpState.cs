using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Takes off with the foot that the steps have come to. Both motions are lines over the speed, in metres a second.</summary>
public sealed class JumpState : CharacterState
{
    public const string JumpedMark = "Jumped";

    public override EAnimationState Type => EAnimationState.Jump;
    public override bool StickToGround => false;

    public required Motion Left { get; init; }
    public required Motion Right { get; init; }

    /// <summary>The part of the cycle of steps, without its ends, in which the left foot takes off.</summary>
    public MinMaxData LeftFoot { get; init; } = new(0, 0.5f);

    public bool IsLeft { get; set; }

    /// <summary>The body is in the air.</summary>
    public event Action? AnimationEnded;

    public override void InitializeOnLocalPlayer()
    {
        Hear(Left, JumpedMark, () => AnimationEnded?.Invoke());
        Hear(Right, JumpedMark, () => AnimationEnded?.Invoke());
    }

    public override void Enter()
    {
        var cycle = Animation.CurrentNormalizedTime;
        IsLeft = cycle > LeftFoot.Min && cycle < LeftFoot.Max;
        var motion = IsLeft ? Left : Right;
        Animation.BaseLayer.Prepare(motion).Parameter = Player.SyncClientData.ForwardSpeed;
        Animation.BaseLayer.Play(motion, motion.FadeSeconds, fixedSpeed: true);
    }
}

using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>In the air, carried by the momentum from before.</summary>
public sealed class FallState : CharacterState
{
    public override EAnimationState Type => EAnimationState.Fall;
    public override bool IsCodeControlledMotion => true;
    public override bool UseInertiaVelocity => true;

    /// <summary>A line over the speed, in metres a second. Its way counts only while it fades into the landing.</summary>
    public required Motion Fall { get; init; }

    /// <summary>The parts of the clip that land on the left foot.</summary>
    public MinMaxData[] LeftFoot { get; init; } = [new(0, 0.5f)];

    public bool IsLeft
    {
        get
        {
            var time = Animation.CurrentNormalizedTime;
            return LeftFoot.Any(part => part.Contains(time));
        }
    }

    public override void Enter()
    {
        Animation.BaseLayer.Prepare(Fall).Parameter = Player.SyncClientData.ForwardSpeed;
        Animation.BaseLayer.Play(Fall, Fall.FadeSeconds, fixedSpeed: true);
    }
}

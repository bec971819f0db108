namespace Korvane.Game.Core.Player.States;

/// <summary>Falls by the laws of physics, in the pose that the owning player's machine has chosen.</summary>
public sealed class RagdollState : CharacterState
{
    public override EAnimationState Type => EAnimationState.Ragdoll;

    public override void Enter()
    {
        Animation.SetEnabled(false);
        Player.SyncClientData.RagdollAnimationChanged += Player.Ragdoll.SetRagdollAnimation;
        Player.Ragdoll.Enable(Player.SyncClientData.RagdollAnimation);
    }

    public override void Exit()
    {
        Player.SyncClientData.RagdollAnimationChanged -= Player.Ragdoll.SetRagdollAnimation;
        Player.Ragdoll.Disable();
        Animation.SetEnabled(true);
    }
}

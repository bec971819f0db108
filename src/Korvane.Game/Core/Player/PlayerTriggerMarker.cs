using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Quillon.Physics;

namespace Korvane.Game.Core.Player;

/// <summary>Lets others find a player to do something with.</summary>
public sealed class PlayerTriggerMarker : TriggerMarker
{
    public IPlayer Player => field ??= Object.FindInParent<IPlayer>()!;
    public override bool IsSomebody => true;
    public override bool IsPassing => Player.SyncClientData.AnimationState == EAnimationState.Locomotion;

    /// <summary>Whoever lies can be met from head to toe.</summary>
    internal void SetLying(bool isLying)
    {
        const float HalfBody = 0.9f;
        var volume = (CapsuleCollider)Collider;
        volume.Radius = isLying ? HalfBody : Player.Controller.Radius;
        volume.Rebuild();
    }
}

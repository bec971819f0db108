using Korvane.Game.Core.ActiveRagdoll;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Infrastructure.Animation;
using Quillon.Physics;

namespace Korvane.Game.Core.Player;

/// <summary>What makes a player stand, fall and be met on a client. Skin, skeleton and clips come from the content.</summary>
public static class PlayerBody
{
    public const string CameraTarget = "Camera target";

    /// <summary>What the name hangs above. The content ties it to the head, so that it comes down with who sits or lies.</summary>
    public const string NamePlace = "Name place";

    private const float Mass = 80, EyeHeight = 1.6f, ImpactReach = 0.15f, Reach = 1.2f;

    /// <summary>Call it when skeleton, led limbs, layers and states are on the object: they are created in this order.</summary>
    public static void AddTo(GameObject player, ActiveRagdollBehaviour ragdoll)
    {
        var mover = player.Add<CharacterMover>();
        player.Add(new CapsuleCollider
        {
            Radius = mover.Radius,
            Height = mover.Height,
            Center = new(0, mover.Height / 2, 0),
        });
        player.Add(new Body { IsKinematic = true, GivesWay = true, Mass = Mass });
        player.Add(ragdoll);
        player.Add<CustomAnimationComponent>();
        player.Add<MovementBehaviour>();

        var eyes = new GameObject(CameraTarget);
        eyes.Transform.LocalPosition = new(0, EyeHeight, 0);
        player.Add(eyes);
        player.Add(ImpactDetector.Build(mover.Radius + ImpactReach, mover.Height));

        var marker = new GameObject("Marker") { Layer = Layers.Trigger };
        marker.Add(new CapsuleCollider { IsTrigger = true, Radius = mover.Radius, Height = mover.Height, Center = new(0, mover.Height / 2, 0) });
        marker.Add<PlayerTriggerMarker>();
        player.Add(marker);
        player.Add(TriggerDetector.Build(new SphereCollider { Radius = Reach, Center = new(0, mover.Height / 2, 0) }, isForLocalPlayer: true));
        player.Add<InputButtonBehaviour>();
    }
}

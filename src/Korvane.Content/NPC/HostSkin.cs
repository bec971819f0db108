using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Korvane.Game.Core.Labels;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton.SelectionMarker;
using Korvane.Game.Meta.NPC;
using Quillon;
using Quillon.Animation;
using Quillon.Physics;

namespace Korvane.Content.NPC;

/// <summary>Stands there and breathes, or sits and talks. The clothes come as soon as they are sewn.</summary>
internal sealed class HostSkin(PersonLook look, string doing, Func<PlayerWardrobe> wardrobe) : Component
{
    private const float Lower = 0.6f; // metres: the head of somebody who sits

    private static readonly Vector3 SeatedCloser = new(0, -0.29f, -0.36f); // metres: lower eyes, and the plates of a table lie behind the camera

    /// <summary>The bones are there at once, since whoever makes it asks for them.</summary>
    /// <param name="doing">The name of a clip.</param>
    public static GameObject Build(PersonLook look, string doing, Func<PlayerWardrobe> wardrobe)
    {
        var person = new GameObject("Host") { Transform = { LocalScale = new(look.Size) } };
        person.Add(new SkeletonAnimator(People.Body.HumanRig.For(look.IsWoman)));
        person.Add(new HostSkin(look, doing, wardrobe));
        return person;
    }

    protected override void OnStarted()
    {
        var host = Object.FindInParent<NetworkNpc>();
        if (host is not null)
        {
            host.IsSeated = doing.StartsWith("sit", StringComparison.Ordinal);
            Object.Add(BuildName(host.IsSeated));
            if (host.IsSeated)
            {
                host.CameraPoint.LocalPosition += SeatedCloser;
                host.Object.Find<SelectionMarkerPlace>()?.Place.LocalPosition -= Vector3.UnitY * Lower;
            }
            else
            {
                Object.Add(BuildSolid());
            }
        }

        var animator = Object.Get<SkeletonAnimator>();
        animator.Constraints.Add(new Gaze(() => Host.Time.ScaledTime, Object.Id) { Weight = 1, Interest = () => host?.Interest });
        animator.Base.Play(new ClipMotion((look.IsWoman ? ClipBook.Women : ClipBook.Men)[doing]));
        Host.Tasks.Detach(DressAsync(animator));
    }

    /// <summary>Right above the head, and so below the names of doors.</summary>
    private static GameObject BuildName(bool isSeated)
    {
        const float BelowOthers = 0.6f;
        var name = new GameObject("Name") { Transform = { LocalPosition = new(0, isSeated ? -BelowOthers - Lower : -BelowOthers, 0) } };
        name.Add<Label>();
        return name;
    }

    /// <summary>Like that of everybody in the street. Whoever sits has a chair, which is solid enough.</summary>
    private static GameObject BuildSolid()
    {
        const float Height = 1.8f;
        var solid = new GameObject("Solid") { Layer = Layers.Player };
        solid.Add(new CapsuleCollider { Radius = 0.24f, Height = Height, Center = new(0, Height / 2, 0) });
        solid.Add(new Quillon.Physics.Body { IsKinematic = true, GivesWay = true, Mass = 80 });
        return solid;
    }

    private async Task DressAsync(SkeletonAnimator animator)
    {
        var mesh = await wardrobe().DressAsync(look);
        if (!IsDestroyed)
            PersonBuilder.AddSkin(Object, animator, mesh);
    }
}

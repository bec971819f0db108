using System.Numerics;
using Korvane.Content.People.Clips;
using Korvane.Content.People.Players;
using Korvane.Game.Meta.NPC;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Hosts;

/// <summary>Stands there and breathes, or sits and talks. The clothes come as soon as they are sewn.</summary>
internal sealed class HostSkin(PersonLook look, string doing, Func<PlayerWardrobe> wardrobe) : Component
{
    private const float SeatedLower = 0.36f; // metres, of the eyes

    private static readonly ClipBook[] Clips = [new(isWoman: false), new(isWoman: true)];

    /// <summary>The bones are there at once, since whoever makes it asks for them.</summary>
    /// <param name="doing">The name of a clip.</param>
    public static GameObject Build(PersonLook look, string doing, Func<PlayerWardrobe> wardrobe)
    {
        var person = new GameObject("Host") { Transform = { LocalScale = new(look.Size) } };
        person.Add(new SkeletonAnimator(Body.HumanRig.For(look.IsWoman)));
        person.Add(new HostSkin(look, doing, wardrobe));
        return person;
    }

    protected override void OnStarted()
    {
        if (doing.StartsWith("sit", StringComparison.Ordinal) && Object.FindInParent<NetworkNpc>() is { } host)
            host.CameraPoint.LocalPosition -= Vector3.UnitY * SeatedLower;
        var animator = Object.Get<SkeletonAnimator>();
        animator.Constraints.Add(new Gaze(() => Host.Time.ScaledTime, Object.Id) { Weight = 1 });
        animator.Base.Play(new ClipMotion(Clips[look.IsWoman ? 1 : 0][doing]));
        Host.Tasks.Detach(DressAsync(animator));
    }

    private async Task DressAsync(SkeletonAnimator animator)
    {
        var mesh = await wardrobe().DressAsync(look);
        if (!IsDestroyed)
            PersonBuilder.AddSkin(Object, animator, mesh);
    }
}

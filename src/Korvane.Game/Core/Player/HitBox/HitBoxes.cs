using Korvane.Game.Core.ActiveRagdoll;
using Quillon.Animation;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.HitBox;

/// <summary>
/// The parts of a body that shots can meet; they follow its bones. Off and not even built until somebody on this machine
/// could shoot: a crowd would pay for them in every frame.
/// </summary>
public sealed class HitBoxes : Component
{
    private GameObject[]? _boxes;

    public HitBoxes() => Enabled = false;

    public required IReadOnlyList<(RagdollBone Limb, float DamageMultiplier)> Limbs { get; init; }

    protected override void OnEnabled()
    {
        foreach (var box in _boxes ??= [.. Limbs.Select(Build)])
            box.Active = true;
    }

    protected override void OnDisabled()
    {
        foreach (var box in _boxes ?? [])
            box.Active = false;
    }

    private GameObject Build((RagdollBone Limb, float DamageMultiplier) part)
    {
        var (limb, box) = (part.Limb, new GameObject("Hit box") { Layer = Layers.HitBox });
        var shape = box.Add(new CapsuleCollider
        {
            Radius = limb.Radius, Height = limb.Tip.Length() + limb.Radius, Axis = limb.Tip, Center = limb.Tip / 2,
        });
        box.Add(new HitBox { Collider = shape, DamageMultiplier = part.DamageMultiplier });
        Object.Get<SkeletonAnimator>().BoneTransform(limb.Bone).Object.Add(box);
        return box;
    }
}

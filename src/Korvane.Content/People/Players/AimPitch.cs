using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Weapon.Animation;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Content.People.Players;

/// <summary>Turns whoever aims up or down, so that the weapon points as high as they look: half with the back, half with the arms.</summary>
internal sealed class AimPitch(WeaponState weapon) : RigConstraint
{
    private const float Speed = 240; // degrees a second
    private const float BackShare = 0.45f, HeadShare = 0.35f;

    private static readonly int[] Back = [HumanRig.Bone("Spine"), HumanRig.Bone("Spine1"), HumanRig.Bone("Spine2")];
    private static readonly int[] Arms = [HumanRig.Bone("LeftArm"), HumanRig.Bone("RightArm")];
    private static readonly int Head = HumanRig.Bone("Head");

    private float _shown;

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        _shown = Smooth.MoveTowards(_shown, weapon.AimPitch, Speed * Host.Current.Time.Delta);
        if (MathF.Abs(_shown) < 0.1f)
            return;

        foreach (var bone in Back)
            Turn(body, bone, BackShare / Back.Length);
        foreach (var arm in Arms)
            Turn(body, arm, 1 - BackShare);
        Turn(body, Head, HeadShare);
    }

    private void Turn(PosedBody body, int bone, float share) =>
        body.Rotate(bone, Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(_shown * share)) * body.RotationOf(bone));
}

using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Weapon.Animation;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>Bends the back of whoever aims, so that the weapon points as high as they look.</summary>
internal sealed class AimPitch(WeaponState weapon) : RigConstraint
{
    private static readonly int[] Back = [HumanRig.Bone("Spine"), HumanRig.Bone("Spine1"), HumanRig.Bone("Spine2")];

    private float _shown;

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        _shown = Quillon.Maths.Smooth.MoveTowards(_shown, weapon.AimPitch, 240 * Host.Current.Time.Delta);
        if (MathF.Abs(_shown) < 0.1f)
            return;

        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(_shown) / Back.Length);
        foreach (var bone in Back)
            body.Rotate(bone, turn * body.RotationOf(bone));
    }
}

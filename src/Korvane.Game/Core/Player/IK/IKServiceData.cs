namespace Korvane.Game.Core.Player.IK;

/// <summary>The parts of a body that can be led, and what they are told.</summary>
public static class IKServiceData
{
    public enum ETwoBoneIK : uint
    {
        None = 0,
        Chest = 1,
        RightArm = 2,
        RightFoot = 3,
        LeftArm = 4,
        LeftFoot = 5,
    }

    public enum EMultiAim : uint
    {
        None = 0,
        Head = 1,
        Hand = 2,
        Spine = 3,
        Spine1 = 4,
        Spine2 = 5,
        Weapon = 6,
    }

    public enum EMultiParent : uint
    {
        None = 0,
        Hip = 1,
    }

    /// <summary>Leads a limb to a place in the world. Weights go from 0 to 1.</summary>
    public readonly record struct TwoBoneData(
        Vector3 Position, Quaternion Rotation, float Weight, float PositionWeight, float RotationWeight, float HintWeight);

    /// <summary>Leads a limb to something that moves; the hint draws elbow or knee.</summary>
    public readonly record struct TwoBoneTargetData(
        float Weight, Transform? Target, Transform? Hint, float PositionWeight, float RotationWeight, float HintWeight);

    /// <summary>Turns a part of the body towards the middle of some things.</summary>
    public readonly record struct MultiAimData(float Weight, params (Transform Target, float Weight)[] Targets);

    /// <summary>Hangs a part of the body onto the middle of some things.</summary>
    public readonly record struct MultiParentData(params (Transform Target, float Weight)[] Targets);
}

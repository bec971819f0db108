using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Weapon.Animation;

/// <summary>How a body moves with a weapon. Weights go from 0 to 1, blends take seconds.</summary>
public sealed record WeaponStateConfig
{
    /// <summary>How quickly the steps follow another direction.</summary>
    public float InputLerpMultiplier { get; init; } = 4;

    /// <summary>How much quicker they come to rest.</summary>
    public float InputFadeMultiplier { get; init; } = 2;

    /// <summary>Steps of somebody who aims, against others.</summary>
    public float InputAimMultiplier { get; init; } = 0.5f;

    public float RigWeight { get; init; } = 1;
    public float RigWeightLerpTime { get; init; } = 0.35f;
    public float SecondHandWeightLerpTime { get; init; } = 0.5f;
    public float AimSecondHandWeightLerpTime { get; init; } = 0.25f;

    /// <summary>What turns to the aim.</summary>
    public IReadOnlyDictionary<EMultiAim, float> AimWeights { get; init; } = new Dictionary<EMultiAim, float> { [EMultiAim.Weapon] = 1 };
}

using Korvane.Game.Core.Player;
using Quillon;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Vehicle;

/// <summary>On a driver's seat: holds the driver's hands on the wheel.</summary>
public sealed class SteeringWheelIK : Component, IVehiclePlayerAnimator
{
    private const float FadeSeconds = 0.5f;

    private IPlayer? _driver;

    public required Transform LeftHandTarget { get; init; }
    public required Transform RightHandTarget { get; init; }

    public void Enable(IPlayer player)
    {
        if (_driver is not null)
            return;

        _driver = player;
        player.Destroying += LetGo;
        Hold(player, ETwoBoneIK.LeftArm, LeftHandTarget, 1);
        Hold(player, ETwoBoneIK.RightArm, RightHandTarget, 1);
        player.IKService.LerpRigWeight(1, FadeSeconds);
    }

    public void Disable(IPlayer player)
    {
        if (_driver != player)
            return;

        LetGo(player);
        player.IKService.LerpRigWeight(0, 0);
        player.IKService.SetTwoBoneTarget(ETwoBoneIK.LeftArm, default);
        player.IKService.SetTwoBoneTarget(ETwoBoneIK.RightArm, default);
    }

    protected override void OnDestroyed()
    {
        if (_driver is { } driver)
            Disable(driver);
    }

    private void LetGo(IPlayer player)
    {
        player.Destroying -= LetGo;
        _driver = null;
    }

    private static void Hold(IPlayer player, ETwoBoneIK arm, Transform target, float weight) =>
        player.IKService.SetTwoBoneTarget(arm, new(weight, target, Hint: null, PositionWeight: 1, RotationWeight: 0, HintWeight: 0));
}

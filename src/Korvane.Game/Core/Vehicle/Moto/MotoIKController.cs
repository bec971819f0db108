using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Update;
using Quillon;
using Quillon.Maths;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Vehicle.Moto;

/// <summary>
/// On a rider's seat: hands hold the bar, a foot holds the standing motorcycle, and the body gives way when the front
/// wheel takes a blow.
/// </summary>
public sealed class MotoIKController : Component, IVehiclePlayerAnimator, IUpdatable
{
    private const float FadeSeconds = 0.25f, StandingKmh = 4;
    private const float MostJolt = 0.07f, JoltSeconds = 0.12f; // metres

    private readonly TwoBoneTargetData _free = default;
    private IPlayer? _rider;
    private Motorcycle? _motorcycle; // both are null while nobody rides
    private Vector3 _seat, _jolt, _joltSpeed;
    private bool _isStanding;

    public required Transform LeftHand { get; init; }
    public required Transform RightHand { get; init; }

    /// <summary>On the road, beside the standing motorcycle.</summary>
    public required Transform LeftFootOnGround { get; init; }

    public void Enable(IPlayer player)
    {
        if (_rider is not null || Object.FindInParent<Motorcycle>() is not { } motorcycle)
            return;

        (_rider, _motorcycle, _isStanding) = (player, motorcycle, false);
        player.Destroying += LetGo;
        motorcycle.ClientUpdatables.Add(this);
        Lead(ETwoBoneIK.LeftArm, LeftHand, 1);
        Lead(ETwoBoneIK.RightArm, RightHand, 1);
        Lead(ETwoBoneIK.LeftFoot, LeftFootOnGround, 0);
        player.IKService.LerpRigWeight(1, FadeSeconds);
    }

    public void Disable(IPlayer player)
    {
        if (_rider != player)
            return;

        player.IKService.LerpRigWeight(0, 0);
        foreach (var limb in (ReadOnlySpan<ETwoBoneIK>)[ETwoBoneIK.LeftArm, ETwoBoneIK.RightArm, ETwoBoneIK.LeftFoot])
            player.IKService.SetTwoBoneTarget(limb, _free);
        LetGo(player);
    }

    public void BatchedUpdate()
    {
        var isStanding = _motorcycle!.Controller.Speed < StandingKmh && _motorcycle.Controller.IsGrounded;
        if (isStanding != _isStanding)
            _rider!.IKService.LerpTwoBoneWeight(ETwoBoneIK.LeftFoot, isStanding ? 1 : 0, FadeSeconds);
        _isStanding = isStanding;

        var push = Vector3.Transform(_motorcycle.Controller.FrontWheelVelocityDifference, Quaternion.Conjugate(_motorcycle.Transform.Rotation));
        var wanted = push.Length() > MostJolt ? push * (MostJolt / push.Length()) : push;
        _jolt = Smooth.Damp(_jolt, wanted, ref _joltSpeed, JoltSeconds, Host.Time.Delta);
        Transform.LocalPosition = _seat - _jolt;
    }

    protected override void OnCreated() => _seat = Transform.LocalPosition;

    protected override void OnDestroyed()
    {
        if (_rider is { } rider)
            Disable(rider);
    }

    private void LetGo(IPlayer rider)
    {
        rider.Destroying -= LetGo;
        _motorcycle!.ClientUpdatables.Remove(this);
        (_rider, _motorcycle) = (null, null);
        Transform.LocalPosition = _seat;
    }

    private void Lead(ETwoBoneIK limb, Transform target, float weight) =>
        _rider!.IKService.SetTwoBoneTarget(limb, new(weight, target, Hint: null, PositionWeight: 1, RotationWeight: 0, HintWeight: 0));
}

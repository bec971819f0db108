/*
 * Picks a rider's foot state from the motorcycle's speed, engine and ground contact, and feeds it
 * to the riding animation. BatchedUpdate blends the animation parameter on every frame, but
 * changes the foot weights only when FindState returns something new. Mounting clears the state,
 * so the first frame always sets both feet.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Vehicle.Moto;

public enum EMotoAnimState
{
    /// <summary>
    /// The values from -1 to 1 double as the animation parameter; Drive lies outside that range and
    /// is sent as 0.
    /// </summary>
    PushBackward = -1,
    Idle = 0,
    PushForward = 1,
    Drive = 2,
}

/// <summary>Says what a rider's feet do: one holds the standing motorcycle, both push it, or both rest on the pegs.</summary>
public sealed class MotoDriverAnimator : RiderAnimator
{
    private const float ParameterLerpSpeed = 5, FootSeconds = 0.25f;
    private const float MaxPushSpeed = 5, StandingSpeed = 1; // km/h

    private float _parameter;

    /// <summary>Null until the rider sits.</summary>
    public EMotoAnimState? State { get; private set; }

    /// <summary>Not while the rider climbs on or off.</summary>
    public override void BatchedUpdate()
    {
        if (Rider!.SyncClientData.VehicleStateData.State != EVehicleAnimationState.Drive || Rider.Animation.BaseLayer.Current is not { } ride)
            return;

        var state = FindState();
        var goal = state == EMotoAnimState.Drive ? 0 : (int)state;
        ride.Parameter = _parameter = float.Lerp(_parameter, goal, Math.Min(Host.Time.Delta * ParameterLerpSpeed, 1));
        if (state == State)
            return;

        State = state;
        // The left foot is on its peg only in Drive. The right one is there in Idle too, since
        // both states have a goal of 0; pushing frees both.
        Rider.IKService.LerpTwoBoneWeight(ETwoBoneIK.LeftFoot, state == EMotoAnimState.Drive ? 1 : 0, FootSeconds);
        Rider.IKService.LerpTwoBoneWeight(ETwoBoneIK.RightFoot, goal == 0 ? 1 : 0, FootSeconds);
    }

    protected override void OnMounted(IPlayer rider) => (_parameter, State) = (0, null);

    /// <summary>
    /// The order decides. In the air the feet rest whatever the speed, and rolling backwards counts
    /// as pushing even with the engine on. Speed is in km/h but VelocitySpeed in m/s, hence the
    /// 3.6. With the engine off, 3 km/h gives PushForward and 6 gives Drive.
    /// </summary>
    private EMotoAnimState FindState() => Moto switch
    {
        { IsGrounded: false } => EMotoAnimState.Drive,
        { Speed: < StandingSpeed } => EMotoAnimState.Idle,
        { VelocitySpeed: < -StandingSpeed / 3.6f } => EMotoAnimState.PushBackward,
        { IsEngineRunning: true } or { Speed: > MaxPushSpeed } => EMotoAnimState.Drive,
        _ => EMotoAnimState.PushForward,
    };
}

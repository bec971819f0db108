using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>
/// In deep water: swims, floats when knocked down, and after a dive or a fall comes up first. The swimming service says
/// when it begins.
/// </summary>
public sealed class SwimmingState(PlayerActionStateMachine machine, SwimmingService water)
    : ActionStateBase<States.SwimmingState>(machine, EAnimationState.Swimming),
        IPayloadEnterableState<bool>, IExitableState, IUpdatableState
{
    private const float MetresAhead = 0.5f, Ledge = 0.5f, RisingSpeed = 5; // metres a second

    private CancellationTokenSource? _surfacing; // null unless the player is coming up
    private float _lift; // metres by which the legs are drawn up

    private SwimmingServiceConfig Config => water.Config;
    private bool IsKnocked => Player.SyncDataFromServer.IsKnocked;
    private float Depth => Player.Ragdoll.Enabled ? Config.RagdollDeep : Config.SwimDeep;

    public override bool CheckPossibility() => HasPossibility(EPossibility.Swim);

    public override void Enter() => Enter(isLimp: false);

    /// <param name="isLimp">The body fell into the water.</param>
    public void Enter(bool isLimp)
    {
        base.Enter();
        Player.Movement.IsApplyingGravity = false;
        var isDiving = -State.VerticalSpeed > Config.SpeedForDive;
        (State.IsSwimming, State.VerticalSpeed, State.ForwardSpeed) = (true, 0, 0);
        _lift = 0;
        StandUpright();
        Player.SyncDataFromServer.PlayerKnocked += OnPlayerKnocked;
        if (isLimp || isDiving)
            ComeUp();
        else
            AnimationState.PlaySwim();
    }

    public void Exit()
    {
        _surfacing = _surfacing.CancelToNull();
        Player.Movement.IsApplyingGravity = true;
        State.IsSwimming = false;
        Player.SyncDataFromServer.PlayerKnocked -= OnPlayerKnocked;
        AnimationState.DeactivateRagdoll();
        water.StartDeepTracking(); // whoever was only interrupted would walk on the ground of the sea
    }

    public void BatchedUpdate()
    {
        if (_surfacing is not null)
            return;

        var level = water.CalculateWaterLevel();
        if (float.IsNegativeInfinity(level))
            Machine.TryEnterMotionStates(); // the water has gone
        else if (IsKnocked)
            Bob(Player.Position, level - Depth);
        else if (Player.Controller.IsGrounded && Player.Position.Y > level - Config.WalkDeep)
            water.StopSwim();
        else
            Swim(level);
    }

    private void Swim(float level)
    {
        var movement = Player.Movement;
        movement.UpdateSpeedControl();
        if (movement.GetTurnAngles(State.MovementDirection, out var current, out var target))
            movement.TurnTowards(current, target, movement.CurrentTurnSpeed);
        _lift = Smooth.MoveTowards(_lift, HeightOfShoal(level), RisingSpeed * Host.Current.Time.Delta);
        PutAt(Player.Position with { Y = level - Depth + _lift });
    }

    /// <summary>Above a swimmer's feet. Steps and rocks stop nobody, from whichever side, unless they stand well out of the water.</summary>
    private float HeightOfShoal(float level)
    {
        const float LeastUpward = 0.7f;
        if (!Player.Controller.HasHitWall && _lift == 0)
            return 0;

        var ahead = Player.Position with { Y = level + Ledge } + Player.Transform.Forward * MetresAhead;
        return Host.Current.Get<PhysicsWorld>().Ray(ahead, -Vector3.UnitY, out var top, Depth + Ledge, LayerMask.World) && top.Normal.Y > LeastUpward
            ? Depth + Ledge - top.Distance
            : 0;
    }

    private void ComeUp()
    {
        _surfacing = _surfacing.CancelToNew();
        ComeUpAsync(water.CalculateWaterLevel() - Config.RagdollDeep, _surfacing).Forget();
    }

    private async Task ComeUpAsync(float surface, CancellationTokenSource run)
    {
        try
        {
            var place = Player.Position;
            AnimationState.ActivateRagdoll();
            var isUp = await EachFrame(Config.SurfacingTime, run.Token,
                    share => PutAt(place with { Y = surface - Config.DiveDeep * (1 - share) }))
                && await EachFrame(Config.RagdollSurfaceTime, run.Token, _ => Bob(place, surface));
            if (!isUp || IsKnocked)
                return;

            await AnimationState.MoveBonesForAnimationAsync(run.Token);
            if (!run.IsCancellationRequested && !IsKnocked)
                StartSwimming();
        }
        finally
        {
            if (_surfacing == run)
                _surfacing = _surfacing.CancelToNull();
        }
    }

    /// <summary>False when the player has left the water meanwhile.</summary>
    private static async Task<bool> EachFrame(float seconds, CancellationToken token, Action<float> place)
    {
        for (var passed = 0f; passed < seconds;)
        {
            passed += Host.Current.Time.Delta;
            place(Math.Min(passed / seconds, 1));
            if (!await Host.Current.Tasks.NextFrame(token: token).Quietly())
                return false;
        }

        return true;
    }

    private void Bob(Vector3 place, float height)
    {
        var wave = (MathF.Sin((float)(Host.Current.Time.ScaledTime * Config.WaveSpeed)) + 2) / 2;
        PutAt(place with { Y = height - Config.WaveAmplitude * wave });
    }

    /// <summary>A limp body is carried by its hips.</summary>
    private void PutAt(Vector3 place)
    {
        Player.Transform.Position = place;
        if (!Player.Ragdoll.Enabled)
            return;

        Player.Ragdoll.HipsRigidbody?.IsKinematic = true;
        Player.Ragdoll.Hips.Position = place;
    }

    private void OnPlayerKnocked(bool isKnocked)
    {
        if (isKnocked)
            AnimationState.ActivateRagdoll();
        else if (_surfacing is null)
            StartSwimming(); // revived in the water
    }

    private void StartSwimming()
    {
        AnimationState.DeactivateRagdoll();
        AnimationState.PlaySwim();
    }
}

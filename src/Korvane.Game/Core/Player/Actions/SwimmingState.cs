using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>
/// In deep water: swims, floats when knocked down, and after a dive or a fall comes up first. The swimming service says
/// when it begins.
/// </summary>
public sealed class SwimmingState(PlayerActionStateMachine machine, SwimmingService water, ICameraService camera)
    : ActionStateBase<States.SwimmingState>(machine, EAnimationState.Swimming),
        IPayloadEnterableState<bool>, IExitableState, IUpdatableState
{
    private const float MetresAhead = 0.5f, Ledge = 0.5f, RisingSpeed = 5; // metres a second

    private CancellationTokenSource? _course; // null unless the player is coming up or to
    private float _lift; // metres by which the legs are drawn up

    private SwimmingServiceConfig Config => water.Config;
    private bool IsKnocked => Player.SyncDataFromServer.IsKnocked;
    private float Depth => Player.Ragdoll.Enabled ? Config.RagdollDeep : Config.SwimDeep;

    public override bool CheckPossibility() => HasPossibility(EPossibility.Swim);

    public override void Enter() => Enter(isLimp: false);

    /// <param name="isLimp">The body fell into the water.</param>
    public void Enter(bool isLimp)
    {
        if (isLimp)
            PutAt(Player.Ragdoll.Hips.Position); // it was laid on the ground of the sea
        base.Enter();
        Player.Movement.IsApplyingGravity = false;
        var isDiving = -State.VerticalSpeed > Config.SpeedForDive;
        (State.IsSwimming, State.VerticalSpeed, State.ForwardSpeed) = (true, 0, 0);
        _lift = 0;
        StandUpright();
        Player.SyncDataFromServer.PlayerKnocked += OnPlayerKnocked;
        if (IsKnocked)
            camera.SwitchTo(ECameraType.Ragdoll);
        if (isLimp || isDiving)
            RunAsync(ComeUpAsync).Forget();
        else
            AnimationState.PlaySwim();
    }

    public void Exit()
    {
        _course = _course.CancelToNull();
        Player.Movement.IsApplyingGravity = true;
        State.IsSwimming = false;
        Player.SyncDataFromServer.PlayerKnocked -= OnPlayerKnocked;
        if (IsKnocked)
            camera.SwitchTo(ECameraType.Player);
        AnimationState.DeactivateRagdoll();
        water.StartDeepTracking(); // whoever was only interrupted would walk on the ground of the sea
    }

    public void BatchedUpdate()
    {
        if (_course is not null)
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

    /// <summary>Until it has ended, nothing else moves the player.</summary>
    private async Task RunAsync(Func<CancellationToken, Task> course)
    {
        var run = _course = _course.CancelToNew();
        try
        {
            await course(run.Token);
        }
        finally
        {
            if (_course == run)
                _course = _course.CancelToNull();
        }
    }

    private async Task ComeUpAsync(CancellationToken token)
    {
        var surface = water.CalculateWaterLevel() - Config.RagdollDeep;
        AnimationState.ActivateRagdoll();
        var place = Player.Ragdoll.Hips.Position;
        var sinking = Config.SpeedForDive * Config.SurfacingTime;
        var isUp = await EachFrame(Config.SurfacingTime, token,
                share => PutAt(place with { Y = MathF.Max(place.Y - sinking * share, surface - Config.DiveDeep * (1 - share)) }))
            && await EachFrame(Config.RagdollSurfaceTime, token, _ => Bob(place, surface));
        if (isUp && !IsKnocked)
            await ComeToAsync(token);
    }

    /// <summary>From a limp body to the first stroke. A limp one is where its hips are, so the player sinks to the feet meanwhile.</summary>
    private async Task ComeToAsync(CancellationToken token)
    {
        var (place, feet) = (Player.Position, water.CalculateWaterLevel() - Config.SwimDeep);
        var blending = AnimationState.MoveBonesForAnimationAsync(token);
        if (!await EachFrame(AnimationState.BlendSeconds, token, share => PutAt(place with { Y = float.Lerp(place.Y, feet, share) })))
            return;

        await blending;
        AnimationState.DeactivateRagdoll();
        AnimationState.PlaySwim();
    }

    /// <summary>False when the player has left the water meanwhile, or the city.</summary>
    private async Task<bool> EachFrame(float seconds, CancellationToken token, Action<float> place)
    {
        for (var passed = 0f; passed < seconds;)
        {
            passed += Host.Current.Time.Delta;
            place(Math.Min(passed / seconds, 1));
            if (!await Host.Current.Tasks.NextFrame(token: token).Quietly() || Player.Transform.Object.IsDestroyed)
                return false;
        }

        return true;
    }

    private void Bob(Vector3 place, float height)
    {
        var wave = (MathF.Sin((float)(Host.Current.Time.ScaledTime * Config.WaveSpeed)) + 2) / 2;
        PutAt(place with { Y = height - Config.WaveAmplitude * wave });
    }

    /// <summary>A limp body is where its hips are.</summary>
    private void PutAt(Vector3 place) =>
        Player.Transform.Position = Player.Ragdoll.Enabled ? place - Player.Ragdoll.Offset : place;

    private void OnPlayerKnocked(bool isKnocked)
    {
        camera.SwitchTo(isKnocked ? ECameraType.Ragdoll : ECameraType.Player); // without the rest of LyingView, which would cover the screen about it
        if (!isKnocked && _course is null)
        {
            RunAsync(ComeToAsync).Forget(); // revived in the water
        }
        else if (isKnocked && !Player.Ragdoll.Enabled)
        {
            _course = _course.CancelToNull();
            AnimationState.ActivateRagdoll();
        }
    }
}

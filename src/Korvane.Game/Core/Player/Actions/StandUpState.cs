using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Gets up after a fall.</summary>
public sealed class StandUpState(PlayerActionStateMachine machine, LyingView view, PhysicsWorld world)
    : ActionStateBase<States.StandUpState>(machine, EAnimationState.StandUp), IExitableState, IUpdatableState
{
    private const float BellyHeight = 0.35f, Gap = 0.05f; // metres

    private bool _isUp;

    private QueryFilter Solid => new(LayerMask.World) { Ignore = Player.Transform.Object };

    public override void Enter()
    {
        StandUpright();
        CrawlOut();
        _isUp = false;
        AnimationState.AnimationEnded += OnAnimationEnded;
        base.Enter();
        view.Show();
    }

    public void Exit()
    {
        AnimationState.AnimationEnded -= OnAnimationEnded;
        view.Hide();
    }

    /// <summary>Who wants to walk but may not yet stands there for a moment, and must not be left lying in their own eyes.</summary>
    public void BatchedUpdate()
    {
        if (_isUp)
            Machine.TryEnterMotionStates();
    }

    /// <summary>Below a low roof nobody can stand: they get up at the nearest place that can be reached on the belly.</summary>
    private void CrawlOut()
    {
        const float Farthest = 8, Between = 0.5f;
        const int Ways = 16;
        var here = Player.Position;
        if (HasRoom(here))
            return;

        for (var metres = Between; metres < Farthest; metres += Between)
        {
            for (var way = 0; way < Ways; way++)
            {
                var (sin, cos) = MathF.SinCos(way * MathF.Tau / Ways);
                var from = here + Vector3.UnitY * BellyHeight;
                var beside = from + new Vector3(sin, 0, cos) * metres;
                if (world.IsBlocked(from, beside, Solid) || !world.Ray(beside, -Vector3.UnitY, out var floor, 1, Solid) || !HasRoom(floor.Point))
                    continue;

                Player.Transform.Position = floor.Point;
                return;
            }
        }
    }

    private bool HasRoom(Vector3 feet)
    {
        Player.ColliderData.GetCapsulePointsFromHit(feet + Vector3.UnitY * Gap, out var bottom, out var top);
        return world.HasRoom(bottom, top, Player.ColliderData.Radius, Solid);
    }

    private void OnAnimationEnded()
    {
        StandUpright();
        _isUp = true;
        Machine.TryEnterMotionStates();
    }
}

using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Animation;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>
/// Shows what another player does. Their places are played back a little later than they arrive, so starts, stops and
/// jumps wait just as long: or the legs would stand while the body still glides.
/// </summary>
internal sealed class StateReplay(NetworkClient client, CustomAnimationComponent animation)
{
    private const double LongestWait = 0.5; // seconds

    private readonly Queue<(double Time, EAnimationState State)> _waiting = new(4);

    public void Receive(EAnimationState old, EAnimationState state)
    {
        if (IsStep(old) && IsStep(state))
        {
            _waiting.Enqueue((client.Connection!.RemoteTime, state));
            return;
        }

        _waiting.Clear();
        animation.ForceSetState(state);
    }

    public void Update()
    {
        while (_waiting.TryPeek(out var next) && next.Time - client.Timeline.Time is <= 0 or > LongestWait)
            animation.ForceSetState(_waiting.Dequeue().State);
    }

    private static bool IsStep(EAnimationState state) => state is EAnimationState.Idle or EAnimationState.StartLocomotion
        or EAnimationState.Locomotion or EAnimationState.EndLocomotion or EAnimationState.Jump or EAnimationState.Fall
        or EAnimationState.Landing or EAnimationState.Parkour;
}

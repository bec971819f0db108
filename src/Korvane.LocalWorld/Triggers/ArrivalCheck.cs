using System.Numerics;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Triggers;

/// <summary>
/// Believes that somebody is at a place. The word that they are there travels faster than they do on our side, where
/// their way is played a little late, so whoever runs into a ring gets a moment to arrive.
/// </summary>
public sealed class ArrivalCheck(FrameTasks tasks, Clock time)
{
    private const double GraceSeconds = 0.6;

    private readonly HashSet<(WorldPlayer, Vector3)> _awaited = [];

    /// <param name="arrived">At once for who is there, never for who stays away.</param>
    public void Confirm(WorldPlayer player, Vector3 place, float reach, Action arrived)
    {
        if (IsThere())
            arrived();
        else if (_awaited.Add((player, place)))
            tasks.Detach(AwaitAsync(time.RealTime + GraceSeconds));

        bool IsThere() => player.Connection.IsOpen && Vector3.Distance(player.Position, place) <= reach;

        async Task AwaitAsync(double end)
        {
            await tasks.Until(() => IsThere() || time.RealTime >= end);
            _awaited.Remove((player, place));
            if (IsThere())
                arrived();
        }
    }
}

/*
 * Leads one player through a round of walls and counts the drawings. Launch picks the first
 * target, and each GraffitiMark either picks the next and raises Progressed or ends the round with
 * Finished. Targets are sent to the player through the gang provider.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>A round of drawings, as servers keep it: from wall to wall, each time to the nearest that isn't the gang's own.</summary>
public sealed class GraffitiActivity(IPlayer player, uint targetCount, IReadOnlyDictionary<uint, NetworkGraffiti> spots)
{
    private readonly EFraction _fractionCode = CodeOf(player);

    public event Action<GraffitiActivity>? Progressed;

    /// <summary>With the number of drawings.</summary>
    public event Action<GraffitiActivity, uint>? Finished;

    public IPlayer Player { get; private set; } = player;
    public uint TargetCount => targetCount;
    public uint CurrentCount { get; private set; }
    public uint RemainingCount => targetCount - CurrentCount;

    /// <summary>Null when every wall is the gang's own.</summary>
    public NetworkGraffiti? CurrentTarget { get; private set; }

    public void Launch()
    {
        SetCurrentTargetActivity();
        CurrentCount = 0;
    }

    public void GraffitiMark()
    {
        CurrentCount++;
        // With a target count of 3, the first two marks go on and the third finishes; the round
        // ends sooner if no foreign wall is left.
        if (CurrentCount < targetCount && spots.Values.Any(spot => spot.OwnerCode != CodeOf(Player)))
        {
            // Chosen before Progressed, so listeners read the new target. A wall whose OwnerCode
            // hasn't changed yet can be chosen again.
            SetCurrentTargetActivity();
            Progressed?.Invoke(this);
        }
        else
            Finished?.Invoke(this, CurrentCount);
    }

    public void SetCurrentTargetActivity()
    {
        // An own wall 5 away is passed over for a foreign one 12 away.
        CurrentTarget = spots.Values.OrderBy(spot => Vector3.Distance(spot.Transform.Position, Player.Position)).FirstOrDefault(spot => spot.OwnerCode != _fractionCode);
        if (CurrentTarget is { } target)
            Player.NetworkProviders.Get<INetworkGangFractionProvider>()?.AddGraffitiActivityTarget(target.Transform.Position);
    }

    /// <summary>
    /// Sends nothing by itself; the new player hears of a target at the next
    /// SetCurrentTargetActivity.
    /// </summary>
    public void SetPlayer(IPlayer other) => Player = other;

    private static EFraction CodeOf(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>()?.Fraction.Code ?? EFraction.None;
}

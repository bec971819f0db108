/*
 * Links the touch of a wall section to a request to the server. At scope start it registers one
 * check for whether the offer is shown and one handler for when it is taken; both go by the
 * section's current state. The handler sends only the section's index and leaves the wall itself
 * unchanged here.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>Asks the server to cut or mend a section. Gangs are offered the one, soldiers the other, and the rest is the server's business.</summary>
public sealed class ArmyWallService(TriggerInteractionService interactions, ILocalPlayerProvider players) : IScopeStart
{
    public void OnScopeStart() => interactions.Answer<ArmyWallTriggerMarker>(OnInteractionArmyWall, IsOffered);

    /// <summary>
    /// A missing player or faction provider gives null, which the comparison with true turns into
    /// no offer.
    /// </summary>
    private bool IsOffered(ArmyWallTriggerMarker touched) => players.Player?.NetworkProviders.Get<INetworkFractionProvider>()
        ?.HasFeature(touched.Wall.State == EArmyWallState.Broken ? EFractionFeature.Army : EFractionFeature.Gang) == true;

    private void OnInteractionArmyWall(ArmyWallTriggerMarker touched)
    {
        var (wall, providers) = (touched.Wall, players.Player?.NetworkProviders);
        // A solid section matches neither branch, so nothing is sent for it.
        if (wall.State == EArmyWallState.Broken)
            providers?.Get<INetworkArmyFractionProvider>()?.RequestRepairArmyWall(wall.Index);
        else if (wall.State == EArmyWallState.Breakable)
            providers?.Get<INetworkGangFractionProvider>()?.RequestBreakArmyWall(wall.Index);
    }
}

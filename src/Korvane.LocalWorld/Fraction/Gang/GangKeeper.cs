/*
 * Takes the commands that gang members send over the network, finds the player behind the
 * connection and hands the work to captures, army walls, thefts or drawings. It keeps no state and
 * checks nothing itself, so the rules for a command belong in the service that receives it.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Fraction.Army;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;

namespace Korvane.LocalWorld.Fraction.Gang;

/// <summary>Hears what gangs want to do, and passes it on to whoever decides.</summary>
public sealed class GangKeeper(Captures captures, ArmyWallKeeper walls, ArmyThefts thefts, Drawings drawings)
    : INetworkGangFractionProviderCommands, INetworkGangFractionProviderRequests
{
    /// <summary>
    /// What Begin returns is passed on to the same player as the answer; the other commands send
    /// nothing back from here.
    /// </summary>
    public void CmdRequestCapture(NetworkGangFractionProvider provider, ClientConnection sender) => sender.Player().Answer(captures.Begin(sender.Player()));

    public void CmdRequestBreakArmyWall(NetworkGangFractionProvider provider, int index, ClientConnection sender) => walls.Cut(sender.Player(), index);

    public void CmdRequestArmySteal(NetworkGangFractionProvider provider, string id, ClientConnection sender) => thefts.Steal(sender.Player(), id);

    public void CmdInteractGraffiti(NetworkGangFractionProvider provider, uint graffitiId, ClientConnection sender) => drawings.Finish(sender.Player(), graffitiId);

    /// <summary>
    /// The position goes straight back to the provider that asked, and nothing is remembered about
    /// it.
    /// </summary>
    public void AddGraffitiActivityTarget(NetworkGangFractionProvider provider, Vector3 position) => provider.Server.TargetAddGraffitiActivityTarget(position);

    public void RemoveGraffitiActivityTarget(NetworkGangFractionProvider provider) => provider.Server.TargetRemoveGraffitiActivityTarget();
}

/*
 * Answers the impound lot action by having the player's client show the lot under the id of the
 * host addressed; nothing is refused here, so a finished task with null goes back.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.People;
using Quillon.Scopes;

namespace Korvane.LocalWorld.OwnedCars;

/// <summary>Hosts who show somebody what was towed.</summary>
public sealed class ImpoundLotAction(Hosts hosts) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<ImpoundLotActionAsset>(static (player, _, npc) =>
    {
        player.Get<NetworkVehicleOwnershipProvider>().Server.TargetShowImpoundLot(npc.Id);
        return Task.FromResult<Refusal?>(null);
    });
}

/*
 * Registers, at scope start, what hosts with an ImpoundLotActionAsset answer: a player who may
 * shop is shown the impound lot under that host's id, and anyone else is shown nothing and gets
 * the refusal back.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Hosts who show somebody what was towed.</summary>
public sealed class ImpoundLotAction(Hosts hosts, Situations situations) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<ImpoundLotActionAsset>((player, _, npc) =>
    {
        var refusal = situations.Check(player, EPossibility.Shop);
        if (refusal is null)
            player.Get<NetworkVehicleOwnershipProvider>().Server.TargetShowImpoundLot(npc.Id);
        return Task.FromResult(refusal);
    });
}

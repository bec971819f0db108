using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Hosts who show somebody what was towed.</summary>
public sealed class ImpoundLotAction(Hosts hosts) : IScopeStart
{
    public void OnScopeStart() => hosts.Answer<ImpoundLotActionAsset>(static (player, _, npc) =>
    {
        player.Get<NetworkVehicleOwnershipProvider>().Server.TargetShowImpoundLot(npc.Id);
        return Task.FromResult<Refusal?>(null);
    });
}

/*
 * Carries out what a client asks for licences, vehicles and paint, once StaffRights lets the
 * sender do it. Vehicles come straight from WorldVehicles, so they need no deal, title or parking
 * place. Each one is also put on a stack kept with the sender's visit, from which
 * CmdRequestDespawn takes the newest.
 */
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Enums;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>What head admins may ask for to try things.</summary>
public sealed class DeveloperVehicles(WorldVehicles vehicles, Licences licences, StaffRights rights) : IVehicleSpawnRequestProviderCommands
{
    public void CmdAddLicense(VehicleSpawnRequestProvider provider, ELicense license, ClientConnection sender)
    {
        // An enum can hold numbers that have no name, so those and None are turned away before the
        // right is used.
        if (license != ELicense.None && Enum.IsDefined(license) && rights.TryUse(sender, "licence", $"{license}"))
            licences.Give(sender.Player(), license);
    }

    public void CmdRemoveLicense(VehicleSpawnRequestProvider provider, ELicense license, ClientConnection sender)
    {
        if (rights.TryUse(sender, "licence", $"no {license}"))
            licences.Revoke(sender.Player(), license);
    }

    public void CmdRequestSpawn(VehicleSpawnRequestProvider provider, uint modelId, bool isPartial, uint fractionId, ClientConnection sender)
    {
        if (!WorldVehicles.Knows(modelId) || !rights.TryUse(sender, "vehicle spawn", $"{modelId}"))
            return;

        var point = provider.GetPointData();
        // Fraction 0 makes the vehicle the sender's own, and for any other number the provider
        // says who owns it.
        var owner = fractionId == 0 ? OwnerData.CreatePrivateData(sender.Player().CharacterId) : provider.GetOwnerData(fractionId);
        // The owner is set in prepare, while the vehicle is being built, and not after Spawn has
        // returned it.
        var vehicle = vehicles.Spawn(modelId, point.Position + Roadside.Drop, point.Rotation, prepare: built => built.GiveTo(owner));
        sender.Player().Visit<Spawned>().Vehicles.Push(vehicle);
    }

    public void CmdRequestDespawn(VehicleSpawnRequestProvider provider, ClientConnection sender)
    {
        // With nothing on the stack it ends here, before any right is asked for.
        if (sender.Player().Visit<Spawned>().Vehicles.TryPop(out var last) && rights.TryUse(sender, "vehicle despawn", $"{last}"))
            vehicles.Remove(last);
    }

    public void CmdChangeColor(VehicleSpawnRequestProvider provider, uint carNetId, Color color, ClientConnection sender)
    {
        // Any vehicle in the world can be named by its network id, not just those spawned here.
        // Alpha is set to 1, so the paint is opaque whatever was sent.
        if (vehicles.Find(carNetId) is { } vehicle && rights.TryUse(sender, "vehicle paint", $"{vehicle}"))
            vehicle.Networked.Object.Get<NetworkVehicleModel>().Server.Color = color with { A = 1 };
    }

    private sealed class Spawned
    {
        /// <summary>
        /// After spawning A, B and C, the first despawn takes C and the next one B.
        /// </summary>
        public Stack<WorldVehicle> Vehicles { get; } = [];
    }
}

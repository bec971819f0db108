/*
 * Lets staff make vehicles, and move or sell those of the city. Spawn enters each new vehicle in
 * _made under its network id, and the Removing handler takes it out again. Remove and Paint accept
 * only vehicles in that table, while GoTo and Bring reach any vehicle that can be found. SellAsync
 * leaves the sale to CarSales and only logs it.
 */
using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Vehicles that the staff make, and the way to any vehicle of the city.</summary>
public sealed class StaffVehicles(WorldVehicles vehicles, WorldPlayers players, Seating seats, Roadside roadside, Travels travels, CarSales sales, AuditLog log, Jail jail, Clock time) : IScopeStart
{
    private const int Most = 50;

    private readonly Dictionary<uint, AdminVehicleInfo> _made = [];

    /// <summary>
    /// Raised for other vehicles as well; removing a key that isn't there does nothing. Without
    /// this, vehicles that are gone would still count towards the limit of 50.
    /// </summary>
    public void OnScopeStart() => vehicles.Removing += vehicle => _made.Remove(vehicle.NetId);

    public AdminVehicleInfo[] Read() => [.. _made.Values];

    /// <param name="fractionId">0 for whoever makes it.</param>
    public void Spawn(WorldPlayer admin, uint modelId, Color color, uint fractionId)
    {
        // All three checks come before anything is spawned, so a refusal leaves no vehicle behind.
        // An unknown model and an unknown faction get the same notice.
        if (_made.Count >= Most || !WorldVehicles.Knows(modelId) || FindOwner(admin, fractionId) is not { } owner)
        {
            admin.Notify(ENotificationType.Warning, _made.Count >= Most ? "_adminVehicleTooMany" : "_adminVehicleUnknown");
            return;
        }

        var (position, rotation) = roadside.FindBeside(admin.Place, modelId);
        var vehicle = vehicles.Spawn(modelId, position, rotation, color);
        vehicle.GiveTo(owner);
        // Add throws on a key that exists, so it relies on entries leaving the table together with
        // their vehicles.
        _made.Add(vehicle.NetId, new(vehicle.NetId, modelId, admin.Nickname, time.UtcNow.ToLocalTime().ToString("HH:mm", CultureInfo.InvariantCulture)));
        log.Write(admin, "vehicle spawn", $"{vehicle}");
    }

    /// <summary>Only what the staff have made.</summary>
    public void Remove(WorldPlayer admin, uint netId)
    {
        if (!_made.ContainsKey(netId) || vehicles.Find(netId) is not { } vehicle || !MayMove(admin, vehicle))
            return;

        // Logged first, while the vehicle is still there to be described.
        log.Write(admin, "vehicle despawn", $"{vehicle}");
        vehicles.Remove(vehicle);
    }

    public void Paint(WorldPlayer admin, uint netId, Color color)
    {
        if (!_made.ContainsKey(netId) || vehicles.Find(netId) is not { } vehicle)
            return;

        vehicle.Networked.Object.Get<NetworkVehicleModel>().Server.Color = color;
        log.Write(admin, "vehicle paint", $"{vehicle}");
    }

    public void GoTo(WorldPlayer admin, uint netId)
    {
        // Null stands for no objection and lets the journey go on. A prisoner is told why not,
        // since travelling would take them out of prison.
        if (vehicles.Find(netId) is not { } vehicle || admin.Answer(jail.Holds(admin) ? new("_inJail") : null) != EResult.Success)
            return;

        // Only X and Z are passed on; the height is left to SendToStreet.
        travels.SendToStreet(admin, new(vehicle.Position.X, vehicle.Position.Z));
        log.Write(admin, "vehicle goto", $"{vehicle}");
    }

    /// <summary>With whoever sits in it.</summary>
    public void Bring(WorldPlayer admin, uint netId)
    {
        // Unlike Remove, this doesn't ask who made the vehicle, only whether somebody of higher
        // rank sits in it.
        if (vehicles.Find(netId) is not { } vehicle || !MayMove(admin, vehicle))
            return;

        var (position, rotation) = roadside.FindBeside(admin.Place, vehicle.Config.Ref.Id);
        vehicle.Networked.Object.Get<ReconcilingVehicleNetworkTransform>().ServerTeleport(position, rotation);
        log.Write(admin, "vehicle bring", $"{vehicle}");
    }

    /// <summary>Back to the works. Its owner is paid.</summary>
    public async Task SellAsync(WorldPlayer admin, uint characterId, uint vehicleId)
    {
        // The log entry waits for the outcome, so a refused sale is shown to the admin but not
        // logged.
        if (admin.Answer(await sales.SellForOwnerAsync(Holder.Character(characterId), vehicleId)) == EResult.Success)
            log.Write(admin, "vehicle sell", $"{vehicleId}", characterId);
    }

    /// <summary>Not with somebody in it who stands above them.</summary>
    private bool MayMove(WorldPlayer admin, WorldVehicle vehicle)
    {
        // Equal rank is allowed: an admin of level 3 may move a vehicle with another level 3 in
        // it, but not with a level 4. Seats are looked up only for players who stand higher.
        var mayMove = players.All.All(rider => rider.AdminLevel <= admin.AdminLevel || !seats.TryGetRide(rider, out var ride, out _) || ride != vehicle);
        if (!mayMove)
            admin.Notify(ENotificationType.Warning, "_adminVehicleAbove");
        return mayMove;
    }

    /// <summary>
    /// The two special numbers are matched before the enum is asked. Any other number must name a
    /// defined faction, or null makes Spawn refuse.
    /// </summary>
    private static OwnerData? FindOwner(WorldPlayer admin, uint fractionId) => fractionId switch
    {
        0 => OwnerData.CreatePrivateData(admin.CharacterId),
        NetworkAdminProvider.AllPlayersFractionId => OwnerData.CreatePublicData(),
        _ => Enum.IsDefined((EFraction)fractionId) ? OwnerData.CreateFractionData(fractionId, 0) : null,
    };
}

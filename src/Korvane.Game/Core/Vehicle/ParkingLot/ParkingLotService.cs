/*
 * Asks the server side for the way to a vehicle and turns its answers into notifications. Find
 * sends a request whose callback draws the path, while the answers to renting and giving up a
 * place arrive as events that OnScopeStart hooks up through the player's ownership provider. The
 * two name helpers turn ids and types of places into what the interface shows. Requests to rent or
 * give up a place are not sent from here.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.ParkingLot;

public sealed record ParkingLotServiceConfig
{
    public NotificationConfig VehicleNotFound { get; init; } = NotificationConfig.Warning("_carNotFound");
    public NotificationConfig SuccessFounded { get; init; } = NotificationConfig.Success("_carFound");
    public NotificationConfig RentSuccess { get; init; } = NotificationConfig.Success("_parkingRented");
    public NotificationConfig RentDenied { get; init; } = NotificationConfig.Warning("_parkingNotRented");
    public NotificationConfig SellSuccess { get; init; } = NotificationConfig.Success("_parkingGivenUp");
    public NotificationConfig SellDenied { get; init; } = NotificationConfig.Warning("_parkingNotGivenUp");

    public IReadOnlyDictionary<EParkingLotType, string> ParkingLotLocalizationMap { get; init; } = new Dictionary<EParkingLotType, string>
    {
        [EParkingLotType.Home] = "_parkingAtHome", [EParkingLotType.Apartment] = "_parkingAtFlat", [EParkingLotType.Parking] = "_parkingAtParking",
    };
}

/// <summary>Leads to the player's vehicles, and tells how renting a parking place went.</summary>
public sealed class ParkingLotService(
    INotificationService notices, ILoaderViewService loader, Own<INetworkVehicleOwnershipProvider> garage,
    GameConfig<ParkingLotServiceConfig> config, MapSystem map, ILocalizationController texts)
    : IScopeStart
{
    /// <summary>
    /// The root of this is about 0.00001 m, so only a position practically at the origin falls
    /// below it.
    /// </summary>
    private const float Nowhere = 9.99999944e-11f; // squared metres

    public void OnScopeStart()
    {
        // The second lambda must remove the very handler that the first adds, or answers would go
        // on arriving from a provider that is no longer followed.
        garage.Follow(line => line.ResponseRentParkingLotReceived += OnRented, line => line.ResponseRentParkingLotReceived -= OnRented);
        garage.Follow(line => line.ResponseSellParkingLotReceived += OnGivenUp, line => line.ResponseSellParkingLotReceived -= OnGivenUp);
    }

    /// <summary>Draws the way to it on the map.</summary>
    public void Find(uint vehicleId) => garage.Value?.RequestFind(vehicleId, position =>
    {
        // The origin stands for a vehicle that wasn't found; a path drawn to it would lead the
        // player astray.
        if (position.LengthSquared() < Nowhere)
        {
            notices.AddNotification(config.Value.VehicleNotFound);
            return;
        }

        map.AddChosenPath(position);
        notices.AddNotification(config.Value.SuccessFounded);
    });

    /// <summary>As players know it, such as "Quay Parking, 1".</summary>
    public string GetParkingLotName(string? parkingLotId) => parkingLotId?.Split(' ') is [var parking, var number]
        ? $"{texts.GetFormattedLocalizedString($"_place_{parking}")}, {number}"
        : "";

    /// <summary>
    /// A type missing from the map gives an empty key instead of an exception.
    /// </summary>
    public string GetParkingLotLocalizationKey(EParkingLotType type) => config.Value.ParkingLotLocalizationMap.GetValueOrDefault(type, "");

    private void OnRented(bool isSuccess, string parkingLotId)
    {
        // Only success names the place: the id "quay 2" becomes the text of "_place_quay" followed
        // by ", 2". An id that doesn't split at spaces into exactly two parts leaves the name
        // empty.
        notices.AddNotification(isSuccess
            ? config.Value.RentSuccess.CreateDataWithOverloadParameters([GetParkingLotName(parkingLotId)])
            : config.Value.RentDenied.CreateData());
        // Hidden after a refusal as well, or the loader would stay up.
        loader.Hide();
    }

    private void OnGivenUp(bool isSuccess)
    {
        notices.AddNotification(isSuccess ? config.Value.SellSuccess : config.Value.SellDenied);
        loader.Hide();
    }
}

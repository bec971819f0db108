/*
 * Runs the window that lists the player's vehicles and sends requests to find or evacuate one and
 * to add or remove its co-owners. Opening a panel stores the vehicle's id in _vehicleId; the
 * button pressed afterwards brings only an index or a nickname, which is joined with that id.
 * Co-owners are asked for at each Show and arrive later through an event that refills _coOwners.
 * The list with its pictures comes from VehicleOwnershipService and is released again in Detach.
 */
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Vehicle.Service;

/// <summary>The server charges the same fees.</summary>
public sealed record VehiclesManagementServiceConfig
{
    public int CoOwnersLimit { get; init; } = 5;
    /// <summary>
    /// The prices in this record are only shown. The requests carry no price, so a change here
    /// alone would show a fee other than the one the server charges.
    /// </summary>
    public int AddCoOwnerPrice { get; init; } = 500;
    public int RemoveCoOwnerPrice { get; init; } = 500;
    public string AddCoOwnerTextKey { get; init; } = "_vehiclesAddCoOwnerText";
    public string RemoveCoOwnerTextKey { get; init; } = "_vehiclesRemoveCoOwnerText";
    public string AddCoOwnerButtonKey { get; init; } = "_vehiclesAddCoOwnerPrice";
    public string RemoveCoOwnerButtonKey { get; init; } = "_vehiclesRemoveCoOwnerPrice";
    public int EvacuatePrice { get; init; } = 300;
    public string EvacuateContentKey { get; init; } = "_vehicleEvacuateContent";
    public string EvacuatePriceKey { get; init; } = "_vehicleEvacuatePrice";
    /// <summary>
    /// For a blank nickname, both when adding and when removing.
    /// </summary>
    public NotificationConfig InputFieldIsEmpty { get; init; } = NotificationConfig.Warning("_carFieldEmpty");
}

/// <summary>The window with all vehicles of the player: where they are, and who else may drive them.</summary>
public sealed class VehiclesManagementService(
    IViewService views, Own<INetworkVehicleOwnershipProvider> garage, VehicleOwnershipService vehicles, ParkingLotService parkings,
    GameConfig<VehiclesManagementServiceConfig> config, ILocalizationController texts, INotificationService notices, ILoaderViewService loader)
    : Presenter<VehiclesManagementView>(views.GetViewProvider<VehiclesManagementViewProvider>())
{
    /// <summary>
    /// By vehicle id. Holds the last answer of the server and is replaced as a whole.
    /// </summary>
    private readonly Dictionary<uint, string[]> _coOwners = [];
    private uint _vehicleId; // of the panel that was opened last

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        garage.Follow(line => line.CoOwnersReceived += OnCoOwnersReceived, line => line.CoOwnersReceived -= OnCoOwnersReceived);
    }

    public void Show()
    {
        if (!Screen.IsReady)
            Screen.Show();
        // Asked for on each call, even if the window is already open, so a second Show refreshes
        // the co-owners without building the vehicle list again.
        RequestCoOwners();
    }

    public void Hide()
    {
        if (Screen.IsReady)
            Screen.Hide();
    }

    /// <summary>
    /// Takes no callback: the answer comes through CoOwnersReceived to OnCoOwnersReceived.
    /// </summary>
    public void RequestCoOwners() => garage.Value?.RequestCoOwners();
    public void Find(uint vehicleId) => parkings.Find(vehicleId);

    /// <summary>
    /// Closes the window first and covers the wait with the loader, whose Hide is handed over as
    /// the callback of the request.
    /// </summary>
    public void RequestEvacuate(uint vehicleId, string parkingLotId)
    {
        Hide();
        loader.Show();
        garage.Value?.RequestEvacuate(vehicleId, parkingLotId, loader.Hide);
    }

    public void RequestAddCoOwner(uint vehicleId, string nickname) => garage.Value?.RequestAddCoOwner(vehicleId, nickname);
    public void RequestRemoveCoOwner(uint vehicleId, string nickname) => garage.Value?.RequestRemoveCoOwner(vehicleId, nickname);

    protected override void Attach(VehiclesManagementView view)
    {
        // The list is still loading at this point, so the window opens on its tab before there is
        // anything in it.
        view.SetState(EVehiclesManagementViewState.Vehicles);
        // Some handlers are the view's own methods. Removing them in Detach works because two
        // delegates of the same object and method are equal.
        view.ToggleClicked += view.SetState;
        view.CloseClicked += Hide;
        view.FindClicked += Find;
        view.EvacuateClicked += ShowEvacuation;
        view.EvacuateBackClicked += view.HideEvacuateView;
        view.SelectSpawnClicked += Evacuate;
        view.AddCoOwnerClicked += ShowNewCoOwner;
        view.AddCoOwnerApplied += AddCoOwner;
        view.AddCoOwnerCanceled += view.HideAddCoOwnerView;
        view.RemoveCoOwnerClicked += ShowCoOwners;
        view.RemoveCoOwnerApplied += RemoveCoOwner;
        view.RemoveCoOwnerCanceled += view.HideRemoveCoOwnerView;
        // The callback comes only after the pictures have loaded, which can be long after Attach
        // has returned.
        vehicles.CreateMyVehiclesViewData(made =>
        {
            // By then the window may be closed, or open again with another view; the list belongs
            // only to the view that asked for it.
            if (View != view)
                return;

            view.SetData(made);
            // Goes back to the vehicles even if the player chose another tab during the loading.
            view.SetState(EVehiclesManagementViewState.Vehicles);
        });
    }

    protected override void Detach(VehiclesManagementView view)
    {
        view.ToggleClicked -= view.SetState;
        view.CloseClicked -= Hide;
        view.FindClicked -= Find;
        view.EvacuateClicked -= ShowEvacuation;
        view.EvacuateBackClicked -= view.HideEvacuateView;
        view.SelectSpawnClicked -= Evacuate;
        view.AddCoOwnerClicked -= ShowNewCoOwner;
        view.AddCoOwnerApplied -= AddCoOwner;
        view.AddCoOwnerCanceled -= view.HideAddCoOwnerView;
        view.RemoveCoOwnerClicked -= ShowCoOwners;
        view.RemoveCoOwnerApplied -= RemoveCoOwner;
        view.RemoveCoOwnerCanceled -= view.HideRemoveCoOwnerView;
        // The view lets go of its items before their pictures are released; the other way round it
        // would still hold pictures that are already given back.
        view.Clear();
        // Also drops a list that is still loading, so its callback does not come.
        vehicles.ReleaseViewData();
    }

    private void OnCoOwnersReceived(CoOwnersData[]? data)
    {
        // Emptied first, so that a vehicle missing from the new answer does not keep its old
        // co-owners.
        _coOwners.Clear();
        // A null answer counts as no vehicles, and a null list as no co-owners. If an id comes
        // twice, the later entry wins.
        foreach (var vehicle in data ?? [])
            _coOwners[vehicle.VehicleId] = vehicle.CoOwners ?? [];
        // Ends the wait that RemoveCoOwner begins. The removal has no callback of its own, so the
        // next list of co-owners is what takes the loader away.
        loader.Hide();
    }

    private void ShowEvacuation(VehicleViewItemData vehicle)
    {
        _vehicleId = vehicle.Id;
        // The names must keep the order of ParkingLotSyncData, because the view answers with an
        // index and Evacuate uses it on that same list.
        View?.ShowEvacuateView(Write(config.Value.EvacuateContentKey, vehicle), texts.GetFormattedLocalizedString(config.Value.EvacuatePriceKey, config.Value.EvacuatePrice),
            [.. garage.Value!.ParkingLotSyncData.Select(NameOf)]);
    }

    /// <summary>The id names the place in the city and the number there: "parking_1 3".</summary>
    private string NameOf(ParkingLotSyncData place) =>
        $"{Write(parkings.GetParkingLotLocalizationKey(place.Type))}: {parkings.GetParkingLotName(place.Id)}";

    /// <summary>
    /// The index counts in the list of places, which is read anew here, so its range is checked
    /// against the present count. With three places 0 to 2 pass, while -1 and 3 do nothing.
    /// </summary>
    private void Evacuate(int index)
    {
        if (garage.Value is { } ownership && index >= 0 && index < ownership.ParkingLotSyncData.Count)
            RequestEvacuate(_vehicleId, ownership.ParkingLotSyncData[index].Id!);
    }

    private void ShowNewCoOwner(VehicleViewItemData vehicle)
    {
        // Remembered because AddCoOwnerApplied brings only the nickname.
        _vehicleId = vehicle.Id;
        View?.ShowAddCoOwnerView(Write(config.Value.AddCoOwnerTextKey, vehicle), texts.GetFormattedLocalizedString(config.Value.AddCoOwnerButtonKey, config.Value.AddCoOwnerPrice));
    }

    private void AddCoOwner(string nickname)
    {
        // The panel closes before the text is checked, so after the warning the player has to open
        // it again.
        View?.HideAddCoOwnerView();
        if (string.IsNullOrWhiteSpace(nickname))
            notices.AddNotification(config.Value.InputFieldIsEmpty);
        else
            RequestAddCoOwner(_vehicleId, nickname);
    }

    /// <summary>
    /// Shows what the last answer said. A vehicle that it did not name, or any vehicle before the
    /// first answer, gets an empty list to choose from.
    /// </summary>
    private void ShowCoOwners(VehicleViewItemData vehicle)
    {
        _vehicleId = vehicle.Id;
        View?.ShowRemoveCoOwnerView(Write(config.Value.RemoveCoOwnerTextKey, vehicle), texts.GetFormattedLocalizedString(config.Value.RemoveCoOwnerButtonKey, config.Value.RemoveCoOwnerPrice),
            _coOwners.GetValueOrDefault(vehicle.Id, []));
    }

    private void RemoveCoOwner(string nickname)
    {
        View?.HideRemoveCoOwnerView();
        if (string.IsNullOrWhiteSpace(nickname))
        {
            notices.AddNotification(config.Value.InputFieldIsEmpty);
            return;
        }

        // Stays up until OnCoOwnersReceived. Adding a co-owner shows no loader.
        loader.Show();
        RequestRemoveCoOwner(_vehicleId, nickname);
    }

    private string Write(string key) => texts.GetFormattedLocalizedString(key);

    /// <summary>
    /// The vehicle's name is itself a text key, so it is translated first and then put into the
    /// outer text.
    /// </summary>
    private string Write(string key, VehicleViewItemData vehicle) => texts.GetFormattedLocalizedString(key, texts.GetFormattedLocalizedString(vehicle.Name));
}

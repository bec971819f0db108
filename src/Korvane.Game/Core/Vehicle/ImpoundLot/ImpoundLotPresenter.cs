/*
 * Runs the dialogue in which the player has a vehicle fetched from the lot. The service follows
 * two network providers: one brings the premium state, from which the price is worked out, the
 * other the clerk's number, which is passed on only when the garage holds a vehicle. The presenter
 * keeps that number, opens the screen, fills it with the player's vehicles and asks for
 * confirmation. A confirmed request goes back through the service with the same clerk's number,
 * and its callback closes the screen.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Premium;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.ImpoundLot;

public sealed record ImpoundLotServiceConfig
{
    public long Price { get; init; } = 500;
    public long PremiumPrice { get; init; }
    public NetworkPopUpConfig SpawnPopUpConfig { get; init; } = new(new("_place_impound_1", "_carFetchSure"));

    /// <summary>For those who pay nothing.</summary>
    public NetworkPopUpConfig FreeSpawnPopUpConfig { get; init; } = new(new("_place_impound_1", "_carFetchFreeSure"));
    public NotificationConfig YouHaveNoVehicles { get; init; } = NotificationConfig.Log("_carsNone");
}

/// <summary>The lot that the server shows to somebody who has spoken with its clerk.</summary>
public sealed class ImpoundLotService(
    GameConfig<ImpoundLotServiceConfig> config, INotificationService notices, Own<INetworkVehicleOwnershipProvider> garage,
    Own<INetworkPremiumProvider> premium, Clock clock)
    : IScopeStart
{
    private PremiumStateData _premiumState;

    /// <summary>With the number of the clerk.</summary>
    public event Action<uint>? ImpoundLotShowed;

    /// <summary>
    /// Worked out on each read, so the regular fee returns once the premium time has run out, even
    /// if no new catalog arrives. With the defaults that is 0 while premium lasts and 500
    /// otherwise.
    /// </summary>
    public long Price => _premiumState.IsActive && _premiumState.ExpiresAtUtcTicks > clock.UtcNow.Ticks ? config.Value.PremiumPrice : config.Value.Price;
    public NetworkPopUpData SpawnPopUp => (Price > 0 ? config.Value.SpawnPopUpConfig : config.Value.FreeSpawnPopUpConfig).Data;

    public void OnScopeStart()
    {
        garage.Follow(line => line.ImpoundLotShowed += Show, line => line.ImpoundLotShowed -= Show);
        premium.Follow(line => line.CatalogChanged += Take, line => line.CatalogChanged -= Take);
    }

    /// <summary>
    /// While the garage has no value, nothing is sent and the callback isn't called.
    /// </summary>
    public void RequestSpawnVehicle(uint npcId, uint vehicleId, EBalanceType balance, Action callback) =>
        garage.Value?.RequestSpawnAtImpoundLot(npcId, vehicleId, balance, callback);

    private void Take(PremiumCatalogData catalog) => _premiumState = catalog.State;

    private void Show(uint npcId)
    {
        if (garage.Value!.VehiclesSyncData.Count == 0)
            notices.AddNotification(config.Value.YouHaveNoVehicles);
        else
            ImpoundLotShowed?.Invoke(npcId);
    }
}

/// <summary>Lets the player choose one, and pay.</summary>
public sealed class ImpoundLotPresenter(
    VehicleOwnershipService vehicles, ImpoundLotService service, ILoaderViewService loader, PopUpService popUps, IViewService views, ILocalizationController texts)
    : Presenter<ImpoundLotView>(views.GetViewProvider<ImpoundLotViewProvider>())
{
    private uint _npcId;
    private VehicleViewItemData[] _itemsData = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.ImpoundLotShowed += Show;
    }

    public override void Dispose()
    {
        service.ImpoundLotShowed -= Show;
        base.Dispose();
    }

    protected override void Attach(ImpoundLotView view)
    {
        view.SpawnClicked += Ask;
        view.CloseClicked += Close;
        vehicles.CreateMyVehiclesViewData(made =>
        {
            // The list may come after this view was detached, so it is dropped unless the view is
            // still the current one. The stored array is what Ask searches by id.
            if (View == view)
                view.SetItems(_itemsData = made, service.Price);
        });
    }

    protected override void Detach(ImpoundLotView view)
    {
        view.SpawnClicked -= Ask;
        view.CloseClicked -= Close;
        view.Clear();
        vehicles.ReleaseViewData();
    }

    private void Show(uint npcId)
    {
        // Kept here because the request needs it later, after the player has chosen and confirmed.
        _npcId = npcId;
        Screen.Show();
    }

    private void Ask(uint vehicleId)
    {
        var name = _itemsData.First(vehicle => vehicle.Id == vehicleId).Name;
        // The order counts: the name fills the first place in the text, the price the second.
        var question = service.SpawnPopUp with { ContentParameters = [texts.GetFormattedLocalizedString(name), MoneyFormatter.Format(service.Price)] };
        // Above zero, the payment pop-up supplies the balance to charge. At zero a plain
        // confirmation is enough, and Cash merely fills the parameter.
        if (service.Price > 0)
            popUps.ShowConfirmPayment(question, Fetch);
        else
            popUps.ShowConfirm(question, isConfirmed => Fetch(isConfirmed, EBalanceType.Cash), useLoader: true);

        void Fetch(bool isConfirmed, EBalanceType balance)
        {
            // A refusal leaves the list open for another choice.
            if (isConfirmed)
                service.RequestSpawnVehicle(_npcId, vehicleId, balance, Close);
        }
    }

    private void Close()
    {
        Screen.Hide();
        loader.Hide();
    }
}

/*
 * Brings the trade in vehicles into the game: its texts, its windows, the settings of its
 * services, sample windows for the gallery, and the template of the trigger around pumps. Prices
 * come from CarTable, so that services and windows work with the same numbers. Tuning and
 * AddTemplates belong together: the settings name the pump template by key and list the stations,
 * and the template registered under that key supplies the trigger.
 */
using System.Numerics;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.GasStation;
using Korvane.Game.Core.Vehicle.ImpoundLot;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.UI;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.Shared;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Korvane.Plan;
using Quillon;
using Quillon.Assets;
using Quillon.Interface;
using Quillon.Physics;

namespace Korvane.Content.Vehicles.Ownership;

/// <summary>All that belongs to an own vehicle: showrooms, pumps, parkings and their windows.</summary>
public sealed class OwnedVehiclesContent : FeatureContent
{
    /// <summary>
    /// Both the asset key in Tuning and the name under which AddTemplates registers; if the two
    /// differ, the reference finds no template.
    /// </summary>
    private const string Pumps = "Pumps";
    private const float PumpReach = 9; // metres

    private static IEnumerable<Plan.Place> Stations => Places.All.Where(static place => place.Kind == "gas_station");

    public override IEnumerable<GameText> Texts => CarTradeTexts.All;

    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<VehicleShopViewProvider, VehicleShopView>(EViewSortingOrder.Center, Stage with { IsAlwaysCached = true }),
        Screen<VehicleSellViewProvider, VehicleSellView>(EViewSortingOrder.Center, Window),
        Screen<VehiclesManagementViewProvider, VehiclesManagementView>(EViewSortingOrder.Center, Window),
        Screen<GasStationViewProvider, GasStationView>(EViewSortingOrder.Center, Window),
        Screen<ImpoundLotViewProvider, ImpoundLotView>(EViewSortingOrder.Center, Window),
    ];

    /// <summary>
    /// Map positions are flat, so a station's Y becomes Z in the world, at height 0. The station
    /// ids tie the triggers to the fuel groups and must be the same in both. Each station sells
    /// gas, and those with plugs stand in the electric group as well. Giving a key and taking it
    /// back both cost CoOwnerPrice, 500.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        new VehicleShopServiceConfig(0.4f),
        new VehicleShopPresenterConfig(),
        new VehicleOwnershipServiceConfig(),
        new ParkingLotServiceConfig(),
        new RentableParkingServiceConfig(),
        new ImpoundLotServiceConfig { Price = CarTable.ImpoundPrice, PremiumPrice = 0 },
        new VehiclesManagementServiceConfig
        {
            CoOwnersLimit = CarTable.CoOwnersLimit, AddCoOwnerPrice = CarTable.CoOwnerPrice, RemoveCoOwnerPrice = CarTable.CoOwnerPrice,
            EvacuatePrice = CarTable.EvacuationPrice,
        },
        new GasStationServiceConfig
        {
            TriggerMarkerTemplateReference = AssetKeys.Of(Pumps),
            QuestStep = "first_day/wheels/fuel",
            TriggerDataList = [.. Stations.Select(static station => new TriggerData(
                station.Id, new(new(station.Position.X, 0, station.Position.Y), Quaternion.Identity), Vector3.One))],
            FuelTypeGroups =
            [
                new(EVehicleFuelType.Gas, [.. Stations.Select(static station => station.Id)]),
                new(EVehicleFuelType.Electric, [.. Stations.Where(static station => station.HasPlugs).Select(static station => station.Id)]),
            ],
        },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("dealer", static () => Show(new VehicleShopView(), static view =>
        {
            var stock = CarTable.StockOf(Places.Named("cars_1"));
            view.SetItems([.. stock.Select(static offer => new VehicleShopItemViewData(offer.ModelId, VehicleModels.Get((int)offer.ModelId).Name))]);
            view.SetMoney(EBalanceType.Cash, 1_480);
            view.SetMoney(EBalanceType.Bank, 96_200);
            view.SetHardCurrency(250);
            view.SetSelectedColor(Paints.All[3].Color);
            // The offer is found by its position and the configuration by its id. They show the
            // same car only while models 1 to 8 are all for sale at this dealer, in that order;
            // with fewer than eight offers the index throws.
            var (chosen, config) = (stock[7], GameVehicles.Configs.ModelConfigs.First(static model => model.Ref.Id == 8));
            view.SelectItem(new(chosen.ModelId, config.Name, chosen.Price, chosen.HardCurrencyPrice, config.Parameters));
        })),
        ("cars", static () => Show(new VehiclesManagementView(), static view =>
        {
            view.SetData(Garage());
            view.SetState(EVehiclesManagementViewState.Vehicles);
        })),
        ("cars-keys", static () => Show(new VehiclesManagementView(), static view =>
        {
            view.SetData(Garage());
            view.SetState(EVehiclesManagementViewState.Management);
            view.ShowRemoveCoOwnerView("Who gives back the key of your Biscuit?", "A new lock costs $500.", ["Juniper Lindqvist", "Omar Vale"]);
        })),
        ("car-sale", static () => Show(new VehicleSellView(), static view => view.ShowSelectView(true))),
        ("car-sale-kv", static () => Show(new VehicleSellView(), static view => view.ShowSelectView(false))),
        ("car-price", static () => Show(new VehicleSellView(), static view => view.ShowPlayerSellView("What does Omar Vale pay for your Biscuit?", "The works pay $10,500."))),
        ("fuel", static () => Show(new GasStationView(), static view =>
        {
            view.ToggleGovernmentButton(false);
            view.SetMaxAmount(148, 150);
            view.SetAmount(148);
            // Goes with the amount above: 148 units at 20 each make 2960. The view is simply told
            // the sum here.
            view.SetPrice(2960);
            view.TogglePayments(byCash: false, byCard: true);
        })),
        ("impound", static () => Show(new ImpoundLotView(), static view => view.SetItems(Garage(), CarTable.ImpoundPrice))),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock) => Add(assets, Pumps, BuildPumps);

    private static Canvas Show<T>(T view, Action<T> fill) where T : BaseView, new() => HudScreens.Show(HudScreens.Fill(view, fill));

    /// <summary>
    /// Three sample vehicles. Fleet.All begins with the models, so id - 1 finds the right one as
    /// long as their ids run from 1 without a gap. The remainder picks the paint: 13 gets number 3.
    /// No stock is passed for the icons, so Get falls back to Stock.None. The name key has the same
    /// form as the one VehicleFitter gives its marker.
    /// </summary>
    private static VehicleViewItemData[] Garage() =>
        [.. new[] { 1, 2, 13 }.Select(static id => new VehicleViewItemData((uint)id, $"_vehicle{id}", VehicleIcons.Get(Fleet.All[id - 1]).IconData, Paints.All[id % 10].Color))];

    /// <summary>It reaches from the sea to the hills, because its place is only known on the map.</summary>
    private static GameObject BuildPumps()
    {
        var pumps = new GameObject(Pumps) { Layer = Layers.Trigger };
        // PumpReach is measured from the middle, so the box is 18 metres wide and deep. As Tuning
        // sets the triggers at height 0, its 400 metres reach from 200 below to 200 above, and a
        // station on a hill is covered without its height being known.
        pumps.Add(new BoxCollider { IsTrigger = true, Size = new(PumpReach * 2, 400, PumpReach * 2) });
        pumps.Add<GasStationTriggerMarker>();
        return pumps;
    }
}

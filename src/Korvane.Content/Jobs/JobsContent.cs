/*
 * Gathers what the port, taxi and lorry jobs need and hands it out through the members of
 * FeatureContent. Tuning and templates belong together: the configs name a template by its key,
 * and AddTemplates registers the object under the same key. The port's keys come from PortTable,
 * its loads from Loads and LoadObjects. The gallery fills the views with made-up calls, orders and
 * prices.
 */
using Korvane.Content.Audio;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Storage;
using Korvane.Content.Texts;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Minigames.DropboxMinigame;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Taxi;
using Korvane.Game.UI.Truck;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Content.Jobs;

/// <summary>Honest work: its words, points, games and screens.</summary>
public sealed class JobsContent : FeatureContent
{
    /// <summary>
    /// Used by the taxi's and the lorry's config and by AddTemplates, so both jobs mark their stops
    /// with the same ring.
    /// </summary>
    private const string Stop = "Job/Stop";
    private const float StopRadius = 5; // metres

    /// <summary>
    /// Goes into the dropbox game when its template is built; the low alpha of 0.28 lets the game
    /// show through the blink.
    /// </summary>
    private static readonly MinigamesScreenConfig Blink = new()
    {
        WinColor = Palette.Good.WithAlpha(0.28f), LoseColor = Palette.Bad.WithAlpha(0.28f), BlinkDuration = 0.8f,
    };

    public override IEnumerable<GameText> Texts => JobTexts.All;
    public override IEnumerable<Item> Items => Loads.All;
    public override IEnumerable<SoundFamily> Sounds => [new PortSounds()];
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<TaxiCallsProvider, TaxiCallsView>(EViewSortingOrder.UpperCenter, Form),
        Screen<TaxiPriceProvider, TaxiPriceView>(EViewSortingOrder.UpperCenter, Form),
        Screen<TruckOrdersViewProvider, TruckOrdersView>(EViewSortingOrder.Center, Window),
    ];

    /// <summary>
    /// The taxi's notifications hold keys of JobTexts, not finished words. The notice of arrival is
    /// cut to 1.5 to make way for the one about the money.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        PortTable.Config,
        LoadObjects.Config,
        new TaxiServiceConfig
        {
            ActiveCallCancelled = NotificationConfig.Warning("_taxiGone"),
            RideStarted = new() { LocalizationKey = "_taxiRide" },
            RideFinished = NotificationConfig.Log("_taxiRideOver") with { ShowTime = 1.5f }, // then comes what it has brought
            TriggerVisualPrefab = AssetKeys.Of(Stop),
        },
        new TruckJobServiceConfig { TriggerVisualPrefab = AssetKeys.Of(Stop) },
    ];

    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("dropbox", static () =>
        {
            var game = new DropboxMinigameView();
            game.Activate(new());
            return game;
        }),
        ("taxi-calls", static () => HudScreens.Show(HudScreens.Drive(), HudScreens.Fill(new TaxiCallsView(), static view =>
        {
            // Three different calls and four alike from the loop make seven, enough to see how the
            // list looks when it fills up.
            view.AddItem(1, "Lemon Steps", "320 m");
            view.AddItem(2, "Old Quay", "1.24 km");
            view.AddItem(3, "Pink Ponds", "780 m");
            for (var call = 4; call < 8; call++)
                view.AddItem(call, "Saltgate", "860 m");
            // Call 1 has its button switched off and is then made the active one, so the page
            // shows that state beside ordinary calls.
            view.ToggleItemButton(1, false);
            view.ActivateItem(1);
        }))),
        ("truck-orders", static () => HudScreens.Show(HudScreens.Fill(new TruckOrdersView(), static view => view.Initialize(
        [
            new(1, "_place_shop_2", "", 1_640, 1_940, false), new(2, "_place_gas_station_4", "", 2_110, 3_360, false),
            new(1_000, "_place_hospital_1", "", 2_380, 2_740, true), new(4, "_place_clothes_3", "", 2_560, 4_730, false),
        ])))),
        ("taxi-price", static () => HudScreens.Show(HudScreens.Fill(new TaxiPriceView(), static view => view.SetText("Harbour Bank", "1840 m", 655)))),
    ];

    public override void AddTemplates(AssetSystem assets, Stock? stock)
    {
        // Only a look, with no collider: stepping into this ring triggers nothing by itself.
        Add(assets, Stop, static () => JobPoints.BuildLook(StopRadius));
        // Picking up and putting down share one builder. Its trigger box is 3.6 m wide and 3 m
        // high, with its centre at 1.5 m so that it stands on the ground. Which of the two a point
        // is can't be told from the built object, only from the key.
        Add(assets, PortTable.PickUp, JobPoints.BuildCarry);
        Add(assets, PortTable.PutDown, JobPoints.BuildCarry);
        Add(assets, PortTable.Game, static () => DropboxMinigame.Build(Blink));
        LoadObjects.AddTo(assets, stock);
    }
}

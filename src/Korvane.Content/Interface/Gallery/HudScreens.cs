/*
 * Composes pages from the game's own views and gives them fixed sample values. Show puts the views
 * on a canvas over a street backdrop, and Fill hands each view its values through a hidden Filler
 * child, which runs when it starts in the scene. A page method therefore returns before any of its
 * values are set. Map and Indicators supply the parts that many pages share, and Indicators lets a
 * page add to its defaults or override them.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.Map;
using Korvane.Content.People.Players;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.Demorgan;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.KeyHints;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.Spawn;
using Korvane.Game.UI.VehiclePassport;
using Quillon;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Content.Interface.Gallery;

/// <summary>The real screens of the game with made-up data.</summary>
internal static class HudScreens
{
    /// <summary>
    /// Used both to paint the ground and to place it on the map. The two must agree, or signs and
    /// ground would no longer line up.
    /// </summary>
    private const float MapMetres = 800;

    private static readonly Vector2 FerrySquare = new(-2690, -1640);
    /// <summary>
    /// Painted when a page with a map first starts, then shared by all later ones, so opening
    /// another page doesn't draw the city again.
    /// </summary>
    private static readonly Lazy<Texture> Ground = new(() => MapPainter.Surroundings(CityPlanner.Draw(), FerrySquare, MapMetres, size: 700));

    public static Canvas Walk() => Show(Map(), Indicators(view => view.SetWeaponIndicator(null)),
        Fill(new ActionInputView(), view =>
        {
            view.ChangeInteractionIcon(typeof(InteractionTriggerPointMarker));
            view.DisplayInteraction(true);
        }),
        Fill(new SharedInputView(), view => view.DisplayBoarding(true)));

    public static Canvas Keys() => Show(Map(), Indicators(), Fill(new KeyHintsView(), view =>
    {
        // The key set is shown before one of its keys is ticked, as the tick refers to an entry of
        // that set.
        view.Show(KeySet.OnFoot);
        view.Tick(KeySet.OnFoot.First[0]);
    }));

    public static Canvas Pause() => Show(new MenuView());

    /// <summary>
    /// The health of 0.35 replaces the 0.86 that Indicators sets, because a page's own values are
    /// applied last.
    /// </summary>
    public static Canvas Armed() => Show(Map(), Fill(new CrosshairView()), Indicators(view =>
    {
        view.SetArmor(0.4f);
        view.SetHealth(0.35f);
        view.SetWeaponIndicator(Icons.Get(MaterialIconKind.Pistol));
        view.SetWeaponAmmo(0.6f, 9, 45);
    }));

    public static Canvas Drive() => Show(Map(), Indicators(), Fill(new RadioInputView()), Fill(new VehicleView(), view =>
    {
        view.SetMaxSpeed(180);
        view.SetFuelType(EVehicleFuelType.Gas);
        view.ChangeFuel(42);
        view.ChangeEngineState(true);
        view.ChangeIndicatorsState(EIndicatorsState.Left);
        view.ChangeBeams(isLow: true, isHigh: false);
        // Each call brings the shown number only part of the way to 87, so a single call would
        // leave the picture at a much lower speed.
        for (var i = 0; i < 400; i++) // the number follows softly
            view.ChangeSpeed(87);
    }));

    public static Canvas Papers() => Show(Fill(new VehiclePassportView(), view =>
    {
        // Picks by position: the fleet needs at least eight cars and the paints at least six, or
        // the page fails when it starts.
        var car = Fleet.All[7];
        view.SetData(new(4711, $"_vehicle{car.Id}", "Marco Bell", false, 2, VehiclePlate.Generate(4711), Paints.All[5].Color));
        view.SetIcon(VehicleIcons.Get(car).IconData);
    }));

    /// <summary>
    /// UseFingers is given to just one view, which is enough because it changes the input system
    /// that all of them share.
    /// </summary>
    public static Canvas TouchWalk() => Show(Map(), Indicators(), Fill(new LookInputView()), Fill(new VoiceInputView(), UseFingers),
        Fill(new ActionInputView()), Fill(new SharedInputView(), view => view.DisplayBoarding(true)));

    public static Canvas TouchDrive() => Show(Map(), Indicators(), Fill(new VehicleView(), view => view.ChangeSpeed(0)),
        Fill(new RadioInputView(), UseFingers), Fill(new SharedInputView()));

    public static Canvas Down() => Show(Map(), Fill(new DeathScreenView(), view => view.Initialize(90, 42, "Marco Bell", EHitType.Melee)));

    public static Canvas Spawn() => Show(Fill(new SpawnView(), view => view.Initialize(
    [
        new SpawnVariantData("Where you left off", Icons.Get(MaterialIconKind.MapMarkerRadius), 0),
        new SpawnVariantData("Ferry Square", Icons.Get(MaterialIconKind.Ferry), 1),
        new SpawnVariantData("City Hospital", Icons.Get(MaterialIconKind.HospitalBuilding), 2),
        new SpawnVariantData("Home", Icons.Get(MaterialIconKind.Home), 3),
    ], Backdrops.Harbour)));

    public static Canvas Alert() => Show(Map(), Indicators(), Fill(new AlertView(), view =>
    {
        // Takes the first two configured alerts, so the configuration must hold at least that
        // many.
        view.Show(Alerts.Config.Prefabs[0].Prefab);
        view.Show(Alerts.Config.Prefabs[1].Prefab);
    }));

    public static Canvas Notice() => Show(Map(), Indicators(), Fill(new NotificationView(), view => view.ShowNotification(
        ENotificationType.Warning, 60, "There isn't enough cash in your pocket. A cash machine may help.", null)));

    public static Canvas Question() => Show(Map(), Indicators(), Fill(new PopUpView(), view => view.Show(
        EPopUpType.Confirm, "Rent the Kettle for an hour?", "$ 250 from your account. Bring it back in one piece.")));

    public static Canvas Payment() => Show(Map(), Indicators(), Fill(new PopUpView(), view => view.Show(
        EPopUpType.ConfirmPayment, "Two cheese pies", "$ 12. The gull is watching.")));

    public static Canvas Slide() => Show(Map(), Indicators(), Fill(new PopUpView(), view => view.Show(
        EPopUpType.ConfirmSlider, "Sell the Kettle to the state?", "You get $ 4,200. This can't be undone.")));

    public static Canvas Number() => Show(Map(), Indicators(), Fill(new PopUpView(), view => view.Show(
        EPopUpType.NumberInput, "How many rolls?", "Up to twelve fit into the bag.")));

    public static Canvas Progress() => Show(Map(), Indicators(), Fill(new ProgressView(), view =>
    {
        // Initialize names the task before Fill sets its progress to 4 of 10.
        view.Initialize("_hudQuestStep");
        view.Fill(4, 10);
    }));

    public static Canvas Colour() => Show(Map(), Fill(new ColorPickerView(),
        view => view.Initialize(Color.FromHex("B4573D"), ColorLimits.Default)));

    public static Canvas Gestures() => Show(Map(), Fill(new AnimationPlayingView(), view =>
    {
        foreach (var category in Emotes.Config.Animations)
            view.AddCategory(category.Info.CategoryId, category.Info.CategoryNameLocalizeKey);
        // The categories have to be added before one can be selected. The favourites are opened,
        // so the six animations below are all added as favourites whatever the player's own choice
        // would be.
        view.SelectCategory(Constants.AnimationPlaying.FavoritesCategoryId);
        foreach (var animation in Emotes.Config.GetAllAnimations().Take(6))
            view.AddAnimation(animation.Id, animation.LocalizeKey, isFavorite: true);
    }), Fill(new StopAnimationPlayingView()));

    public static Canvas Menu() => Show(Map(), Fill(new ContextMenuView(), view =>
    {
        // The menu is opened at a world position worked out from the view's rectangle. The layout
        // is forced first, because that rectangle must have its size before ToWorld can convert
        // the point (-120, 90).
        view.LayoutNow();
        view.Fill(new Vector3(view.Rect.ToWorld(new Vector2(-120, 90)), 0),
        [
            new(MaterialIconKind.TshirtCrew, "_bagWear"), new(MaterialIconKind.HandCoin, "_bagGive"),
            new(MaterialIconKind.TrashCanOutline, "_bagDrop", EContextMenuActionColor.Danger),
        ], new ContextMenuItemData(ItemCatalogue.All.First(item => item.Effect is Clothes).ToConfig()));
        view.SetPicture(Icons.Get(MaterialIconKind.TshirtCrew));
    }));

    public static Canvas Jail() => Show(Map(), Indicators(), Fill(new DemorganView(), view =>
    {
        view.SetTime("02:05");
        view.SetReason("Drove a tram that no longer runs");
        view.SetAdminName("Ada Lark");
    }));

    internal static MiniMapView Map() => Fill(new MiniMapView(), view =>
    {
        // The centre and width must be those that Ground was painted with. The view then looks at
        // a point 20 and 40 away from that centre, well inside the 800 painted.
        view.Map.SetGround(Ground.Value, FerrySquare, MapMetres);
        view.Map.Signs.Targets = MapGallery.MarkPlaces(view.Host);
        view.Map.Look(FerrySquare + new Vector2(20, 40), 0.8f, 24);
        view.SetDistance("1.2 km");
        view.SetDateTime("12.05", "19:42");
        view.SetOrderedId("ID: 17");
        view.SetDistrict("Old Quay");
        view.ChangeWantedStars(2);
    });

    /// <summary>
    /// Sets cash and health first and calls the page's function afterwards, so a page states only
    /// what differs. Without a function the defaults stay.
    /// </summary>
    internal static PlayerIndicatorView Indicators(Action<PlayerIndicatorView>? fill = null) => Fill(new PlayerIndicatorView(), view =>
    {
        view.SetCashPlayerBalance(12_480);
        view.SetHealth(0.86f);
        fill?.Invoke(view);
    });

    /// <summary>
    /// Sets the device on the input system and not on the view, so every view that reads it sees
    /// touch. It runs as a fill function, because the host is reached through the view.
    /// </summary>
    private static void UseFingers(BaseView view) => view.Host.Get<InputSystem>().State.Device = InputDevice.Touch;

    /// <summary>
    /// Returns the view itself, so that calls can be nested as arguments of Show. The function has
    /// not run by then; it waits until the view stands in a scene. With null the view keeps its own
    /// start values.
    /// </summary>
    internal static T Fill<T>(T view, Action<T>? fill = null) where T : BaseView
    {
        view.Add(new Filler(() => fill?.Invoke(view)));
        return view;
    }

    /// <summary>
    /// The backdrop is added first and the views follow in the order of the arguments, which is why
    /// pages list the map before the windows that open over it.
    /// </summary>
    internal static Canvas Show(params ReadOnlySpan<Canvas> views)
    {
        var screen = new Canvas { Gallery.World(Backdrops.Avenue) };
        foreach (var view in views)
            screen.Add(view);
        return screen;
    }

    /// <summary>Views take values once they stand in a scene.</summary>
    private sealed class Filler(Action fill) : Widget
    {
        /// <summary>
        /// Being a child of the view, it starts only once the view has been added to a scene, which
        /// is the moment the values are waiting for.
        /// </summary>
        protected override void OnStarted() => fill();
    }
}

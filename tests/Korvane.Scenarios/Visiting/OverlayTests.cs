/*
 * Plays whole visits through said lines, clicks and keys, and checks what remains when one screen,
 * fall, arrest or lost connection cuts into another. The first test crosses Stages with Overlays:
 * Begin starts both, PutAway closes whatever holds the keys, and Look sums up the result as a
 * string that must equal the one taken at rest. IsOpen and IsSeen judge screens by the canvases of
 * the interface, and Moves tells whether a key reaches the player. Every visit has to Enter before
 * anything else, and steps on the world's side run inside World.Enter().
 */
using System.Collections.Concurrent;
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.WrittenExam;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.RealEstate;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Logging;
using Quillon.Rendering;

namespace Korvane.Scenarios.Visiting;

/// <summary>One thing opens over another, and both end.</summary>
public sealed class OverlayTests
{
    /// <summary>
    /// Case, Menu and Sea are no lines to say: Begin compares with them and takes steps of its own.
    /// Nothing stands for an overlay without an ending line, which is left to the Escapes of
    /// PutAway.
    /// </summary>
    private const string Case = "a case", Menu = "the menu", Sea = "the sea", Nothing = "";
    /// <summary>
    /// Bounds the loop in PutAway. With 0.5 s after each try that is about 15 s, after which it
    /// returns even if something still holds the keys; the caller has to notice.
    /// </summary>
    private const int MostEscapes = 30;
    /// <summary>
    /// Counted in the host's real time. When it has passed, the wait ends by itself and the
    /// difference is noted as a fault, so the remaining overlays still get their turn.
    /// </summary>
    private const double SecondsToSettle = 15;

    /// <summary>What others never hide: how to get there, and its screen.</summary>
    private static readonly (string Line, string Screen)[] Stages =
    [
        ("dealer cars_1", "VehicleShopView"), ("fitting clothes_1", "ClothesShopView"), ("shop shop_1", "ShopView"), ("faces 20", "AppearanceView"), (Case, "CaseOpeningView"),
        ("exam drive", "WrittenExamView"),
    ];

    /// <summary>What comes over it, and what ends that unless Escape does.</summary>
    private static readonly (string Line, string End)[] Overlays =
        [("faces 20", Nothing), ("dealer cars_2", Nothing), ("knock", "revive"), ("jail 60", "free"), (Menu, Nothing)];

    /// <summary>
    /// Six stages times five overlays make thirty pairs for each value of isOpen. A stage may meet
    /// its own kind, such as "faces 20" over "faces 20".
    /// </summary>
    [Theory]
    [InlineData(false, Label = "while it opens")]
    [InlineData(true, Label = "once it is open")]
    public void Whatever_comes_over_a_stage_the_own_camera_body_and_keys_are_there_in_the_end(bool isOpen)
    {
        // Stages add to this from several threads, hence a concurrent bag. Collecting instead of
        // asserting at once lets a single run name all the pairs that fail.
        var faults = new ConcurrentBag<string>();
        Parallel.ForEach(Stages, stage => // each in a world of its own, or this alone would take minutes
        {
            using var visit = new Visit();
            visit.Enter();
            visit.Say("cases 1 5");
            visit.Run(5);
            // The measure for all overlays of this stage, so it is taken only after five seconds,
            // when entering has settled. The same visit serves all five overlays, and what one
            // leaves behind can show up in the next.
            var calm = Look(visit);
            foreach (var (overlay, end) in Overlays)
            {
                Begin(visit, stage.Line);
                if (isOpen)
                    visit.RunUntil(() => IsOpen(visit, stage.Screen));
                // With isOpen false this is all the head start the stage gets beyond Begin, so the
                // overlay arrives while the screen is still opening.
                visit.Run(0.1);
                Begin(visit, overlay);
                visit.Run(2);
                if (end.Length > 0)
                {
                    visit.Say(end);
                    visit.Run(2); // or Escape would open the menu over it
                }

                PutAway(visit);
                var giveUp = visit.Host.Time.RealTime + SecondsToSettle;
                // Views may still fade and the camera may still travel after the last Escape, so
                // the look is compared repeatedly until it matches or the time is up.
                visit.RunUntil(() => Look(visit) == calm || visit.Host.Time.RealTime > giveUp);
                if (Look(visit) is var left && left != calm)
                    faults.Add($"{overlay} over {stage.Line} leaves {left}");
                // One key of four is enough, since a wall may block some directions. Any stops at
                // the first key that moves the player.
                if (!"wsad".Any(key => Moves(visit, $"{key}")))
                    faults.Add($"{overlay} over {stage.Line} leaves no key that moves the player");
            }
        });

        Assert.Empty(faults);
    }

    /// <summary>
    /// Each screen is opened, closed by the cuffs, asked for again in vain, and the cuffs come off
    /// before the next one. Otherwise the next line would be refused as well.
    /// </summary>
    [Fact]
    public void Handcuffs_take_somebody_away_from_every_counter_and_keep_them_off()
    {
        using var visit = new Visit();
        visit.Enter();
        // Case is left out because the loop says its lines directly, and "a case" is only a mark
        // that Begin understands.
        foreach (var (line, screen) in Stages.Where(static stage => stage.Line != Case).Concat([("shop cafe_1", "DetailShopView"), ("buyer fishmarket_1", "SaleShopView"),
            ("atm", "CashMachineView"), ("business 1", "BusinessInfoView"), ("auction", "BusinessAuctionView")]))
        {
            visit.Say(line);
            visit.RunUntil(() => IsOpen(visit, screen));
            visit.Say("cuffs on");
            // The screen being gone isn't enough: while something still owns the keys or the
            // curtain is shown, the walk checked next could fail for that reason alone.
            visit.RunUntil(() => !IsOpen(visit, screen) && visit.Hands.Interface.KeyOwner is null && !visit.Get<ICurtainService>().IsShown);
            Assert.True("wsad".Any(key => Moves(visit, $"{key}")), screen);

            visit.Say(line);
            // That a screen stays away can't be waited for, so it gets one second in which to
            // appear.
            visit.Run(1);
            Assert.False(IsOpen(visit, screen), screen);
            visit.Say("cuffs off");
            visit.Run(1);
        }

        visit.Say("own kettle");
        visit.Say("meet 8");
        // This screen is reached through a talk and a click rather than by a line, so it stands
        // outside the loop, and only its closing is checked.
        visit.See("_offerTalk");
        visit.Read();
        visit.Hands.Key("e");
        visit.Click("_carFetch");
        visit.RunUntil(() => IsOpen(visit, "ImpoundLotView"));
        visit.Say("cuffs on");
        visit.RunUntil(() => !IsOpen(visit, "ImpoundLotView"));
        visit.Say("cuffs off");

        // Null means that the exam hasn't answered yet. Starting it on the world's side gives the
        // test the callback, so it can tell an exam ended by the cuffs as failed from one that
        // never ends.
        bool? hasPassed = null;
        using (visit.World.Enter())
        {
            var world = visit.World.Scopes.Newest;
            world.Resolve<Exams>().Start(world.Resolve<WorldPlayers>().FindNumber(visit.Player!.OrderedPlayerId)!, ELicenseExamType.Drive, (isPassed, _) => hasPassed = isPassed);
        }

        visit.RunUntil(() => IsOpen(visit, "WrittenExamView"));
        visit.Say("cuffs on");
        visit.RunUntil(() => hasPassed is not null);
        Assert.False(hasPassed);
    }

    /// <summary>
    /// Entering a vehicle must not hand over the driving keys while the menu is open, and closing
    /// the menu must hand them over without any further step.
    /// </summary>
    [Fact]
    public void Whoever_takes_the_wheel_behind_the_menu_has_its_keys_once_that_is_closed()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(3);
        Begin(visit, Menu);
        visit.Say("drive saffron");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Run(1);
        var pedals = visit.Get<IInputService>().GetInputMap<IVehicleInputMap>();
        // Checked together with the pedals: if getting in had closed the menu, the inactive keys
        // would say nothing about it.
        Assert.True(IsOpen(visit, nameof(MenuView)));
        Assert.False(pedals.IsActive);

        visit.Hands.Key("escape");
        visit.Run(1);
        Assert.True(pedals.IsActive);
    }

    /// <summary>
    /// The settings lie over the menu, so both have to go when the house window comes. A single
    /// Escape must then free the keys; a menu left below would still hold them.
    /// </summary>
    [Fact]
    public void A_window_that_the_world_opens_closes_the_menu_and_the_settings()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(3);
        Begin(visit, Menu);
        visit.Click("_settingsTitle");
        visit.RunUntil(() => IsOpen(visit, nameof(SettingsView)));
        visit.Say("house 1");
        visit.RunUntil(() => IsOpen(visit, nameof(HouseOutsideInfoView)) && !IsOpen(visit, nameof(MenuView)) && !IsOpen(visit, nameof(SettingsView)));
        visit.Run(1);
        visit.Hands.Key("escape");
        visit.Run(1);
        Assert.Null(visit.Hands.Interface.KeyOwner);
        // Backwards is tried only if forwards moved nobody, as there may be a wall ahead.
        Assert.True(Moves(visit, "w") || Moves(visit, "s"));
    }

    /// <summary>
    /// The fall ends the test drive without the usual way back to the showroom. What the first
    /// dealer left behind must not show at the second.
    /// </summary>
    [Fact]
    public void Whoever_falls_on_a_test_drive_sees_the_next_dealers_vehicles_there()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("tp cars_1");
        visit.Run(3);
        visit.Read();
        visit.Say("dealer cars_1");
        visit.Click("_carTry");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Say("knock");
        visit.Run(3);
        visit.Say("revive");
        visit.Run(3);

        visit.Say("dealer cars_2");
        visit.See("_carTry");
        visit.Read();
        var shop = visit.Get<VehicleShopService>();
        // The selection must come from the present dealer's goods; a model kept from cars_1 could
        // be missing among these keys. The wait below then asks that its model is really shown.
        Assert.Contains(shop.SelectedModelId, shop.CurrentShopItemsData.Keys);
        visit.RunUntil(() => visit.Get<VehicleVisualModelsService>().TryGetModel(shop.SelectedModelId, out var model) && model.ActiveInHierarchy);
    }

    /// <summary>
    /// The fall happens on the page for hair colours, one level below the shop's first page. The
    /// next shop has to start at its title and not on that page.
    /// </summary>
    [Fact]
    public void Whoever_falls_over_the_colours_of_hair_sees_what_the_next_shop_has()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("fitting barber_1");
        visit.Click("_looksHairColor");
        visit.Run(1);
        visit.Say("knock");
        visit.Run(3);
        visit.Say("revive");
        visit.Run(3);
        visit.Say("fitting clothes_1");
        visit.See("_looksShopTitle");
    }

    /// <summary>
    /// The number says how many seconds after Begin the connection goes. The dealer is tried twice,
    /// at 0.3 s while things may still load and at 3 s when they have had time.
    /// </summary>
    [Theory]
    [InlineData("drive saffron", 3)]
    [InlineData("fitting clothes_1", 3)]
    [InlineData("faces 20", 3)]
    [InlineData("exam drive", 3)]
    [InlineData("dealer cars_1", 0.3)]
    [InlineData("dealer cars_1", 3)]
    [InlineData(Case, 3)]
    [InlineData(Sea, 0.5, Label = "while coming up from a dive")]
    public void Whoever_loses_the_connection_in_the_midst_of_something_leaves_no_error_behind(string what, double seconds)
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("cases 1 5");
        visit.Run(3);
        var errors = new List<string>();
        // Attached only after entering, so the errors counted are those from Begin onwards,
        // through the disconnect and the return to the lobby.
        visit.Host.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Error)
                errors.Add(entry.Text);
        };
        Begin(visit, what);
        visit.Run(seconds);
        visit.Client.Disconnect();
        visit.RunUntil(() => visit.IsInMenu);
        visit.See("_lobbyPlay");
        visit.Run(4); // what had begun would have ended by now
        Assert.Empty(errors);
    }

    /// <summary>
    /// Both visits share one world. Boris is put where Ada's camera stands during a talk; her
    /// client must hide him, and show him again once the talk is over.
    /// </summary>
    [Fact]
    public void Nobody_stands_between_the_camera_and_the_face_of_whom_one_talks_to()
    {
        using var ada = new Visit();
        ada.Enter();
        using var boris = new Visit(ada);
        using (boris.Host.Enter())
            boris.Enter();
        ada.Say("meet 3");
        ada.See("_offerTalk");
        ada.Run(1);
        ada.Hands.Key("e");
        ada.RunUntil(() => ada.Get<ICameraService>().CurrentCameraType == ECameraType.Npc);
        ada.Run(1);
        // Takes the camera's spot on the ground but Ada's height plus 0.1. With the camera at (5,
        // 1.7, 3) and Ada at height 0, Boris is sent to (5, 0.1, 3).
        var place = ada.Get<ICameraService>().Transform!.Position with { Y = ada.Player!.Position.Y + 0.1f };
        using (ada.World.Enter())
        {
            var world = ada.World.Scopes.Newest;
            world.Resolve<Travels>().Send(world.Resolve<WorldPlayers>().FindNumber(boris.Player!.OrderedPlayerId)!, place);
        }

        // Asks Ada's client about its own copy of Boris. While it doesn't know him the lookup
        // gives null, which counts as not hidden, so the first wait simply goes on.
        bool IsHidden() => ada.Client.Objects.GetValueOrDefault(boris.Client.LocalPlayer!.NetId)?.Object.Get<IPlayer>().NetworkSystems.Get<ICustomizationBehaviour>()!.IsHidden == true;
        ada.RunUntil(IsHidden);
        ada.Hands.Key("escape");
        ada.RunUntil(() => !IsHidden());
    }

    /// <summary>
    /// The disconnect is only the way into the lobby. Going back from the creation after the name
    /// is filled in must keep the character and leave it selected.
    /// </summary>
    [Fact]
    public void Who_goes_back_from_the_mirror_finds_the_new_character_chosen()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Client.Disconnect();
        visit.RunUntil(() => visit.IsInMenu);
        visit.See("_lobbyPlay");
        visit.Read();
        visit.Hands.Click(visit.Host.Scenes.Find<CharacterCreateItem>()!);
        visit.Fill("Nina", "Ash");
        visit.See("_creationWoman");
        visit.Click("_menuBack");
        visit.See("_lobbyPlay");
        visit.Run(2);
        Assert.Contains("Nina", visit.Get<LobbyService>().SelectedCharacter!.FirstName);
    }

    /// <summary>
    /// Starts a stage or an overlay by its name. An ordinary line returns right after it is said,
    /// which the half-open cases rely on; the menu is tried up to five times without complaint, and
    /// the sea waits until the player swims.
    /// </summary>
    private static void Begin(Visit visit, string what)
    {
        if (what == Case)
        {
            visit.Get<DonationService>().ShowDonationView(EDonationTab.Case);
            visit.Click("_caseOpen");
        }
        else if (what == Menu)
        {
            for (var tries = 0; tries < 5 && !IsOpen(visit, nameof(MenuView)); tries++) // the first ones may close something else
            {
                visit.Hands.Key("escape");
                visit.Run(0.1);
            }
        }
        else if (what == Sea)
        {
            using (visit.World.Enter())
            {
                var world = visit.World.Scopes.Newest;
                world.Resolve<Travels>().Send(world.Resolve<WorldPlayers>().FindNumber(visit.Player!.OrderedPlayerId)!, new(-2850, 0, -2100));
            }

            visit.RunUntil(() => visit.Player!.SyncClientData.IsSwimming);
        }
        else
        {
            visit.Say(what);
        }
    }

    /// <summary>
    /// Lifts the curtain first, then closes one thing after another. It stops as soon as nobody
    /// owns the keys, because one more Escape would open the menu.
    /// </summary>
    private static void PutAway(Visit visit)
    {
        visit.RunUntil(() => !visit.Get<ICurtainService>().IsShown);
        for (var tries = 0; tries < MostEscapes && visit.Hands.Interface.KeyOwner is not null; tries++)
        {
            // An opened case wants an answer, which is clicked instead of pressing Escape. If
            // "_caseTake" is there but can't be pressed and "_caseKeep" can, the second is
            // clicked.
            var prize = ((string[])["_caseTake", "_caseKeep"]).Select(visit.Hands.Find).FirstOrDefault(static answer => answer is { IsInteractable: true });
            if (prize is not null)
                visit.Hands.Click(prize);
            else
                visit.Hands.Key("escape");
            visit.Run(0.5);
        }
    }

    /// <summary>
    /// Describes what the visitor sees and is, for example "Npc camera of something else, no body,
    /// a showroom" after the names of the visible views. Being a string, it compares by value and
    /// reads well in a fault. The names are sorted so that the order of canvases doesn't matter.
    /// </summary>
    private static string Look(Visit visit)
    {
        var (player, render) = (visit.Player!, visit.Host.Get<RenderWorld>());
        return string.Join(", ",
        [
            .. visit.Hands.Interface.Canvases.OfType<BaseView>().Where(IsSeen).Select(static view => view.GetType().Name).Order(),
            $"{visit.Get<ICameraService>().CurrentCameraType} camera of {(render.LeadingCamera?.Target == player.CameraTarget && render.Cameras.Length == 1 ? "one's own" : "something else")}",
            player.NetworkSystems.Get<ICustomizationBehaviour>()!.IsHidden ? "no body" : "a body",
            visit.Get<VehicleShopService>() is { Interior: null, CurrentShopId: "" } ? "no showroom" : "a showroom",
        ]);
    }

    /// <summary>
    /// Holds the key for 0.4 s and asks for more than 0.2 of distance in any direction. The player
    /// stays where that led; Look doesn't mention the place, so later comparisons aren't disturbed.
    /// </summary>
    private static bool Moves(Visit visit, string key)
    {
        var place = visit.Player!.Position;
        visit.Hands.Input.State.Key(key, true, default);
        visit.Run(0.4);
        visit.Hands.Input.State.Key(key, false, default);
        return Vector3.Distance(place, visit.Player.Position) > 0.2f;
    }

    /// <summary>
    /// Compares the exact type name, so a view derived from the named one doesn't count.
    /// </summary>
    private static bool IsOpen(Visit visit, string screen) => visit.Hands.Interface.Canvases.OfType<BaseView>().Any(view => IsSeen(view) && view.GetType().Name == screen);

    /// <summary>
    /// A view that is fading in counts from the first trace of alpha, and one that is visible but
    /// fully transparent doesn't.
    /// </summary>
    private static bool IsSeen(BaseView view) => view is { IsVisible: true, Alpha: > 0 };
}

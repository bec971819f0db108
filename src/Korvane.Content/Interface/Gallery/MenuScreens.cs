/*
 * Puts the menu's screens into a chosen state with invented data, so that they can be looked at
 * without a server. Its public methods each build a new view and return it as a canvas. Most go
 * through Show, which makes the view visible, runs a callback that fills it and sets it before the
 * harbour; the lobby variants share Fill for account, servers and news. No state is kept here, but
 * the texts of news and places come from Host.Current, so a host must be running by then.
 */
using Korvane.Content.CharacterCustomization;
using Korvane.Content.Items;
using Korvane.Content.Menu;
using Korvane.Content.Texts;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.UI.CreationRoom;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.MainMenu.View.UpdatePassword;
using Korvane.Game.UI.MainMenu.View.Welcome;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Spawn;
using Quillon;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Interface.Gallery;

/// <summary>The menu's real screens with made-up people.</summary>
internal static class MenuScreens
{
    public static Canvas Loading()
    {
        // Frozen in the middle of its work: step 4 of 10, with separate figures for the whole and
        // for the current part. This screen and the curtain get their picture through the
        // constructor and are returned without Show's world behind them.
        var screen = new ContentDownloadScreen(new Backdrop { Picture = Backdrops.Harbour }, steps: 10, "1.0.0") { Step = 4 };
        screen.SetTotalProgress(48);
        screen.SetCurrentProgress(31);
        screen.UpdateLoadingText(GameTexts.In(GameTexts.English)["_loaderLoadBundles"]);
        return screen;
    }

    public static Canvas Curtain()
    {
        var screen = new CurtainView(new CurtainServiceConfig(), Backdrops.Harbour);
        // The hint is looked up in the English table itself, not through the host's texts as in
        // Text, so it stays English whatever language the host uses. StartTexts.Hints must have at
        // least one key.
        screen.SetHint(GameTexts.In(GameTexts.English)[StartTexts.Hints[0]]);
        screen.ReportProgress(0.68f);
        return screen;
    }

    public static Canvas Terms() => Show(new IntroductionView());

    public static Canvas Welcome() => Show(new WelcomeView());

    public static Canvas Register() => Show(new AuthorizationView(), view =>
    {
        // One view serves registering, logging in and changing a password, so the mode is what
        // tells these variants apart. The login field is then fetched by its type and given a name
        // together with the hint that it is taken.
        view.SwitchViewModByType(EAuthorizationMod.Create);
        var login = view.RegistrationPanel.GetInputFieldItemByType(EInputFieldItemType.Login);
        login.InputField.Text = "ada_lark";
        login.SetHintItem(HintService.CreateHint(login, "_loginTakenHint"));
    });

    public static Canvas Login() => Show(new AuthorizationView(), view => view.SwitchViewModByType(EAuthorizationMod.Login));

    public static Canvas Password() => Show(new AuthorizationView(), view =>
    {
        view.SwitchViewModByType(EAuthorizationMod.UpdatePassword);
        view.UpdatePassword.Switch(EUpdateStep.Code);
    });

    public static Canvas RegisterPassword() => Show(new AuthorizationView(), view =>
    {
        view.ShowPasswordView();
        view.PasswordPanel.InputFieldItems[0].InputField.Text = "a gull took it";
    });

    public static Canvas Newcomer() => Show(new LobbyView(), view =>
    {
        // One server without a character count, and the name step instead of the play step, make
        // this the lobby of somebody who has no character yet.
        Fill(view, [new ServerData { Id = 1, Name = "Korvane", Region = "local" }]);
        view.Show(ELobbyStep.Name);
    });

    public static Canvas Lobby() => Show(new LobbyView(), view =>
    {
        // The four servers differ on purpose: one with characters, one with medium load, one with
        // high load and one disabled. What isn't set keeps the default of ServerData.
        Fill(view,
        [
            new ServerData { Id = 1, Name = "Lantern Bay", CharacterCount = 3, Region = "eu" },
            new ServerData { Id = 2, Name = "Late Clock", Load = EServerLoad.Medium, Region = "eu" },
            new ServerData { Id = 3, Name = "Third Gull", Load = EServerLoad.High, Region = "eu" },
            new ServerData { Id = 4, Name = "Open Next Month", IsDisabled = true, Region = "eu" },
        ]);
        PlayerResponseBase[] people =
        [
            Person("Ada", "Lark", 7, 12_450, new DateTime(2026, 6, 4, 19, 20, 0)),
            Person("Omar", "Vale", 3, 2_180, new DateTime(2026, 5, 27, 8, 5, 0)),
            Person("Elsa", "Wren", 1, 2_000, null),
        ];
        // The second argument is the first element of the same array, so the selected person is
        // one of those listed. Elsa has no last visit, which shows the null case.
        view.Characters.Initialize(people, people[0], 200);
        view.Show(ELobbyStep.Play);
    });

    public static Canvas Paper() => Show(new LobbyView(), view =>
    {
        // With no servers the ping loop in Fill doesn't run; account and news are filled all the
        // same.
        Fill(view, []);
        view.Show(ELobbyPage.AllNews);
    });

    public static Canvas Options(ESettingsViewType page) => Show(new SettingsView(), view =>
    {
        // The sub-views are all loaded before ShowSubView, so this one method serves whichever
        // page is asked for. The callbacks answer per setting: here every toggle is on but
        // UseShortWorldDistance.
        view.Other.Load(static toggle => toggle != EOtherSettingsToggleType.UseShortWorldDistance);
        view.Graphics.Load(static item => item switch
        {
            EGraphicsSettingsButtonType.Postprocessing => 0,
            EGraphicsSettingsButtonType.Sky => 1,
            EGraphicsSettingsButtonType.ScreenResolution => 3,
            _ => 2,
        }, static item => item == EGraphicsSettingsSliderType.ShadowDistance ? 4 : 1, duration: 0);
        view.Graphics.LoadShadows(true);
        view.Main.Load(ECameraPosition.Right, (int)EFpsLimitType.Unlimited, 0.5f, 60, false);
        view.Controls.Load(static _ => 1);
        // Volumes fall by a tenth with the number of the bus, so the sliders stand at different
        // heights: bus 0 gives 1, bus 3 gives 0.7.
        view.Sounds.Load(static bus => 1 - (int)bus * 0.1f);
        view.ShowSubView(page);
    });

    public static Canvas Account() => Show(new AccountSettingsView());

    public static Canvas Support() => Show(new SupportView(), view =>
    {
        view.InitializeCharacters([Person("Ada", "Lark", 7, 0, null), Person("Omar", "Vale", 3, 0, null)]);
        view.InitializeServers([new ServerData { Name = "Lantern Bay" }, new ServerData { Name = "Late Clock" }]);
    });

    /// <summary>Servers, news and places as the lines of a list.</summary>
    public static Canvas Lists() => Show(new BaseView { FreesCursor = true }, view =>
    {
        // List lines are no screens of their own, so a bare BaseView carries them. The two server
        // cards show opposite cases, selected with characters and unselected with high load.
        var (home, other, news) = (new ServerCardItem(), new ServerCardItem(), new NewsItem());
        home.SetClientCard(new ServerData { Name = "Lantern Bay", CharacterCount = 2, LanguageIcon = MaterialIconKind.AlphabetLatin }, true);
        home.ChangeSelected(true);
        other.SetClientCard(new ServerData { Name = "Third Gull", Load = EServerLoad.High }, false);
        var start = new SpawnUIElement();
        start.Initialize(Text("_spawnStarted"), Icons.Get(MaterialIconKind.Ferry));
        news.SetDto(Piece(1), Backdrops.Paper).Forget();
        view.Add(new Column(gap: 10) { home, other, news, start }.Sized(460).At(Place.Center()));
    });

    public static Canvas Creation() => Show(new CreationRoomView(), view =>
    {
        var wardrobe = Newcomers.Room.Wardrobe.Config[EGender.Female];
        // Dresses the newcomer in the first element of every outfit slot, each with 1 as its
        // second value. A slot without elements would throw here, as would fewer than two skin
        // colours.
        view.Fill(Newcomers.Room, new(EGender.Female, Newcomers.SkinColors.SkinColors[1], wardrobe.Outfits.ToDictionary(
            static offered => offered.Key, static offered => (offered.Value.Elements[0], 1u))), CharacterCustomizationContent.Categories, ItemIcons.PaintAsync);
    });

    private static Canvas Show<T>(T view, Action<T>? fill = null) where T : BaseView
    {
        // The order is visible, filled, then put into the canvas, so a fill callback works on a
        // view that has no parent yet.
        view.SetVisible(true);
        fill?.Invoke(view);
        return new Canvas { Gallery.World(Backdrops.Harbour), view };
    }

    private static void Fill(LobbyView view, ServerData[] servers)
    {
        view.Account.SetLogin("ada_lark");
        view.Account.SetHardCurrency(1_000);
        view.Servers.Initialize(servers, [], null, 1);
        // Pings go by the server's Id, not by its place in the list, and grow by 23 so that they
        // differ: four servers get 12, 35, 58 and 81.
        for (var i = 0; i < servers.Length; i++)
            view.Servers.SetPing(servers[i].Id, 12 + i * 23);
        // Pieces of news are numbered from 1, so the range starts there and ends with
        // NewsTexts.Count itself.
        view.InitializeNews([.. Enumerable.Range(1, NewsTexts.Count).Select(Piece)], Backdrops.Paper);
    }

    private static NewsDto Piece(int piece) =>
        new(Text(NewsTexts.Title(piece)), Text(NewsTexts.Teaser(piece)), Text(NewsTexts.Story(piece)), Backdrops.NewsAddress(piece), "04.06.2026");

    private static string Text(string key) => Host.Current.Texts.Get(key);

    private static PlayerResponseBase Person(string first, string last, int level, ulong money, DateTime? seen) => new()
    {
        FirstName = first, LastName = last, Lvl = level, LastSeen = seen, Balances = new BalanceData { Bank = money },
    };
}

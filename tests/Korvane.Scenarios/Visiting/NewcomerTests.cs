/*
 * Takes new and returning players from registration through the lobby into the city, and tries
 * what can go wrong on the way. FirstVisit does the usual steps; the tests add mistakes, a cut
 * connection, expired logins, closed regions and links. WorldFaults sets up such trouble in the
 * world, and Visit.IsOffline cuts the connection. Accounts made early in a test matter later: the
 * taken name and the wrong password depend on a registration that came first.
 */
using System.Numerics;
using Korvane.Game;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.DeepLink;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Korvane.Game.UI.Map.PathService;
using Korvane.LocalWorld;
using Korvane.LocalWorld.API.Accounts;
using Korvane.Visitors;
using Quillon;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class NewcomerTests
{
    [Fact]
    public void A_newcomer_goes_from_the_terms_to_the_lighthouse_and_logs_out()
    {
        using var visit = new Visit(isInhabited: true);
        var first = new FirstVisit(visit);

        first.Register();
        first.CreateCharacter();
        first.EnterCity();
        Assert.NotNull(visit.Hands.Find("_keyWalk"));
        Assert.True(visit.Get<MapPathService>().GetPath<NavigationPath>()!.Points.Count > 1, "no way leads to Vera");

        first.GoToPond();

        // Noted before the dive, because the distance travelled is measured from here.
        var pond = visit.Player!.Position;
        first.Dive();
        Assert.True(Vector3.Distance(visit.Player.Position, pond) > 600);
        Assert.InRange(visit.Player.Position.Y, 1, 10); // on the mole, not in the sea

        first.LogOut();
        Assert.False(visit.Get<AccountPersistentService>().HasCredentials());
    }

    /// <summary>
    /// After the menu is loaded again, the two clicks must be enough: no login and no name is asked
    /// for in between.
    /// </summary>
    [Fact]
    public void Who_comes_again_is_two_clicks_from_the_street()
    {
        using var visit = new Visit(new WorldFaults { ListsLate = true });
        var first = new FirstVisit(visit);
        first.Register();
        first.CreateCharacter();
        visit.See("_spawnHere");
        visit.Click("_menuBack"); // from the choice of a start
        visit.See("_lobbyPlayTitle");

        visit.Get<AccountPersistentService>().Token = ""; // as after a new start of the program
        var again = visit.Host.Scenes.Load(Constants.Scene.Menu);
        visit.RunUntil(() => again.Status == LoadStatus.Succeeded);

        visit.Click("_lobbyPlay");
        visit.Click("_spawnHere");
        visit.See("_alertWelcome");
    }

    [Fact]
    public void A_world_that_has_changed_is_told_once_and_one_that_began_anew_lets_in_whoever_waited()
    {
        using var visit = new Visit();
        var first = new FirstVisit(visit);
        first.Register();
        first.CreateCharacter();
        visit.See("_spawnHere");
        visit.Click("_menuBack");
        visit.See("_lobbyPlayTitle");
        visit.World.Scopes.Newest.Resolve<Sessions>().CloseAll(1);
        var server = visit.Get<LobbyService>().SelectedServer!;
        // Plants a false key under the world's address, so the identity it shows on the next visit
        // no longer matches the remembered one.
        new KnownServers(visit.Host.Preferences).Remember(server.Ip, server.Port, "the key of the last visit");

        visit.Click("_lobbyPlay");
        visit.RunUntil(() => visit.Reads("shows a different identity"));
        // The warning is for the first try; the same button must then lead on without another
        // question.
        visit.Click("_lobbyPlay");
        visit.Click("_spawnHere");
        visit.See("_alertWelcome");
    }

    [Fact]
    public void Every_mistake_and_every_lost_connection_is_explained_and_the_same_step_then_works()
    {
        using var visit = new Visit();
        var first = new FirstVisit(visit);
        first.Register();
        first.CreateCharacter();
        first.EnterCity();
        first.LogOut();

        visit.Click("_welcomePlay");
        // The registration above has taken this login and this address, so each field must show
        // its own hint.
        visit.Fill("ada_finch", "ada@korvane.test");
        visit.See("_loginTakenHint");
        visit.See("_emailTakenHint");

        Retype(visit, "omar_vale", "omar@korvane.test");
        visit.Click("_menuBack"); // by mistake
        visit.Click("_welcomePlay");
        // Nothing is typed again after going back, so the form must have kept the login and the
        // address.
        Offline(visit, "_registerNext");
        visit.See("_registerPasswordTitle");
        visit.Fill("soup", "soup");
        visit.See("_shortFieldHint");
        Retype(visit, "fish soup", "fish soup");
        Offline(visit, "_registerEnter");

        visit.See("_lobbyNameTitle");
        // Ada Finch is already a character of the first account, so the name is refused and
        // another has to be typed.
        visit.Fill("Ada", "Finch");
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get("_donationNameTaken")));
        Retype(visit, "Omar", "Finch");
        Offline(visit, "_characterNext");

        visit.See("_creationDone");
        // Done by hand and not through Offline, because a cut at this step leads to a retry screen
        // instead of the notice that the helper waits for.
        visit.IsOffline = true;
        visit.Click("_creationDone");
        visit.See("_lobbyRetryTitle");
        visit.IsOffline = false;
        visit.Click("_lobbyRetry");
        visit.Click("_lobbyPlay");
        visit.Click("_creationDone");
        visit.See("_spawnHere");
    }

    [Fact]
    public void An_expired_login_says_nothing_about_the_network_to_whoever_makes_a_character()
    {
        // Kept in a variable because the fault is switched on later, in the middle of the visit.
        var faults = new WorldFaults();
        using var visit = new Visit(faults);
        new FirstVisit(visit).Register();
        visit.See("_lobbyNameTitle");
        faults.ExpiredLogins = 1;
        visit.Fill("Ada", "Finch");
        Await("_loginEnter");
        Await("_lobbyNameTitle"); // logged in again without a question
        visit.Fill("Ada", "Finch");

        visit.See("_creationDone");
        // The same fault a second time: the first was mended without a question, while this one
        // stops at the login form.
        faults.ExpiredLogins = 1;
        visit.Click("_creationDone");
        Await("_loginEnter"); // so soon after the first time it takes a click
        visit.Run(1);
        Assert.False(visit.Reads(visit.Host.Texts.Get("_disconnectConnectionLost")));
        visit.Click("_loginEnter");
        visit.Click("_lobbyPlay");
        visit.See("_creationDone");

        // The assertion sits inside the condition, so it is made at each check and catches a
        // notice that shows for a moment and is gone before the awaited key appears.
        void Await(string key) => visit.RunUntil(() =>
        {
            Assert.False(visit.Reads(visit.Host.Texts.Get("_disconnectConnectionLost")));
            return visit.Hands.Find(key) is not null;
        });
    }

    [Fact]
    public void Who_has_forgotten_the_password_gets_a_new_one()
    {
        using var visit = new Visit();
        new FirstVisit(visit).Register();
        visit.See("_lobbyNameTitle");
        visit.Get<AuthorizationService>().LogoutAsync().Forget();

        visit.Click("_welcomeLogin");
        // This password is wrong now and right at the end, which shows that the new one has taken
        // its place.
        visit.Fill("ada_finch", "ten bowls");
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get("_apiErrorBadCredentials")));

        var letter = "";
        // Must listen before the letter is asked for. Other entries leave the variable as it is,
        // so it holds the latest one that speaks of a new password.
        visit.World.Log.Written += entry => letter = $"{entry}".Contains("new password", StringComparison.Ordinal) ? $"{entry}" : letter;
        visit.Click("_loginForgot");
        visit.Fill("ada@korvane.test");
        visit.See("_passwordCodeTitle");
        visit.Fill("gulls");
        visit.RunUntil(() => visit.Reads("Wrong code. Tries left"));
        // The code is the last five characters once trailing white space is cut: an entry that
        // ends in "12345" and a line break gives "12345".
        visit.Fill(letter.TrimEnd()[^5..]);
        visit.See("_passwordNewPasswordTitle");
        visit.Fill("bowl", "bowl");
        visit.See("_shortFieldHint");
        visit.Fill("ten bowls", "ten bowls"); // in the place of the dots

        visit.See("_loginEnter");
        visit.Read();
        visit.Hands.Key("enter"); // both fields are filled
        visit.See("_lobbyNameTitle");
    }

    [Fact]
    public void A_link_that_waits_for_the_lobby_leads_into_a_world_of_another_region()
    {
        using var visit = new Visit(new WorldFaults { HasManyWorlds = true });
        var first = new FirstVisit(visit);
        first.Register();
        visit.See("_lobbyNameTitle");
        var lobby = visit.Get<LobbyService>();
        lobby.SelectServerAsync(lobby.Servers.First(server => server.Id == 5)).Forget();
        visit.RunUntil(() => visit.Reads("Slow Wheel"));
        first.CreateCharacter();
        first.EnterCity();

        // Makes world 1 the remembered one, so finding 5 at the end can come from the link alone.
        visit.Get<AccountPersistentService>().SaveLastPlayedServer(1);
        visit.Get<AccountPersistentService>().CurrentServerId = 1; // every world of the list leads here
        visit.Host.App.ReportLink("korvane://spectate?server=5&order=1");
        visit.Click("_popUpYes");

        visit.See("_spawnHere");
        Assert.Equal(5, visit.Get<AccountPersistentService>().CurrentServerId);
    }

    [Fact]
    public void A_region_whose_worlds_are_all_closed_stays_so_after_another_try()
    {
        using var visit = new Visit(new WorldFaults { HasManyWorlds = true });
        new FirstVisit(visit).Register();
        visit.See("_lobbyNameTitle");
        // Canvases without such a row give null, which OfType drops; Single then insists on
        // exactly one row on the whole screen.
        visit.Hands.Interface.Canvases.Select(static canvas => canvas.Object.FindInChildren<LobbyServerRow>()).OfType<LobbyServerRow>().Single()
            .Object.FindInChildren<Dropdown>()!.Selected = 2;

        visit.See("_lobbyClosedTitle");
        visit.Click("_lobbyRetry");
        // The closed title was there before the retry, so seeing the wait in between proves that
        // the next one is a fresh answer.
        visit.See("_lobbyWaitTitle");
        visit.See("_lobbyClosedTitle");
        Assert.Null(visit.Get<LobbyService>().SelectedServer);
    }

    [Fact]
    public void Whoever_has_looked_at_the_paid_place_begins_for_nothing_on_another_world()
    {
        using var visit = new Visit(new WorldFaults { HasManyWorlds = true });
        var first = new FirstVisit(visit);
        first.Register();
        visit.See("_lobbyNameTitle");
        var (lobby, creation) = (visit.Get<LobbyService>(), visit.Get<CharacterCreationService>());
        foreach (var name in (string[])["Ann", "Bea", "Cleo"])
        {
            // Made one after another, each finished before the next; a null result means that the
            // character was accepted.
            var birth = creation.PlayerCreateAsync(name, "Finch", isPaid: false);
            visit.RunUntil(() => birth.IsCompleted);
            Assert.Null(birth.Result);
        }

        // The characters were made past the lobby's screens, so its list is loaded again before
        // the button is used.
        lobby.LoadCharactersAsync().Forget();
        visit.Click("_characterCreate");
        var price = HardCurrencyFormatter.Format(lobby.Config.PaidCharacterPrice);
        visit.RunUntil(() => visit.Reads(price));
        lobby.SelectServerAsync(lobby.Servers.First(server => server.Id == 5)).Forget();
        visit.RunUntil(() => visit.Reads("Slow Wheel"));
        visit.See("_lobbyNameTitle");
        // The price belongs to the world left behind, and the new one must offer the plain name
        // form.
        Assert.False(visit.Reads(price));
        first.CreateCharacter();
        first.EnterCity();
    }

    [Fact]
    public void A_link_takes_whoever_may_watch_to_the_world_that_it_names()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("drop Lunch");
        visit.See("_lobbyPlay");

        visit.Host.App.ReportLink("korvane://spectate?server=9&order=5");
        // A link to a world out of reach ends in this message, and the next link must still work
        // afterwards.
        visit.RunUntil(() => visit.Reads("can't be reached"));

        visit.Host.App.ReportLink("korvane://spectate?server=1&order=5");
        visit.See("_spawnHere");
    }

    /// <summary>Puts other texts into the form on the screen.</summary>
    private static void Retype(Visit visit, params string[] texts)
    {
        visit.Read();
        // Sets the texts directly, so old ones are replaced and not added to. Zip stops at the
        // shorter side: with one text and two fields, the second field stays as it was.
        foreach (var (field, text) in visit.Host.Scenes.Find<InputViewItem>()!.InputFieldItems.Zip(texts))
            field.InputField.Text = text;
    }

    /// <summary>Clicks without a connection, reads why nothing happens, and clicks again with one.</summary>
    private static void Offline(Visit visit, string button)
    {
        var notice = visit.Host.Texts.Get("_disconnectConnectionLost");
        // Waits for an earlier notice to go, or it would be taken for the answer to the click
        // below.
        visit.RunUntil(() => !visit.Reads(notice));
        visit.IsOffline = true;
        visit.Click(button);
        visit.RunUntil(() => visit.Reads(notice));
        visit.IsOffline = false;
        // The same click on an untouched form, so what was typed must have outlived the failure.
        visit.Click(button);
    }
}

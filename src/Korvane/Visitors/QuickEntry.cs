using System.Security.Cryptography;
using Korvane.Game;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.MainMenu.View.Introduction;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.Visitors;

/// <summary>Goes through the menu by itself as somebody new, for those who build the city and for pictures of it.</summary>
/// <param name="frame">Lets the game live on for a moment.</param>
/// <param name="login">That of an earlier entry, whose guest comes again.</param>
public sealed class QuickEntry(Host host, Action frame, string? login = null)
{
    private const string Password = "Quick-Entry-1";
    private const int MostTries = 5; // a busy machine may be late with any answer
    private const int MostClicks = 300; // one a second
    private const int MostMinutes = 10; // for one step; the first start builds the city meanwhile

    public string Login { get; } = login ?? $"guest{RandomNumberGenerator.GetInt32(1_000_000_000)}";

    /// <summary>Returns when the player sees the city.</summary>
    /// <exception cref="EntryFailedException">They are still in the menu, which works unless the world can't start.</exception>
    public void Run()
    {
        ForgetLastGuest();
        RunUntil(() => host.Scenes.Active is { Name: Constants.Scene.Menu, IsLoaded: true });
        var hand = new TestPlayer(host);
        RunUntil(() => host.Scenes.Find<BaseView>() is not null);
        if (host.Scenes.Find<IntroductionView>() is not null)
            Click(hand, "_introductionAgree");
        Run(EnterAsync(host.Scopes.Newest));
        RunUntil(() => hand.Find("_spawnHere") is not null || IsSentBack);
        if (!IsSentBack)
            Click(hand, "_spawnHere");
        RunUntil(() => host.Get<NetworkClient>().LocalPlayer is not null && !host.Scopes.Newest.Resolve<ICurtainService>().IsShown || IsSentBack);
        if (IsSentBack)
            throw new EntryFailedException("The line to the city broke on the way. The menu tells why");
    }

    private bool IsSentBack => !host.Get<NetworkClient>().IsActive && host.Scenes.Active is { Name: Constants.Scene.Menu, IsLoaded: true };

    /// <summary>Loads a developers' scene instead. The player is signed in, and the network manager knows the way to the world.</summary>
    public void Open(string scene)
    {
        ForgetLastGuest();
        RunUntil(() => host.Scenes.Active is { Name: Constants.Scene.Menu, IsLoaded: true });
        var menu = host.Scopes.Newest;
        Run(SignInAsync(menu));
        var lobby = menu.Resolve<LobbyService>();
        var account = menu.Resolve<AccountPersistentService>();
        account.SetPlayerResponse(lobby.Characters[0]);
        account.CurrentServerId = lobby.SelectedServer!.Id;
        var manager = menu.Resolve<NetworkManagerService>().Instance!;
        (manager.NetworkAddress, manager.Port, manager.ServerKey) = (lobby.SelectedServer.Ip, lobby.SelectedServer.Port, lobby.SelectedServer.PublicKey);
        host.Scenes.Load(scene);
        RunUntil(() => host.Scenes.Active.Name == scene && host.Scenes.Active.IsLoaded);
    }

    /// <summary>Or they would be logged in while the menu loads.</summary>
    private void ForgetLastGuest()
    {
        RunUntil(() => host.Scopes.HasAny);
        host.Scopes.Newest.Resolve<AccountPersistentService>().Logout();
    }

    private async Task EnterAsync(Quillon.Scopes.Scope menu)
    {
        await SignInAsync(menu);
        var (lobby, entry) = (menu.Resolve<LobbyService>(), menu.Resolve<ServerEntryService>());
        await RepeatAsync("let in", () => entry.EnterAsync(lobby.SelectedServer!, lobby.Characters[0]));
    }

    private async Task SignInAsync(Quillon.Scopes.Scope menu)
    {
        var (authorization, lobby) = (menu.Resolve<AuthorizationService>(), menu.Resolve<LobbyService>());
        if (login is not null)
        {
            await RepeatAsync("logged in", async () => (await authorization.LoginAsync(login, Password)).IsSuccess);
            await RepeatAsync("recognised", () => HasCharacterAsync(lobby));
            return;
        }

        // An answer that came too late counts all the same, so whoever asks again may find it done.
        await RepeatAsync("registered", async () =>
            (await authorization.AccountCreateSecondStepAsync(Login, $"{Login}@korvane.test", Password, Password)).IsSuccess
            || (await authorization.LoginAsync(Login, Password)).IsSuccess);
        var creation = menu.Resolve<CharacterCreationService>();
        await RepeatAsync("given a name", async () =>
        {
            if (lobby.SelectedServer is null)
                await lobby.LoadServersAsync();
            if (lobby.Characters.Count == 0)
                await creation.PlayerCreateAsync("Guest", Surname(Login), isPaid: false);
            return await HasCharacterAsync(lobby);
        });
        menu.Resolve<SkinCreateDraft>().Begin(lobby.Characters[0].Id);
        var room = menu.Resolve<CreationRoomService>();
        Invent(room, menu.Resolve<RandomSource>());
        await RepeatAsync("dressed", async () => await creation.SkinCreateAsync(lobby.Characters[0]) is null);
    }

    private static async Task<bool> HasCharacterAsync(LobbyService lobby)
    {
        if (lobby.SelectedServer is null)
            await lobby.LoadServersAsync();
        else
            await lobby.LoadCharactersAsync();
        return lobby is { SelectedServer: not null, Characters.Count: > 0 };
    }

    private async Task RepeatAsync(string what, Func<Task<bool>> step)
    {
        for (var left = MostTries; !await step(); await host.Tasks.RealDelay(1))
        {
            if (--left == 0)
                throw new EntryFailedException($"The guest was not {what} in {MostTries} tries. debug.log tells why");
        }
    }

    /// <summary>Guests differ, so that pictures do.</summary>
    private static void Invent(CreationRoomService room, RandomSource random)
    {
        room.SelectHairColor(room.Config.DefaultHairColor);
        room.SelectSkinColor(room.Config.SkinColors.SkinColors[random.Range(0, room.Config.SkinColors.SkinColors.Count)]);
        room.SelectGender(random.Range(0, 2) == 0 ? CustomizationBehaviour.EGender.Male : CustomizationBehaviour.EGender.Female);
        foreach (var (place, offered) in room.Config.Wardrobe.Config[room.Look.Gender].Outfits)
            room.SelectItem(place, offered.Elements[random.Range(0, offered.Elements.Count)], (uint)random.Range(0, 3));
    }

    /// <summary>Nobody's name has digits.</summary>
    private static string Surname(string login) => "G" + string.Concat(login[5..].Select(static digit => (char)(digit - '0' + 'a')));

    /// <summary>Again until it helps, since a screen that still slides in is easily missed.</summary>
    private void Click(TestPlayer hand, string key)
    {
        RunUntil(() => hand.Find(key) is not null);
        var left = MostClicks;
        for (Rest(); hand.Find(key) is { } text; Rest())
        {
            if (--left == 0)
                throw new EntryFailedException($"{MostClicks} clicks on {key} did nothing");

            hand.Click(text);
        }
    }

    private void Rest()
    {
        var end = host.Time.RealTime + 1;
        RunUntil(() => host.Time.RealTime >= end);
    }

    private void Run(Task task)
    {
        RunUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    private void RunUntil(Func<bool> condition)
    {
        for (var end = Environment.TickCount64 + MostMinutes * 60_000; !condition();)
        {
            if (Environment.TickCount64 > end)
                throw new EntryFailedException($"Nothing has happened for {MostMinutes} minutes. debug.log tells why");
            if (host.TryGet<HomeWorld>(out var home) && home.Fault is { } fault)
                throw new EntryFailedException($"The world can't start: {(fault.InnerException ?? fault).GetBaseException().Message}");

            frame();
        }
    }
}

/// <summary>No fault of the program: the world was silent, or refused.</summary>
public sealed class EntryFailedException(string message) : Exception(message);

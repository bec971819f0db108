/*
 * Checks the local world's back end through the same client calls that the game makes: accounts,
 * characters, passwords, news and bans. Each test starts a world on its own temporary folder, and
 * a Visitor asks it questions and waits for the answers. Time moves by frames of the host, so
 * waiting periods cost no real time. Some tests restart the world on the same folder, lock a file
 * in it or reach into its services, to see what was really kept.
 */
using Korvane.Content.Texts;
using Korvane.Game.API;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.API;

public sealed class BackEndTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private LocalWorldHost _world;
    private readonly Visitor _ada;

    public BackEndTests()
    {
        _world = Start();
        _ada = new Visitor(_world);
    }

    /// <summary>
    /// The folder goes last, since the world keeps its files there for as long as it runs.
    /// </summary>
    public void Dispose()
    {
        _ada.Dispose();
        _world.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void A_newcomer_gets_an_account_and_a_character_that_last()
    {
        Assert.True(_ada.Ask(backend => backend.LoginValidateAsync("ada_lark"))!.Success);
        Assert.NotEmpty(_ada.Register("ada_lark")!.AccessToken!);
        var server = Assert.Single(_ada.Ask(backend => backend.GetServersListAsync()).ServerListResponse!);
        Assert.True(server is { IsActive: true, Port: > 0, PlayerCount: 0 });

        var id = Create("Ada", "Finch", server.ServerId)!.Id;
        // The base of several requests. A face may be chosen again until the character has been in
        // the city, so the last request wins, and its hair, 1304, is what has to survive the
        // restart.
        var look = new PlayerSkinCreateData { Id = (uint)id, GenderId = 2, HairId = 1304 };
        Assert.False(_ada.Ask(backend => backend.PlayerSkinCreateAsync(look with { WatchesId = 2204 }))!.Success); // gold has to be paid for
        Assert.True(_ada.Ask(backend => backend.PlayerSkinCreateAsync(look with { GenderId = 1, HeadId = 1202, ShirtId = 1703 }))!.Success);
        Assert.True(_ada.Ask(backend => backend.PlayerSkinCreateAsync(look))!.Success);

        // The old world must be closed before another opens the same folder. The first visitor is
        // pointed at the new one but keeps its old token, which is tested below.
        _world.Dispose();
        _world = _ada.World = Start();
        using var again = new Visitor(_world);
        // Logins ignore case: the account was made in small letters.
        Assert.NotEmpty(again.Ask(backend => backend.LoginAsync("ADA_LARK", "nine bowls"))!.AccessToken!);
        var ada = Assert.Single(again.Ask(backend => backend.GetPlayerListAsync(server.ServerId)).PlayerListResponse!);
        Assert.Equal(("Ada", 500ul, 1304u), (ada.FirstName, ada.Balances!.Cash, ada.Skin.HairId));
        var bag = _world.Host.Scopes.Newest.Resolve<Stores>().OfCharacter(ada.Id);
        Assert.All((uint[])[15, 1, 51], thing => Assert.Equal(1u, bag.GetCount(thing)));

        var book = _world.Host.Scopes.Newest.Resolve<ICharacterBook>();
        var known = book.Admit(again.Account.Token, ada.Id, server.ServerId)!;
        // Any last visit marks the character as having been in the city, which ends the free
        // choice of a face.
        known.LastSeen = DateTime.UnixEpoch;
        Assert.False(again.Ask(backend => backend.PlayerSkinCreateAsync(look))!.Success); // who has been in the city pays for a new face
        Assert.Null(book.Admit(_ada.Account.Token, ada.Id, server.ServerId)); // tokens end with the world
        // The stored file must not contain the password as plain text.
        Assert.DoesNotContain("nine bowls", File.ReadAllText(Path.Combine(_folder.Path, "world.json")));
    }

    [Fact]
    public void Pages_speak_the_language_of_the_game_whatever_the_browser_prefers()
    {
        using var browser = new HttpClient { DefaultRequestHeaders = { { "Accept-Language", "en-GB,en" } } };
        // The address carries the language, so it wins over the English that the browser's header
        // asks for.
        var rules = _world.Services.PageOf("rules", GameTexts.Russian.Culture);
        Assert.Contains("Правила города", _ada.Ask(_ => browser.GetStringAsync(rules)));
    }

    [Fact]
    public void Refusals_say_why()
    {
        _ada.Register("ada_lark");
        Assert.False(_ada.Ask(backend => backend.EmailValidateAsync("Ada_Lark@korvane.test"))!.Success);
        // Repeating the same registration succeeds as long as the account has no character.
        // Another address or password makes it a different request, and once a character exists
        // even the exact repeat is refused, as checked further down.
        Assert.NotEmpty(_ada.Register("ada_lark")!.AccessToken!); // the first answer was lost on the way
        Assert.Equal(ApiErrorCodes.AccountAlreadyExists, _ada.Register("ada_lark", "other@korvane.test")!.Error);
        Assert.Equal(ApiErrorCodes.AccountAlreadyExists, _ada.Register("ada_lark", password: "ten bowls")!.Error);
        Assert.Equal(ApiErrorCodes.IncorrectValue, _ada.Register("ada")!.Error);
        Assert.Equal(ApiErrorCodes.IncorrectValue, _ada.Register("tom_reed", password: "soup")!.Error);

        Assert.Equal(ApiErrorCodes.ServerNotFound, Create("Ada", "Finch", 7)!.Error);
        var ada = Create("Ada", "Finch")!.Id;
        // The same name from the same account returns the existing character, so a repeated
        // request neither fails nor makes a second one. The spelling has to be the same: "ada
        // finch" is refused below as taken.
        Assert.Equal(ada, Create("Ada", "Finch")!.Id); // here, too
        Assert.Equal(ApiErrorCodes.AccountAlreadyExists, _ada.Register("ada_lark")!.Error);
        foreach (var (first, last) in (ReadOnlySpan<(string, string)>)[("Elsa", "Wren"), ("vera", "marsh"), ("Nina", "Lark")]) // on the square, at a door, behind a counter
            Assert.Equal(ApiErrorCodes.AccountAlreadyExists, Create(first, last)!.Error);
        Assert.Equal(ApiErrorCodes.AccountAlreadyExists, Create("ada", "finch")!.Error);
        // A paid place can't be had while free ones are left. Three characters fill the free
        // places; after that an unpaid request is refused and the paid one goes through.
        Assert.Equal(ApiErrorCodes.CharacterLimitReached, Create("Nina", "Finch", isPaid: true)!.Error);
        Create("Elsa", "Finch");
        Create("Hana", "Finch");
        Assert.Equal(ApiErrorCodes.CharacterLimitReached, Create("Nina", "Finch")!.Error);
        Assert.Null(Create("Nina", "Finch", isPaid: true)!.Error);
        Assert.Equal(800, _ada.Ask(backend => backend.GetAccountAsync()).Accounts![0].HardCurrency);

        _ada.Account.Token = "stolen";
        // An unknown token raises an exception, unlike the refusals above, which come as error
        // codes in the answer.
        Assert.Throws<ApiUnauthorizedException>(() => _ada.Ask(backend => backend.GetAccountAsync()));
    }

    [Fact]
    public void Whoever_guesses_passwords_has_to_wait()
    {
        _ada.Register("ada_lark");
        for (var i = 0; i < 5; i++)
            Assert.Equal(ApiErrorCodes.BadCredentials, LogIn("guess"));
        // Even the right password is refused now, so the limit is checked before the password.
        Assert.Equal(ApiErrorCodes.TooManyRequests, LogIn("nine bowls"));
        using (var elsewhere = new Visitor(_world, OperatingSystem.IsMacOS() ? null : "127.0.0.2"))
            Assert.Equal(OperatingSystem.IsMacOS(), elsewhere.Ask(backend => backend.LoginAsync("ada_lark", "nine bowls"))!.Error is not null);

        // Just over a minute of world time lifts the block.
        _world.Host.Frame(61);
        Assert.Null(LogIn("nine bowls"));
    }

    [Fact]
    public void A_code_opens_the_door_to_a_new_password()
    {
        _ada.Register("ada_lark");
        var code = "";
        // The code is the last word of the log entry. Each entry overwrites the one before, so the
        // code must be used before something else is logged.
        _world.Host.Log.Written += entry => code = entry.Text.Split(' ')[^1];
        Assert.Equal(ApiErrorCodes.EmailNotFound, Send("tom@korvane.test"));
        Assert.Null(Send("ada_lark@korvane.test"));
        Assert.Equal(ApiErrorCodes.TooManyRequests, Send("ada_lark@korvane.test"));

        var wrong = _ada.Ask(backend => backend.VerifyConfirmCodeAsync(new("ada_lark@korvane.test", "x")))!;
        // Of three attempts two are left. The loop further down uses up all three of each new
        // letter.
        Assert.Equal((ApiErrorCodes.InvalidSecretKey, "2"), (wrong.Error, wrong.AttemptsLeft));
        // Checking the code doesn't use it up; the reset right after sends the same one again.
        Assert.True(_ada.Ask(backend => backend.VerifyConfirmCodeAsync(new("ada_lark@korvane.test", code)))!.Success);
        Assert.True(_ada.Ask(backend => backend.ResetPasswordAsync(new ResetPasswordRequest
        {
            Email = "ada_lark@korvane.test", SecretCode = code, Password = "ten bowls", PasswordConfirmation = "ten bowls",
        }))!.Success);

        Assert.Equal(ApiErrorCodes.BadCredentials, LogIn("nine bowls"));
        Assert.Null(LogIn("ten bowls", "ada_lark@korvane.test"));

        // Runs for 56 and 112 seconds. In the first round a second wait of 56 isn't enough for
        // another letter; the second round adds 112, and after 168 in all it goes out. Then 112
        // isn't enough either.
        for (var pause = 56; pause < 200; pause *= 2) // twice as long after each letter that was only guessed at
        {
            _world.Host.Frame(pause);
            Assert.Null(Send("ada_lark@korvane.test"));
            for (var i = 0; i < 3; i++)
                _ada.Ask(backend => backend.VerifyConfirmCodeAsync(new("ada_lark@korvane.test", "x")));
            _world.Host.Frame(pause);
            Assert.Equal(ApiErrorCodes.TooManyRequests, Send("ada_lark@korvane.test"));
        }

        string? Send(string email) =>
            _ada.Ask(backend => backend.ConfirmationCodeRequestAsync(new ConfirmationCodeRequest { Email = email }))!.Error;
    }

    [Fact]
    public void While_the_disk_takes_nothing_nobody_is_promised_anything()
    {
        _ada.Register("ada_lark");
        // Holding this file open without sharing makes the world's writes fail. It exists because
        // the registration before it has already been saved, and FileMode.Open depends on that.
        using (File.Open(Path.Combine(_folder.Path, "world.json.1"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // An account or character that couldn't be written is taken back and reported as an
            // error. Afterwards the same login and name have to be free again.
            Assert.Equal(ApiErrorCodes.DiskFull, _ada.Register("tom_reed")!.Error);
            Assert.Equal(ApiErrorCodes.DiskFull, Create("Ada", "Finch")!.Error);
        }

        // What was taken back is written too, and that may still have met the closed file.
        _ada.Ask(_ => _world.Host.Scopes.Newest.Resolve<WorldState>().KeepAsync(Holder.City));
        Assert.Null(Create("Ada", "Finch")!.Error); // the name is still free
        Assert.Null(_ada.Register("tom_reed")!.Error);
        Assert.Equal("_apiErrorDiskFull", ApiErrorKeys.Resolve(ApiErrorCodes.DiskFull));
    }

    [Fact]
    public void The_paper_has_two_pages_in_both_languages()
    {
        var first = _ada.Ask(backend => backend.GetNewsListAsync("ru", 1));
        var second = _ada.Ask(backend => backend.GetNewsListAsync("en", 2));
        // Nine articles, five to a page. The second page is the last, so it has no link to a next
        // one.
        Assert.Equal((5, 4), (first.NewsResponse!.Count, second.NewsResponse!.Count));
        Assert.NotNull(first.Links.Next);
        Assert.Null(second.Links.Next);
        Assert.StartsWith("Тоннель", first.NewsResponse[0].Title);
    }

    [Fact]
    public void A_ban_holds_the_person_whichever_character_they_take()
    {
        _ada.Register("ada_lark");
        var (first, second) = ((uint)Create("Ada", "Finch")!.Id, (uint)Create("Ida", "Finch")!.Id);
        var book = _world.Host.Scopes.Newest.Resolve<PenaltyBook>();
        using var entered = _world.Host.Enter();
        book.Ban(first, 3600, "Vera", "noise");
        // The parts of the tuple run from left to right: the ban on the first character is found
        // through the second, lifted through the second, and then gone for the first.
        Assert.Equal((true, true, false), (book.FindBan(second) is not null, book.Unban(second), book.FindBan(first) is not null));
    }

    /// <summary>Also where an earlier run left the folder open.</summary>
    [Fact]
    public void Nobody_else_on_the_machine_looks_into_a_world()
    {
        if (OperatingSystem.IsWindows())
            return; // there a user's folders are closed by themselves

        var folder = _folder.Subfolder("open");
        // Readable and enterable for everybody, as an earlier run might have left it. Starting the
        // world has to narrow this to the owner.
        File.SetUnixFileMode(folder, (UnixFileMode)0b111_101_101);
        using var world = new LocalWorldHost(new LocalWorldOptions { DataFolder = folder });
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder));
    }

    /// <summary>
    /// Each call opens the same folder, so a new world finds what the one before it has saved.
    /// </summary>
    private LocalWorldHost Start() => new(new LocalWorldOptions { DataFolder = _folder.Path });

    /// <summary>
    /// Null means that the login succeeded.
    /// </summary>
    private string? LogIn(string password, string login = "ada_lark") =>
        _ada.Ask(backend => backend.LoginAsync(login, password))!.Error;

    private PlayerCreateResponse? Create(string first, string last, int serverId = 1, bool isPaid = false) =>
        _ada.Ask(backend => backend.PlayerCreateAsync(
            new PlayerCreateData { FirstName = first, LastName = last, ServerId = serverId, IsDonate = isPaid }));
}

/*
 * Answers the web requests for registering, logging in and out, and for checking whether a name is
 * free. Login and registration both need a solved proof of work first, then pass their limits, and
 * end in LetIn, which opens a session and returns its token. Passwords are hashed through
 * host.Tasks because that is slow, so other requests may change the book during the wait, and the
 * order of checks around each await matters.
 */
using System.Net;
using System.Net.Sockets;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.LocalWorld.API.Web;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;

namespace Korvane.LocalWorld.API.Accounts;

/// <summary>Lets people register, come in and go.</summary>
internal sealed class LoginKeeper(Host host, AccountBook book, Sessions sessions, AccountRules rules) : IWebRoutes
{
    /// <summary>
    /// One day, 86,400 seconds, as told to the client.
    /// </summary>
    private const int TokenSeconds = 24 * 60 * 60;

    private readonly HintServiceConfig _fields = new();
    private readonly ProofDesk _proofs = new(host.Time, rules);
    private readonly HourLimit _newcomers = new(host.Time, rules.NewAccountsAnHour);
    private readonly TryLimit _guesses = new(host.Time, rules.PasswordTries, rules.PauseSeconds);

    public void Map(IEndpointRouteBuilder routes)
    {
        var api = routes.MapGroup("api");
        api.MapPost(Source.ApiEndpointAuthPowChallenge, (Body<PowChallengeData> body) => Answer.With(_proofs.Ask(body.Value)));
        api.MapPost(Source.ApiEndpointAuthLogin, (HttpRequest request, Body<LoginData> body) => LogIn(request, body.Value));
        api.MapPost(Source.ApiEndpointAuthRegistration, (HttpRequest request, Body<RegistrationData> body) => Register(request, body.Value));
        api.MapPost(Source.ApiEndpointAuthLoginValidate, (Body<LoginData> body) => IsFree(body.Value.Login));
        api.MapPost(Source.ApiEndpointAuthMailValidate, (Body<RegistrationData> body) => IsFree(body.Value.Email));
        api.MapPost(Source.ApiEndpointAuthLogout, LogOut);
    }

    private async Task<IResult> LogIn(HttpRequest request, LoginData data)
    {
        // The purpose is part of the check, so a proof made for registration does not serve here.
        if (!_proofs.Accepts(new PowSolution(data.ChallengeId, data.Nonce, data.DeviceFingerprint), PowSolver.PurposeLogin))
            return Answer.Refuse(ApiErrorCodes.PowVerificationFailed);

        var account = book.FindAccount(data.Login);
        var door = DoorOf(request, account?.Login ?? data.Login);
        // Asked before the password is hashed, so a shut door costs no hashing.
        if (_guesses.IsShut(door))
            return Answer.Refuse(ApiErrorCodes.TooManyRequests);

        // An unknown login and a wrong password get the same answer, so it does not tell which
        // names exist. Only a world without any account says that the user is not found.
        // OpensAsync gives true only for an account that is not null.
        return await OpensAsync(door, account, data.Password) ? LetIn(account!)
            : Answer.Refuse(book.IsEmpty ? ApiErrorCodes.UserNotFound : ApiErrorCodes.BadCredentials);
    }

    private async Task<IResult> Register(HttpRequest request, RegistrationData data)
    {
        if (!_proofs.Accepts(
                new PowSolution(data.ChallengeId, data.Nonce, data.DeviceFingerprint), PowSolver.PurposeRegistration))
            return Answer.Refuse(ApiErrorCodes.PowVerificationFailed);
        // Besides the rules for each field, the hash over login, country and e-mail must fit.
        // After this check login, e-mail and password are used as not null.
        if (data.HashKey != Helper.GenerateRegistrationHash(data.Login + data.Country + data.Email)
            || FieldRules.Check(EInputFieldItemType.Login, data.Login, _fields, isNewLogin: true) is not null
            || FieldRules.Check(EInputFieldItemType.Mail, data.Email, _fields) is not null
            || FieldRules.Check(EInputFieldItemType.Password, data.Password, _fields, twin: data.PasswordConfirmation) is not null)
            return Answer.Refuse(ApiErrorCodes.IncorrectValue);

        // Who asks again never heard the first answer.
        if (book.FindAccount(data.Login) is { } made && made == book.FindAccount(data.Email) && !book.CharactersOf(made).Any()
            && DoorOf(request, made.Login) is var door && !_guesses.IsShut(door) && await OpensAsync(door, made, data.Password))
            return LetIn(made);

        // Hashed before the names are checked: from that check to book.Add there is no await, so
        // two requests for one login cannot both find it free and then wait.
        var password = await host.Tasks.Run(() => PasswordHash.Create(data.Password!, rules.PasswordRounds));
        if (book.FindAccount(data.Login) is not null || book.FindAccount(data.Email) is not null)
            return Answer.Refuse(ApiErrorCodes.AccountAlreadyExists);
        // Stands after the check for taken names, so a refused name does not use up one of the
        // address's places in the hour. The owner is not counted at all.
        if (!WebServer.IsFromOwner(request) && !_newcomers.TryPass(AddressOf(request)))
            return Answer.Refuse(ApiErrorCodes.TooManyAccounts);

        var account = new StoredAccount
        {
            Id = book.TakeId(),
            Login = data.Login!,
            Email = data.Email!,
            Password = password,
            HardCurrency = rules.StartingHardCurrency,
            Earned = 0,
        };
        book.Add(account); // before it is saved, so that nobody takes the name meanwhile
        if (await book.KeepAsync(Holder.Account(account.Id)))
            return LetIn(account);

        // Taken out again, or the login and e-mail would stay taken by an account that was not
        // saved.
        book.Remove(Holder.Account(account.Id));
        return Answer.Refuse(ApiErrorCodes.DiskFull);
    }

    /// <summary>A login and its address lead through the same one, and a stranger who guesses shuts none but their own.</summary>
    private static string DoorOf(HttpRequest request, string? login) => $"{AddressOf(request)} {login}";

    /// <summary>
    /// Counts a failure first and clears the door's failures only when the password fits.
    /// Registration uses it too, so repeated requests there are limited like logins.
    /// </summary>
    private async Task<bool> OpensAsync(string door, StoredAccount? account, string? password)
    {
        _guesses.Fail(door); // counted before the slow part, or many guesses at once would slip through
        if (account is null || !await host.Tasks.Run(() => PasswordHash.Matches(password ?? "", account.Password)))
            return false;

        _guesses.Forget(door);
        return true;
    }

    /// <summary>Of IPv6, the part that one home has to itself.</summary>
    private static string AddressOf(HttpRequest request)
    {
        // The first 64 of 128 bits, written as 16 hex digits. Devices that differ only in the rest
        // count as one address.
        const int BytesOfHome = 8;
        // Requests without a known address all share this one, and so its limits.
        var address = request.HttpContext.Connection.RemoteIpAddress ?? IPAddress.None;
        // An IPv4 address wrapped in IPv6 becomes plain IPv4 again, so one machine has the same
        // key either way.
        return address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
            ? Convert.ToHexString(address.GetAddressBytes().AsSpan(0, BytesOfHome)) : address.MapToIPv4().ToString();
    }

    private IResult LetIn(StoredAccount account) => Answer.With(new LoginResponse
    {
        AccessToken = sessions.Open(account.Id),
        TokenType = "bearer",
        ExpiresIn = TokenSeconds,
    });

    /// <summary>
    /// FindAccount looks at logins and e-mails alike, so a login that equals somebody's e-mail is
    /// not free either.
    /// </summary>
    private IResult IsFree(string? name) => Answer.With(new StatusResponse { Success = book.FindAccount(name) is null });

    private IResult LogOut(HttpRequest request)
    {
        // The token must still be in force; one that is already closed gets a refusal instead of
        // an OK.
        if (book.FindVisitor(request) is null)
            return Answer.RefuseToken();

        sessions.Close(AccountBook.TokenOf(request));
        return Results.Ok();
    }

    internal sealed record LoginData(
        string? Login, string? Password, string? ChallengeId, string? Nonce, string? DeviceFingerprint);
}

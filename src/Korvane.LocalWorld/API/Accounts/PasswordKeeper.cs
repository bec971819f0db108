/*
 * Resets forgotten passwords in three requests: Send makes a code and logs it, Verify tells
 * whether a code is right, and Reset takes the code again together with the new password. They
 * share one letter for each account, which holds the code, its time, the tries left and the wrong
 * codes so far. Check judges the code for both Verify and Reset, so wrong ones in either use up
 * the same tries.
 */
using System.Security.Cryptography;
using Korvane.Game.API.NetAdapter;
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

/// <summary>
/// Gives a new password to whoever has the code. This world sends no mail: the code stands in its log, which the program
/// shows in the terminal.
/// </summary>
internal sealed class PasswordKeeper(Host host, AccountBook book, Sessions sessions, AccountRules rules) : IWebRoutes
{
    /// <summary>
    /// Held in memory only, so codes do not outlive the program.
    /// </summary>
    private readonly Dictionary<uint, Letter> _letters = []; // by account

    public void Map(IEndpointRouteBuilder routes)
    {
        var api = routes.MapGroup("api");
        api.MapPost(Source.ApiEndpointAuthConfirmationCodeRequest, (Body<ConfirmationCodeRequest> body) => Send(body.Value));
        api.MapPost(Source.ApiEndpointAuthVerifyConfirmCode, (Body<VerifyConfirmCodeRequest> body) => Verify(body.Value));
        api.MapPost(Source.ApiEndpointAuthResetPassword, (Body<ResetPasswordRequest> body) => Reset(body.Value));
    }

    private IResult Send(ConfirmationCodeRequest request)
    {
        if (request.HashKey != Helper.GenerateConfirmationCodeRequestHashKey(request.Email ?? ""))
            return Answer.Refuse(ApiErrorCodes.IncorrectValue);
        if (book.FindAccount(request.Email) is not { } account)
            return Answer.Refuse(ApiErrorCodes.EmailNotFound);
        // With the default rules, 0 to 2 wrong codes mean a wait of 55 seconds, 3 mean 110 and 6
        // mean 220, as the division drops the remainder. At 21 it would be 7,040, which is cut to
        // 3,600.
        if (_letters.TryGetValue(account.Id, out var last) && host.Time.RealTime - last.Sent < PauseAfter(last))
            return Answer.Refuse(ApiErrorCodes.TooManyRequests);

        var code = RandomNumberGenerator.GetString("0123456789", rules.CodeLength);
        // A new letter replaces the old code and restores the tries, but keeps the count of wrong
        // codes, so the pause goes on growing. For a first letter, last is the default value and
        // the count is 0.
        _letters[account.Id] = new Letter(code, host.Time.RealTime, rules.CodeTries, last.WrongCodes);
        Log.Warning($"This world sends no letters. The code for a new password of {account.Login} is {code}"); // so that the terminal shows it
        return Answer.With(new BaseResponse { Success = true });
    }

    private IResult Verify(VerifyConfirmCodeRequest request)
    {
        var refusal = Check(request.Email, request.SecretKey, out var account);
        // Read after Check, so the tries left already include this attempt.
        var answer = new VerifyConfirmCodeResponse
        {
            Error = refusal,
            Success = refusal is null,
            AttemptsLeft = (account is null ? 0 : _letters[account.Id].TriesLeft).ToString(),
        };
        return refusal is null ? Answer.With(answer) : Answer.Refuse(answer);
    }

    private async Task<IResult> Reset(ResetPasswordRequest request)
    {
        if (Check(request.Email, request.SecretCode, out var account) is { } refusal)
            return Answer.Refuse(refusal);
        // Comes before the letter is removed, so a password that breaks the rules does not cost
        // the player the code.
        if (FieldRules.Check(EInputFieldItemType.Password, request.Password, new HintServiceConfig(),
                twin: request.PasswordConfirmation) is not null)
            return Answer.Refuse(ApiErrorCodes.IncorrectValue);

        // Removed before the await, so the same code cannot be used twice while the password is
        // hashed. The count of wrong codes goes with it.
        _letters.Remove(account!.Id);
        var password = await host.Tasks.Run(() => PasswordHash.Create(request.Password!, rules.PasswordRounds));
        var before = account.Password;
        account.Password = password;
        sessions.CloseAll(account.Id); // whoever knew the old password is out
        if (await book.KeepAsync(Holder.Account(account.Id)))
            return Answer.With(new BaseResponse { Success = true });

        // The account in memory goes back to the old password, which is the one still on the disk.
        account.Password = before;
        return Answer.Refuse(ApiErrorCodes.DiskFull);
    }

    /// <summary>Null when the code is right. The account is null when it has no letter.</summary>
    private string? Check(string? email, string? code, out StoredAccount? account)
    {
        account = book.FindAccount(email);
        // An unknown address and an account without a letter give the same refusal as an old code.
        if (account is null || !_letters.TryGetValue(account.Id, out var letter))
        {
            account = null;
            return ApiErrorCodes.SecretCodeExpired;
        }

        // A used-up letter stays in the dictionary, because Send still needs its time and its
        // wrong codes for the pause. A code is good up to and including CodeSeconds.
        if (host.Time.RealTime - letter.Sent > rules.CodeSeconds || letter.TriesLeft == 0)
            return ApiErrorCodes.SecretCodeExpired;
        // A right code changes nothing here, so it still works in Reset after Verify has accepted
        // it.
        if (letter.Code == code)
            return null;

        // The letter is an immutable value, so the changed copy must be stored back.
        _letters[account.Id] = letter with { TriesLeft = letter.TriesLeft - 1, WrongCodes = letter.WrongCodes + 1 };
        return ApiErrorCodes.InvalidSecretKey;
    }

    /// <summary>Twice as long after each letter whose tries were all wrong, or short codes could be guessed in some days.</summary>
    private double PauseAfter(in Letter letter) => Math.Min(rules.CodePauseSeconds * Math.Pow(2, letter.WrongCodes / rules.CodeTries), rules.LongestCodePauseSeconds);

    /// <param name="WrongCodes">Since the last right one.</param>
    private readonly record struct Letter(string Code, double Sent, int TriesLeft, int WrongCodes);
}

/*
 * Sends the requests of a password reset and reports each result as a popup and a bool. Each
 * method goes through Ask, which turns an ApiException into null, and then through Tell, which
 * picks the text. Nothing is remembered between the steps, so the caller must pass the address and
 * the code again.
 */
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>Three steps to a new password: a letter with a code, the code, the password. Each tells the player how it went.</summary>
public sealed class PasswordResetService(IClientNetAdapter adapter, HintService hints)
{
    private const string CodeSentKey = "_hintLetterToMail";
    private const string CodeVerifiedKey = "_hintVerifyConfirmCodeComplete";
    private const string PasswordChangedKey = "_errorCodeChangePassword200";
    private const string PasswordNotChangedKey = "_errorPasswordChange";

    public async Task<bool> ConfirmationCodeRequestAsync(string email)
    {
        var response = await Ask(adapter.ConfirmationCodeRequestAsync(new ConfirmationCodeRequest { Email = email }));
        // The failure key is worked out even when the response is null, but Tell then takes
        // ConnectionLost instead.
        return Tell(response, CodeSentKey, ApiErrorKeys.ResolveResponse(response, ApiErrorKeys.Unknown));
    }

    public async Task<bool> VerifyConfirmCodeAsync(string email, string code)
    {
        var response = await Ask(adapter.VerifyConfirmCodeAsync(new VerifyConfirmCodeRequest(email, code)));
        // The number of attempts left fills the text; "0" stands in when there is no answer or no
        // number.
        return Tell(
            response, CodeVerifiedKey, ApiErrorKeys.ResolveResponse(response, ApiErrorKeys.Unknown), response?.AttemptsLeft ?? "0");
    }

    public async Task<bool> ResetPasswordAsync(string email, string code, string password, string confirmation)
    {
        var response = await Ask(adapter.ResetPasswordAsync(new ResetPasswordRequest
        {
            Email = email,
            SecretCode = code,
            Password = password,
            PasswordConfirmation = confirmation,
        }));
        // The error code isn't resolved here: whatever the back end refuses gets the same text.
        return Tell(response, PasswordChangedKey, PasswordNotChangedKey);
    }

    /// <summary>Null without an answer.</summary>
    private static async Task<T?> Ask<T>(Task<T?> request) where T : BaseResponse
    {
        try
        {
            return await request;
        }
        catch (ApiException)
        {
            // Only an ApiException counts as a missing answer; other exceptions go on to the
            // caller.
            return null;
        }
    }

    private bool Tell(BaseResponse? response, string successKey, string failureKey, params string[] parameters)
    {
        // A null response is no success either, so the caller goes on only after a confirmed step.
        var isDone = response is { Success: true };
        if (isDone)
            hints.CreateHintLocalizedPopup(ENotificationType.Success, successKey, parameters);
        else
            hints.CreateHintLocalizedPopup(ENotificationType.Warning, response is null ? ApiErrorKeys.ConnectionLost : failureKey, parameters);
        return isDone;
    }
}

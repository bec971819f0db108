/*
 * Leads through a registration on the two forms of AuthorizationView. Leaving a field of the first
 * form asks the back end whether its text is free; submitting the form asks again for both, and
 * only then are login and address kept in _newcomer and the password page shown. The second form
 * sends these together with the password through AuthorizationService, with AuthorizationNotice
 * showing the wait and any refusal. Detach forgets _newcomer, so both steps must happen while the
 * same view is attached.
 */
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Quillon.Tasks;
using static Korvane.Game.UI.MainMenu.Hints.EInputFieldItemType;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>A new account in two steps: login and address, which must be free, then a password.</summary>
public sealed class RegistrationPresenter(
    AuthorizationService authorization, AuthorizationNotice notice, IClientNetAdapter adapter, HintService hints,
    ILoaderViewService loader, FrameTasks tasks, IViewService views)
    : Presenter<AuthorizationView>(views.GetViewProvider<AuthorizationViewProvider>())
{
    /// <summary>
    /// An added wait after both were found free, during which the loader stays up.
    /// </summary>
    private const double FirstStepSeconds = 2;

    /// <summary>
    /// Set only after the check has passed, so the second step sends the login and address that
    /// were checked.
    /// </summary>
    private (string Login, string Email) _newcomer; // from the first step, for the second

    protected override void Attach(AuthorizationView view)
    {
        view.RegistrationPanel.ClickNextStep += CreateAccountFirstStep;
        view.RegistrationPanel.GetInputFieldItemByType(Login).InputField.Ended += ValidateRegisterLogin;
        view.RegistrationPanel.GetInputFieldItemByType(Mail).InputField.Ended += ValidateRegisterMail;
        view.PasswordPanel.ClickNextStep += CreateAccountSecondStep;
    }

    protected override void Detach(AuthorizationView view)
    {
        view.RegistrationPanel.ClickNextStep -= CreateAccountFirstStep;
        view.RegistrationPanel.GetInputFieldItemByType(Login).InputField.Ended -= ValidateRegisterLogin;
        view.RegistrationPanel.GetInputFieldItemByType(Mail).InputField.Ended -= ValidateRegisterMail;
        view.PasswordPanel.ClickNextStep -= CreateAccountSecondStep;
        if (authorization.IsLoggedIn) // else they find what they have typed when they come back
            view.RegistrationPanel.Clear();
        // Unlike the first form, this one is emptied whether or not the player got in.
        view.PasswordPanel.Clear();
        _newcomer = default;
    }

    private void ValidateRegisterLogin(string login) =>
        ValidateAsync(View!.RegistrationPanel.GetInputFieldItemByType(Login), login, adapter.LoginValidateAsync, hints.MarkLoginNoAvailable).Forget();

    private void ValidateRegisterMail(string email) =>
        ValidateAsync(View!.RegistrationPanel.GetInputFieldItemByType(Mail), email, adapter.EmailValidateAsync, hints.MarkEmailNoAvailable).Forget();

    /// <summary>Says that something is taken while the player is still at the form.</summary>
    private async Task ValidateAsync(
        InputFieldItem field, string text, Func<string, Task<StatusResponse?>> request, Action<InputFieldItem> mark)
    {
        // Leaving an empty field asks nothing and brings no complaint.
        if (text.Length == 0)
            return;

        StatusResponse? answer;
        try
        {
            answer = await request(text);
        }
        catch (ApiException)
        {
            return; // the next step asks again and tells the player
        }

        // The answer may be out of date: if "anna" was asked and the field now says "anna2", it
        // says nothing about the new text. While the player is back in the field, it is dropped
        // too.
        if (answer is null || field.Text != text || field.InputField.HasFocus)
            return;

        // An error code comes first, since it is told as it is and doesn't mean that the text is
        // taken. Only a refusal without a code marks the field.
        if (ApiErrorKeys.HasCode(answer.Error))
            hints.CreateHintLocalizedPopup(ENotificationType.Warning, ApiErrorKeys.Resolve(answer.Error));
        else if (answer.Success)
            hints.TryValidateInputFieldItem(field, isNewLogin: true); // free, but a broken rule must stay in sight
        else
            mark(field);
    }

    private void CreateAccountFirstStep()
    {
        var form = View!.RegistrationPanel;
        if (hints.TryValidateNewLoginInputViewItem(form))
            AccountCreateFirstStepAsync(form).Forget();
    }

    private async Task AccountCreateFirstStepAsync(InputViewItem form)
    {
        // Read before the first await, in the same run in which AreFreeAsync reads the form for
        // its requests, so both see the same texts.
        var newcomer = (form.TextOf(Login), form.TextOf(Mail));
        loader.Show();
        try
        {
            if (!await AreFreeAsync(form))
            {
                // The player may have left during the request, and then no field should take the
                // focus.
                if (form.IsOn)
                    form.Correct();
                return;
            }

            await tasks.Delay(FirstStepSeconds);
            _newcomer = newcomer;
            // The view may have been detached during the wait, hence the null check.
            View?.ShowPasswordView();
        }
        catch (ApiException)
        {
            hints.CreateHintLocalizedPopup(ENotificationType.Warning, ApiErrorKeys.ConnectionLost);
        }
        finally
        {
            // Runs on every way out, also after the early return, or the loader would stay over
            // the form.
            loader.Hide();
        }
    }

    private async Task<bool> AreFreeAsync(InputViewItem form)
    {
        // Both requests start before either is awaited, so they overlap. After WhenAll the results
        // can be read without blocking; if one request throws, the exception goes to the caller,
        // which catches an ApiException.
        var (login, email) = (adapter.LoginValidateAsync(form.TextOf(Login)), adapter.EmailValidateAsync(form.TextOf(Mail)));
        await Task.WhenAll(login, email);
        // A missing answer is told as a lost connection and doesn't mark a field as taken.
        if (login.Result is null || email.Result is null)
        {
            hints.CreateHintLocalizedPopup(ENotificationType.Warning, ApiErrorKeys.ConnectionLost);
            return false;
        }

        // Each field is looked at by itself, so both are marked when both are taken.
        if (!login.Result.Success)
            hints.MarkLoginNoAvailable(form.GetInputFieldItemByType(Login));
        if (!email.Result.Success)
            hints.MarkEmailNoAvailable(form.GetInputFieldItemByType(Mail));
        return login.Result.Success && email.Result.Success;
    }

    private void CreateAccountSecondStep()
    {
        var form = View!.PasswordPanel;
        if (hints.TryValidateInputViewItem(form))
        {
            // Login and address come from the first step and only the passwords from this form,
            // which is also where the player corrects a refusal.
            notice.FollowAsync(authorization.AccountCreateSecondStepAsync(
                _newcomer.Login, _newcomer.Email, form.TextOf(Password), form.TextOf(ConfirmPassword)), form).Forget();
        }
    }
}

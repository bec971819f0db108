/*
 * Drives the password reset: request a code for an address, verify it, set the new password, then
 * fill in the login form. Each step's ContinueClicked starts one handler, which checks the input
 * and hands the request to Run together with what to do on success and on failure. The address and
 * code are kept here because switching steps clears the fields they came from. Both are dropped on
 * detaching and after success.
 */
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;

namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>Leads through the three steps and remembers what the later ones need.</summary>
public sealed class UpdatePasswordPresenter(
    PasswordResetService passwords, AuthorizationService authorization, HintService hints, ILoaderViewService loader, IViewService views)
    : Presenter<AuthorizationView>(views.GetViewProvider<AuthorizationViewProvider>())
{
    private string _email = "";
    private string _code = "";

    protected override void Attach(AuthorizationView view)
    {
        var panel = view.UpdatePassword;
        panel.MailView.ContinueClicked += SendCode;
        panel.ConfirmationCodeView.ContinueClicked += VerifyCode;
        panel.ConfirmationCodeView.ResendingCodeClicked += ResendCode;
        panel.NewPasswordView.ContinueClicked += ChangePassword;
    }

    protected override void Detach(AuthorizationView view)
    {
        var panel = view.UpdatePassword;
        panel.MailView.ContinueClicked -= SendCode;
        panel.ConfirmationCodeView.ContinueClicked -= VerifyCode;
        panel.ConfirmationCodeView.ResendingCodeClicked -= ResendCode;
        panel.NewPasswordView.ContinueClicked -= ChangePassword;
        (_email, _code) = ("", "");
    }

    private void SendCode()
    {
        var step = View!.UpdatePassword.MailView;
        if (!hints.TryValidateInputViewItem(step.Form))
            return;

        _email = step.MailValue;
        // The answer may be false, and then the mail step stays in place with its form called to
        // correct.
        Run(passwords.ConfirmationCodeRequestAsync(_email), panel => panel.Switch(EUpdateStep.Code), _ => step.Form.Correct()).Forget();
    }

    /// <summary>
    /// Goes round Run, so no loader shows. Success lets the cooldown run on; failure ends it, if
    /// the view is still there.
    /// </summary>
    private async void ResendCode()
    {
        if (!await passwords.ConfirmationCodeRequestAsync(_email))
            View?.UpdatePassword.ConfirmationCodeView.ResetSendCodeCooldown();
    }

    private void VerifyCode()
    {
        var step = View!.UpdatePassword.ConfirmationCodeView;
        if (!step.IsCodeComplete)
        {
            // A short code is marked without a request, and its characters stay.
            step.MarkInvalidCode();
            return;
        }

        // Stored before the answer, because success clears the field and ChangePassword sends the
        // code again. After a failure the next attempt overwrites it.
        _code = step.CodeValue;
        Run(passwords.VerifyConfirmCodeAsync(_email, _code),
            panel => panel.Switch(EUpdateStep.NewPassword), _ => step.ClearUnCorrectCode()).Forget();
    }

    private void ChangePassword()
    {
        var step = View!.UpdatePassword.NewPasswordView;
        if (!hints.TryValidateInputViewItem(step.Form))
            return;

        // Read once, so the login form gets the very password that was sent, whatever the field
        // holds by then.
        var password = step.Password;
        Run(passwords.ResetPasswordAsync(_email, _code, password, step.CopyPassword), _ => FillLogin(password), _ => step.Form.Correct()).Forget();
    }

    /// <summary>One click is left to log in.</summary>
    private void FillLogin(string password)
    {
        authorization.SetViewModType(EAuthorizationMod.Login);
        // Needs _email, so the fields are emptied only after this.
        View!.FillLogin(_email, password);
        (_email, _code) = ("", "");
    }

    /// <summary>
    /// The request is already under way when it arrives here. View is read after the wait, so the
    /// callbacks get the panel of that moment, or aren't called at all.
    /// </summary>
    private async Task Run(Task<bool> step, Action<UpdatePasswordView> done, Action<UpdatePasswordView> failed)
    {
        loader.Show();
        var isDone = await step;
        loader.Hide();
        if (View?.UpdatePassword is { } panel) // else the screen was left meanwhile
            (isDone ? done : failed)(panel);
    }
}

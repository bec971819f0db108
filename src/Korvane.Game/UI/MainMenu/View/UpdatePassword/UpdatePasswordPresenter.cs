using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.Authorization;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Menu;
using Quillon;
using static Korvane.Game.UI.MainMenu.Hints.EInputFieldItemType;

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
        panel.Mail.ClickNextStep += SendCode;
        panel.CodeEntered += VerifyCode;
        panel.ResendingCodeClicked += ResendCode;
        panel.NewPassword.ClickNextStep += ChangePassword;
    }

    protected override void Detach(AuthorizationView view)
    {
        var panel = view.UpdatePassword;
        panel.Mail.ClickNextStep -= SendCode;
        panel.CodeEntered -= VerifyCode;
        panel.ResendingCodeClicked -= ResendCode;
        panel.NewPassword.ClickNextStep -= ChangePassword;
        (_email, _code) = ("", "");
    }

    private void SendCode()
    {
        var form = View!.UpdatePassword.Mail;
        if (!hints.TryValidateInputViewItem(form))
            return;

        _email = form.TextOf(Mail);
        Run(passwords.ConfirmationCodeRequestAsync(_email), panel => panel.Switch(EUpdateStep.Code)).Forget();
    }

    private async void ResendCode()
    {
        if (!await passwords.ConfirmationCodeRequestAsync(_email))
            View?.UpdatePassword.ResetSendCodeCooldown();
    }

    private void VerifyCode()
    {
        var input = View!.UpdatePassword.Code;
        if (!input.IsComplete)
        {
            input.SetInvalidState(true);
            return;
        }

        _code = input.Code;
        Run(passwords.VerifyConfirmCodeAsync(_email, _code),
            panel => panel.Switch(EUpdateStep.NewPassword), panel => panel.Code.Clear()).Forget();
    }

    private void ChangePassword()
    {
        var form = View!.UpdatePassword.NewPassword;
        if (!hints.TryValidateInputViewItem(form))
            return;

        var password = form.TextOf(Password);
        Run(passwords.ResetPasswordAsync(_email, _code, password, form.TextOf(ConfirmPassword)), _ => FillLogin(password)).Forget();
    }

    /// <summary>One click is left to log in.</summary>
    private void FillLogin(string password)
    {
        authorization.SetViewModType(EAuthorizationMod.Login);
        var login = View!.LoginPanel;
        login.GetInputFieldItemByType(Login).InputField.Text = _email;
        login.GetInputFieldItemByType(Password).InputField.Text = password;
    }

    private async Task Run(Task<bool> step, Action<UpdatePasswordView> done, Action<UpdatePasswordView>? failed = null)
    {
        loader.Show();
        var isDone = await step;
        loader.Hide();
        if (View?.UpdatePassword is { } panel) // else the screen was left meanwhile
            (isDone ? done : failed)?.Invoke(panel);
    }
}

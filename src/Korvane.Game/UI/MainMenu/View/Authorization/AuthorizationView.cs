using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.Hints;
using Korvane.Game.UI.MainMenu.View.UpdatePassword;
using Quillon.Interface;
using static Korvane.Game.UI.MainMenu.Hints.EInputFieldItemType;

namespace Korvane.Game.UI.MainMenu.View.Authorization;

/// <summary>One page at a time: login, the two steps of a registration, or the way to a new password.</summary>
public sealed class AuthorizationView : BaseView
{
    private const float FadeSeconds = 0.25f;

    private readonly Column[] _pages;
    private readonly Column _create;
    private readonly Column _password;
    private readonly Column _login;
    private readonly Column _reset;

    public AuthorizationView()
    {
        FreesCursor = true;
        _create = Page("_registerTitle", "_registerText", RegistrationPanel, Links(("_registerToLogin", EAuthorizationMod.Login)));
        _password = Page("_registerPasswordTitle", "_registerPasswordText", PasswordPanel, Links(("_registerBack", EAuthorizationMod.Create)));
        _login = Page("_loginTitle", "_loginText", LoginPanel,
            Links(("_loginForgot", EAuthorizationMod.UpdatePassword), ("_loginToRegister", EAuthorizationMod.Create)));
        _reset = new Column(gap: 18) { UpdatePassword, Links(("_passwordBack", EAuthorizationMod.Login)) };
        _pages = [_create, _password, _login, _reset];

        Add(MenuPieces.Shade());
        foreach (var page in _pages)
            Add(page.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)));
    }

    public event Action<EAuthorizationMod>? ModeRequested;

    public InputViewItem RegistrationPanel { get; } = new("_registerNext",
        new InputFieldItem(Login, "_fieldLogin", MaterialIconKind.AccountOutline),
        new InputFieldItem(Mail, "_fieldMail", MaterialIconKind.EmailOutline));

    public InputViewItem PasswordPanel { get; } = new("_registerEnter", InputFieldItem.NewPassword("_fieldPassword"));

    public InputViewItem LoginPanel { get; } = new("_loginEnter",
        new InputFieldItem(Login, "_fieldLoginOrMail", MaterialIconKind.AccountOutline),
        new InputFieldItem(Password, "_fieldPassword", MaterialIconKind.LockOutline));

    public UpdatePasswordView UpdatePassword { get; } = new();

    public void SwitchViewModByType(EAuthorizationMod mode)
    {
        Show(mode switch
        {
            EAuthorizationMod.Create => _create,
            EAuthorizationMod.UpdatePassword => _reset,
            _ => _login,
        });
        if (mode == EAuthorizationMod.UpdatePassword)
            UpdatePassword.Switch(EUpdateStep.Mail);
    }

    /// <summary>The second step of a registration.</summary>
    public void ShowPasswordView() => Show(_password);

    private void Show(Column shown)
    {
        foreach (var page in _pages)
            page.Visible = page == shown;
        shown.Alpha = 0;
        shown.FadeTo(1, FadeSeconds);
        shown.Object.FindInChildren<InputViewItem>()?.Focus();
    }

    private static Column Page(string titleKey, string textKey, InputViewItem form, Row links) => new(gap: 18)
    {
        new Label(titleKey, TextRole.Heading) { Size = 34, Wraps = true },
        MenuPieces.Quiet(textKey),
        form,
        links,
    };

    private Row Links(params (string Key, EAuthorizationMod Mode)[] links) => new(justify: Justify.Center)
    {
        links.Select(link => MenuPieces.Link(link.Key, () => ModeRequested?.Invoke(link.Mode))),
    };
}

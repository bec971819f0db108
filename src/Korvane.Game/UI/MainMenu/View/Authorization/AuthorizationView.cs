/*
 * Builds the pages of the authorization screen and keeps one of them visible. Links and the back
 * button don't switch pages themselves: they raise ModeRequested, the presenter passes it to
 * AuthorizationService, and the mode comes back through SwitchViewModByType. The password step is
 * the exception, since it has no mode and is opened by ShowPasswordView. The forms are public so
 * that the presenters can listen to them and read them.
 */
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

    /// <summary>
    /// Show hides whatever is in here and not wanted, so a page left out would stay visible beside
    /// the others.
    /// </summary>
    private readonly Column[] _pages;
    private readonly Column _create;
    private readonly Column _password;
    private readonly Column _login;
    /// <summary>
    /// Kept in a field because TellLostSave replaces its text later.
    /// </summary>
    private readonly Label _loginText = MenuPieces.Quiet("_loginText");

    public AuthorizationView()
    {
        FreesCursor = true;
        _create = Page(ERegistrationStep.LoginAndEmail, "_register", RegistrationPanel, Links(("_registerToLogin", EAuthorizationMod.Login)));
        _password = Page(ERegistrationStep.Password, "_registerPassword", PasswordPanel, Links(("_registerBack", EAuthorizationMod.Create)));
        // Login is no step of a registration, so null leaves out the step line above the heading.
        _login = Page(null, "_login", LoginPanel,
            Links(("_loginForgot", EAuthorizationMod.UpdatePassword), ("_loginToRegister", EAuthorizationMod.Create)), _loginText);
        _pages = [_create, _password, _login, UpdatePassword];
        UpdatePassword.AuthorizationClicked += () => ModeRequested?.Invoke(EAuthorizationMod.Login);

        Add(new SideShade());
        foreach (var page in _pages)
            Add(page.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)));
        Add(MenuPieces.Link("_menuBack", Back, "escape", MaterialIconKind.ArrowLeft).At(Place.TopLeft(MenuPieces.Margin - 14, 32)));
        Add(new LanguageButton { Look = Cards.Look(isChosen: false) }.At(Place.TopRight(40, 32)));
    }

    public event Action<EAuthorizationMod>? ModeRequested;

    /// <summary>Back to the first screen.</summary>
    public event Action? CloseRequested;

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
        // Login and any unknown mode end at the login page. Create leads to the first step, also
        // for somebody who comes back from the password step.
        Show(mode switch
        {
            EAuthorizationMod.Create => _create,
            EAuthorizationMod.UpdatePassword => UpdatePassword,
            _ => _login,
        });
        // Called for every mode, so that the view is told when it is left as well as when it is
        // opened.
        UpdatePassword.SetVisible(mode == EAuthorizationMod.UpdatePassword);
    }

    /// <summary>To those who come back to their own world and find it empty.</summary>
    public void TellLostSave(string folder) => _loginText.SetKey("_loginLostSave", folder);

    /// <summary>The second step of a registration.</summary>
    public void ShowPasswordView() => Show(_password);

    public void FillLogin(string login, string password)
    {
        // Setting the texts sends nothing; the login starts only when the player submits the form.
        LoginPanel.GetInputFieldItemByType(Login).InputField.Text = login;
        LoginPanel.GetInputFieldItemByType(Password).InputField.Text = password;
        LoginPanel.GetInputFieldItemByType(Password).InputField.Focus(); // Enter logs in from there
    }

    private void Show(Column shown)
    {
        foreach (var page in _pages)
            page.Visible = page == shown;
        // Starts from transparent each time, or a page that was shown before would already be
        // opaque and not fade in.
        shown.Alpha = 0;
        shown.FadeTo(1, FadeSeconds);
        // Comes after the page was made visible. A page in which no form is found simply gets no
        // focus.
        shown.Object.FindInChildren<InputViewItem>()?.Focus();
    }

    private void Back()
    {
        // Asked by visibility and not by mode, because the password step runs under the mode
        // Create, just like the first step. From there Back leads to the first step, from the
        // password reset to the login, and from the other pages out of the screen.
        if (_password.Visible)
            ModeRequested?.Invoke(EAuthorizationMod.Create);
        else if (UpdatePassword.Visible)
            ModeRequested?.Invoke(EAuthorizationMod.Login);
        else
            CloseRequested?.Invoke();
    }

    /// <param name="key">Its texts end in "Title" and "Text".</param>
    private static Column Page(ERegistrationStep? step, string key, InputViewItem form, Row links, Label? text = null)
    {
        var head = new Column(gap: 6);
        // The steps count from zero and the player from one: LoginAndEmail (0) is shown as 1,
        // Password (1) as 2.
        if (step is { } number)
            head.Add(new Label { Role = TextRole.Strong, Color = Palette.Accent }.Also(label => label.SetKey("_registerStep", (int)number + 1)));
        head.Add(MenuPieces.Heading($"{key}Title"));
        // A label handed in replaces the one made from the key; without it, "_register" gives
        // "_registerText".
        return new(gap: 18) { head, text ?? MenuPieces.Quiet($"{key}Text"), form, links };
    }

    private Row Links(params (string Key, EAuthorizationMod Mode)[] links) => new(justify: Justify.Center)
    {
        links.Select(link => MenuPieces.Link(link.Key, () => ModeRequested?.Invoke(link.Mode))),
    };
}

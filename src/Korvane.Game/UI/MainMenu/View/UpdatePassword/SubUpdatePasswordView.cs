/*
 * Gives the steps of the password reset a common frame: heading, text, fields and a link back. A
 * derived step fills Fields in its constructor and supplies Focus and Clear, which Activate and
 * Deactivate call. UpdatePasswordForm does this for steps that consist of one form, and the mail
 * and new password steps only choose its fields and read them out.
 */
using Korvane.Game.UI.MainMenu.Hints;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>One step to a new password: what it is about, its fields, the way on and the way back.</summary>
public abstract class SubUpdatePasswordView : Column
{
    protected SubUpdatePasswordView(EUpdateStep step) : base(gap: 18)
    {
        (ViewType, Visible) = (step, false);
        // The key is built from the enum name: Code gives _passwordCodeTitle. A new step needs
        // both texts under its name.
        Add(MenuPieces.Heading($"_password{step}Title"));
        Add(MenuPieces.Quiet($"_password{step}Text"));
        // Still empty here, since the derived constructor runs later; what it adds appears between
        // the text and the link back.
        Add(Fields);
        Add(MenuPieces.Link("_passwordBack", () => AuthorizationClicked?.Invoke()));
    }

    public event Action? ContinueClicked;
    public event Action? AuthorizationClicked;

    public EUpdateStep ViewType { get; }

    protected Column Fields { get; } = new(gap: 16);

    /// <summary>The player can type at once.</summary>
    public void Activate()
    {
        Visible = true;
        Focus();
    }

    /// <summary>
    /// Empties the fields as well, so a presenter has to read their values before it switches
    /// steps.
    /// </summary>
    public void Deactivate()
    {
        Clear();
        Visible = false;
    }

    /// <summary>
    /// Derived classes can't raise the base's event themselves, so they hook their buttons to this.
    /// </summary>
    protected void Continue() => ContinueClicked?.Invoke();

    protected abstract void Focus();

    protected abstract void Clear();
}

/// <summary>A step that is a plain form.</summary>
public abstract class UpdatePasswordForm : SubUpdatePasswordView
{
    protected UpdatePasswordForm(EUpdateStep step, InputViewItem form) : base(step)
    {
        Fields.Add(Form = form);
        form.ClickNextStep += Continue;
    }

    public InputViewItem Form { get; }

    protected override void Focus() => Form.Focus();

    protected override void Clear() => Form.Clear();
}

public sealed class MailView() : UpdatePasswordForm(EUpdateStep.Mail,
    new("_passwordSend", new InputFieldItem(EInputFieldItemType.Mail, "_fieldMail", MaterialIconKind.EmailOutline)))
{
    public string MailValue => Form.TextOf(EInputFieldItemType.Mail);
}

public sealed class NewPasswordView() : UpdatePasswordForm(EUpdateStep.NewPassword,
    new("_passwordSave", InputFieldItem.NewPassword("_fieldNewPassword")))
{
    public string Password => Form.TextOf(EInputFieldItemType.Password);
    public string CopyPassword => Form.TextOf(EInputFieldItemType.ConfirmPassword);
}

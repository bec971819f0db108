using Korvane.Game.UI.Design;
using Korvane.Game.UI.MainMenu.Hints;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>The way to a new password: address, code, password. One of the three shows at a time.</summary>
public sealed class UpdatePasswordView : Column
{
    private readonly Label _title = new("", TextRole.Heading) { Size = 34, Wraps = true };
    private readonly Label _text = MenuPieces.Quiet("");
    private readonly Column _codePanel;
    private readonly SendCodeItem _resend = new();

    public UpdatePasswordView() : base(gap: 18)
    {
        Mail = new InputViewItem("_passwordSend", new InputFieldItem(EInputFieldItemType.Mail, "_fieldMail", MaterialIconKind.EmailOutline));
        NewPassword = new InputViewItem("_passwordSave", InputFieldItem.NewPassword("_fieldNewPassword"));
        _codePanel = new Column(gap: 16) { Code, MenuPieces.Next("_passwordCheck", () => CodeEntered?.Invoke()), _resend };
        Add(_title);
        Add(_text);
        Add([Mail, _codePanel, NewPassword]);
        Code.Submitted += () => CodeEntered?.Invoke();
        _resend.ClickSendCode += () => ResendingCodeClicked?.Invoke();
        Switch(EUpdateStep.Mail);
    }

    public event Action? CodeEntered;
    public event Action? ResendingCodeClicked;

    public InputViewItem Mail { get; }
    public CodeInputItem Code { get; } = new();
    public InputViewItem NewPassword { get; }

    /// <summary>Shows a step with empty fields.</summary>
    public void Switch(EUpdateStep step)
    {
        (Mail.Visible, _codePanel.Visible, NewPassword.Visible) =
            (step == EUpdateStep.Mail, step == EUpdateStep.Code, step == EUpdateStep.NewPassword);
        _title.SetKey($"_password{step}Title");
        _text.SetKey($"_password{step}Text");
        Mail.Clear();
        Code.Clear();
        NewPassword.Clear();
    }

    public void ResetSendCodeCooldown() => _resend.SetReadyState();
}

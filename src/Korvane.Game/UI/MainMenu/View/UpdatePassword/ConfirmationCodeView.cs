/*
 * Joins the code cells, a button to go on and the resend link into the second step of the password
 * reset. Enter in the field and the button both end in Continue, whether or not the code is full.
 */
namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>Takes the code from the letter, or asks for another letter.</summary>
public sealed class ConfirmationCodeView : SubUpdatePasswordView
{
    private readonly CodeInputItem _code = new();
    private readonly SendCodeItem _resend = new();

    public ConfirmationCodeView() : base(EUpdateStep.Code)
    {
        Fields.Add([_code, MenuPieces.Next("_passwordCheck", Continue), _resend]);
        _code.Submitted += Continue;
        // The click lands on the link, so the focus is put back on the code afterwards.
        _resend.ClickSendCode += () =>
        {
            ResendingCodeClicked?.Invoke();
            Focus();
        };
    }

    public event Action? ResendingCodeClicked;

    public string CodeValue => _code.Code;
    public bool IsCodeComplete => _code.Code.Length == _code.CodeLength;

    public void ClearUnCorrectCode()
    {
        Clear();
        Focus();
    }

    /// <summary>
    /// Keeps what was typed, unlike ClearUnCorrectCode, so that a short code can be completed.
    /// </summary>
    public void MarkInvalidCode()
    {
        Focus();
        _code.SetInvalidState(true);
    }

    public void ResetSendCodeCooldown() => _resend.SetReadyState();

    protected override void Focus() => _code.Focus();

    protected override void Clear() => _code.Clear();
}

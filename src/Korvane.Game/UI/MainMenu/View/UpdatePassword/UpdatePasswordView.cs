using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.UpdatePassword;

/// <summary>The way to a new password: address, code, password. One of the three shows at a time.</summary>
public sealed class UpdatePasswordView : Column
{
    private readonly SubUpdatePasswordView[] _steps;

    public UpdatePasswordView()
    {
        Add(_steps = [MailView, ConfirmationCodeView, NewPasswordView]);
        foreach (var step in _steps)
            step.AuthorizationClicked += () => AuthorizationClicked?.Invoke();
    }

    public event Action? AuthorizationClicked;

    public MailView MailView { get; } = new();
    public ConfirmationCodeView ConfirmationCodeView { get; } = new();
    public NewPasswordView NewPasswordView { get; } = new();

    /// <summary>It begins anew each time, and keeps nothing while it is hidden.</summary>
    public void SetVisible(bool isVisible)
    {
        Visible = isVisible;
        Switch(isVisible ? EUpdateStep.Mail : null);
    }

    /// <summary>Shows a step with empty fields, or none.</summary>
    public void Switch(EUpdateStep? step)
    {
        foreach (var other in _steps)
            other.Deactivate();
        Array.Find(_steps, panel => panel.ViewType == step)?.Activate();
    }
}

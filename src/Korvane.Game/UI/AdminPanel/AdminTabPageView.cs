using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel;

/// <summary>What one tab of the staff's panel shows. Only one of them is seen.</summary>
public abstract class AdminTabPageView : Column
{
    /// <summary>In which the key that opens the panel closes it.</summary>
    protected const string PanelKey = "backquote";

    protected AdminTabPageView() : base(gap: 10) => (Visible, Place) = (false, Place.Fill());

    /// <summary>It comes into sight.</summary>
    public event Action? Opened;

    public bool IsShown => Visible;

    /// <summary>Where typing begins.</summary>
    protected virtual TextInput? AutoFocusInput => null;

    public void Show()
    {
        if (IsShown)
            return;

        Visible = true;
        OnOpened();
        Opened?.Invoke();
    }

    public void Hide()
    {
        if (!IsShown)
            return;

        Visible = false;
        OnClosed();
    }

    /// <summary>Typing begins, or goes on after a question.</summary>
    public void TakeKeys() => AutoFocusInput?.Focus();

    protected virtual void OnOpened() => TakeKeys();

    protected virtual void OnClosed()
    {
    }
}

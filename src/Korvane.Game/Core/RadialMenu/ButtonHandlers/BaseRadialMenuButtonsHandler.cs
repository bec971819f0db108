namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>Knows what one ring offers. It is asked anew each time the ring comes up, so it offers only what can be done now.</summary>
public abstract class BaseRadialMenuButtonsHandler
{
    /// <summary>The ring is out of date while it is shown.</summary>
    public event Action? Changed;

    /// <summary>Clockwise from the top.</summary>
    public abstract IEnumerable<ButtonViewData> GetButtons();

    /// <summary>The ring is about to be shown, also when the player steps back to it.</summary>
    public virtual void HandleOpen()
    {
    }

    public virtual void HandleClose()
    {
    }

    protected void Refresh() => Changed?.Invoke();
}

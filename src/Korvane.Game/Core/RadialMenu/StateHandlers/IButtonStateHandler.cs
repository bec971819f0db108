namespace Korvane.Game.Core.RadialMenu.StateHandlers;

/// <summary>Decides whether a button shows its other state, and watches that while the ring is open.</summary>
public interface IButtonStateHandler
{
    int ButtonId { get; }
    event Action<int, bool>? StateChanged;
    bool IsAlternative();
    void HandleOpen();
    void HandleClose();
}

using Quillon.Input;

namespace Korvane.Game.UI;

/// <summary>
/// Keys that open a screen: <c>keys.Opens("Shared/Phone", phone.StartInteraction)</c>. The window names the same action,
/// and then its key closes it too.
/// </summary>
public sealed class ScreenKeys(InputSystem input) : ILateUpdate, IDisposable
{
    private readonly List<(InputAction Action, Action<InputEvent> Handler)> _listeners = [];
    private Action? _open; // null unless a key was pressed in this frame

    /// <summary>Whatever doesn't want to lie below the screen that comes now can go.</summary>
    public event Action? Opening;

    public void Opens(string action, Action open)
    {
        var (key, handler) = (input.Find(action), (Action<InputEvent>)(_ => Open(open)));
        key.Performed += handler;
        _listeners.Add((key, handler));
    }

    /// <summary>For a screen that has the keys and hears this one itself. With Alt held the letters steer the developers' camera.</summary>
    public void Open(Action open)
    {
        if (!input["Dev"]["Alt"].IsPressed)
            _open = open;
    }

    /// <summary>Escape came in the same frame as the key.</summary>
    /// <returns>False when there was none.</returns>
    public bool CallOff()
    {
        var isOpening = _open is not null;
        _open = null;
        return isOpening;
    }

    /// <summary>Not before the end of the frame, or the letter would stand in a field of the new screen.</summary>
    public void LateUpdate(float delta)
    {
        var open = _open;
        _open = null;
        if (open is null)
            return;

        MakeRoom();
        open();
    }

    /// <summary>For a screen that opens in another way.</summary>
    public void MakeRoom() => Opening?.Invoke();

    public void Dispose()
    {
        foreach (var (action, handler) in _listeners)
            action.Performed -= handler;
        _listeners.Clear();
    }
}

namespace Quillon.Interface.Keys;

/// <summary>
/// Lets a gamepad reach what lies over the game, such as a call or the chat, for which others take the mouse. The game goes on, and a
/// click ends it.
/// </summary>
internal sealed class Reach : Canvas
{
    public Reach() => (Order, FreesCursor, LetsPlayOn, Escaped) = (-1, true, true, Close); // any screen that opens lies above

    public void Close()
    {
        Interface.SetFocus(null);
        Object.Destroy();
    }
}

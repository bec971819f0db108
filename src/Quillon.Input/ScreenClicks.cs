namespace Quillon.Input;

/// <summary>
/// Whose click is it, a screen's or the game's? Many people click twice or more where once is enough, and the first time may have closed the
/// screen: the others are no blow for whoever stands there. But whoever takes aim at once has another button for that, and whoever closes a
/// screen by a key means the game from then on.
/// </summary>
internal sealed class ScreenClicks(InputState state)
{
    private const float Apart = 0.3f; // seconds from the first click to the second press, and so on
    private const float Longest = 0.6f; // whoever still clicks on then means the game

    private readonly List<InputControl> _early = []; // held for the game since before it had the mouse
    private InputControl? _clicked; // the button that was last used on a screen, unless a key came after it
    private float _sinceScreen, _sinceClick; // seconds since then, and since it last clicked on
    private bool _isFading; // the last screen, which keeps the cursor meanwhile

    private bool IsCursorFree => state.Cursor != CursorMode.Locked;

    /// <summary>What this button of the mouse presses now is meant for a screen.</summary>
    public bool IsForScreens(InputControl button) => IsCursorFree || (button == _clicked && _sinceClick < Apart);

    public void Press(InputControl button, bool isDown)
    {
        if (!IsCursorFree)
        {
            if (isDown && _sinceScreen < Longest && IsForScreens(button))
                _sinceClick = 0;
        }
        else if (!_isFading || button == _clicked)
            (_clicked, _sinceScreen, _sinceClick) = (button, 0, 0);
        else if (isDown)
            _early.Add(button);
        else
            _early.Remove(button);
    }

    public void PressKey()
    {
        if (IsCursorFree && !_isFading)
            _clicked = null;
    }

    /// <summary>The first screen has come up, or the last one begins to fade.</summary>
    public void Follow(bool hasScreen)
    {
        _isFading = !hasScreen;
        _early.Clear();
        if (_sinceClick >= Apart)
            _clicked = null;
    }

    /// <summary>The game has the mouse, and hears who has been waiting for it.</summary>
    public void EndFading()
    {
        _isFading = false;
        foreach (var button in _early)
            state.Write(button.Path, button.Value);
        _early.Clear();
    }

    /// <summary>After what was pressed in this frame has been heard.</summary>
    public void Wait(float seconds)
    {
        _sinceScreen += seconds;
        _sinceClick += seconds;
    }
}

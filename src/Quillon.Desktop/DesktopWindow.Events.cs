/*
 * Turns SDL's events into window events, which are queued in _events, and keeps the window's own
 * state up to date on the way. Translate takes one event at a time; some change only a field or
 * flag and queue nothing, and what it doesn't know goes to the gamepads. Positions leave here in
 * pixels counted from the bottom left, while SDL counts from the top.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Quillon.Desktop;

/// <summary>What the system tells, in our words and pixels.</summary>
public sealed unsafe partial class DesktopWindow
{
    private void Translate(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                // This only notes the wish; nothing is closed here.
                CloseRequested = true;
                _events.Add(new(WindowEventKind.CloseRequested));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                // The size is read before the event is queued, so whoever handles the event finds
                // the new one.
                ReadSize();
                _events.Add(new(WindowEventKind.Resized));
                break;
            case SDL_EventType.SDL_EVENT_RENDER_DEVICE_RESET:
                IsContextLost = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                HasFocus = e.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED;
                _events.Add(new(HasFocus ? WindowEventKind.FocusGained : WindowEventKind.FocusLost));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN:
            case SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                _isFullscreen = e.Type == SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN;
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                _events.Add(new(WindowEventKind.KeyboardChanged));
                break;
            // This case has to stand before the general one, or the key would also go out as an
            // ordinary press. Repeats are swallowed too, since a held key would otherwise flip the
            // window to and fro. The release still goes out below.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullscreenKey(in e.key):
                if (!e.key.repeat)
                    Fullscreen = !Fullscreen;
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                // The scancode names the place of the key, the letter what the layout puts there:
                // where a Q is on an American keyboard, a French one gives 'a'. Keys other than a
                // to z carry no letter.
                _events.Add(new(e.key.down ? WindowEventKind.KeyDown : WindowEventKind.KeyUp,
                    (int)e.key.scancode, Value: e.key.repeat ? 1 : 0, Letter: (int)e.key.key is >= 'a' and <= 'z' and var letter ? (char)letter : default));
                // While text input is active, SDL sends the text itself, so adding it here as well
                // would double each sign.
                if (e.key.down && !e.key.repeat && !SDL_TextInputActive(_window) && SignOf(in e.key) is { } sign)
                    _events.Add(new(WindowEventKind.Text, Text: sign));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                _events.Add(new(WindowEventKind.Text, Text: Marshal.PtrToStringUTF8((nint)e.text.text)));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                _events.Add(new(WindowEventKind.TextComposition, e.edit.start,
                    Text: Marshal.PtrToStringUTF8((nint)e.edit.text)));
                break;
            // Moving down is positive in SDL and negative here. At a density of 2, a move of 10
            // becomes 20 pixels for a free cursor but stays 10 for a locked one.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                _events.Add(new(WindowEventKind.PointerMoved, Position: ToPixels(e.motion.x, e.motion.y),
                    Delta: new Vector2(e.motion.xrel, -e.motion.yrel) * (_cursorLocked ? 1 : PixelDensity))); // a hand turns the view as far on any display
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN:
            // SDL counts buttons from 1, so the left one becomes 0.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                _events.Add(new(e.button.down ? WindowEventKind.PointerDown : WindowEventKind.PointerUp,
                    e.button.button - 1, ToPixels(e.button.x, e.button.y)));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                _events.Add(new(WindowEventKind.Scrolled, Position: new(e.wheel.x, e.wheel.y)));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                AddFinger(WindowEventKind.FingerDown, in e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                AddFinger(WindowEventKind.FingerMoved, in e.tfinger);
                break;
            // A cancelled touch ends like a lifted finger, so that none stays down for good.
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                AddFinger(WindowEventKind.FingerUp, in e.tfinger);
                break;
            default:
                _gamepads.Translate(in e, _events);
                break;
        }
    }

    /// <summary>
    /// The system tells what is typed only once it was asked to, and a quick hand is faster than a slow picture with the field that asks.
    /// </summary>
    private static string? SignOf(in SDL_KeyboardEvent key)
    {
        const SDL_Keymod Commands = SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_GUI;
        // With key_event false the modifiers count, so Shift and the A key give 'A' rather than
        // 'a'.
        var sign = (int)SDL_GetKeyFromScancode(key.scancode, key.mod, key_event: false);
        // Control characters such as Enter and Tab lie below the space, and keys without a sign,
        // such as the arrows, have codes far above a char; both give null.
        return (key.mod & Commands) == 0 && sign is >= ' ' and < char.MaxValue and not '\x7F' ? ((char)sign).ToString() : null;
    }

    private static bool IsFullscreenKey(in SDL_KeyboardEvent key) => key.scancode == SDL_Scancode.SDL_SCANCODE_F11
        || (key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0);

    /// <summary>Touch pads report fingers too, but they move the mouse.</summary>
    private void AddFinger(WindowEventKind kind, in SDL_TouchFingerEvent finger)
    {
        // The remainder fits a 64-bit id into 1 to int.MaxValue, never zero or negative. Fingers
        // come as shares of the window from its top: 0.25 at a height of 800 gives 600.
        if (SDL_GetTouchDeviceType(finger.touchID) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT)
            _events.Add(new(kind, 1 + (int)((ulong)finger.fingerID % int.MaxValue), new(finger.x * PixelWidth, (1 - finger.y) * PixelHeight)));
    }

    /// <summary>
    /// At a density of 2 and a height of 800 pixels, the point (50, 100) becomes (100, 600).
    /// </summary>
    private Vector2 ToPixels(float x, float y) => new Vector2(x, 0) * PixelDensity + new Vector2(0, PixelHeight - y * PixelDensity);
}

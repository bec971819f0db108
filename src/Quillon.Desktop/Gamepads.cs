/*
 * Keeps a handle for each gamepad that SDL reports and turns its events into window events. A pad
 * is opened when it is added, since its buttons and axes are reported only from then on, and
 * closed when it is removed or at the end by Dispose. The device number in the events is SDL's id,
 * the same one that is the key in _open.
 */
using SDL;
using static SDL.SDL3;

namespace Quillon.Desktop;

/// <summary>All that are plugged in. The system tells nothing of one that isn't open.</summary>
internal sealed unsafe class Gamepads : IDisposable
{
    /// <summary>
    /// The handles are held as nint because a pointer can't be a type argument.
    /// </summary>
    private readonly Dictionary<SDL_JoystickID, nint> _open = [];

    /// <summary>Shakes them all; strength 0..1.</summary>
    public void Rumble(float strength, float seconds)
    {
        // Strength has to stay within 0..1 to fit a ushort: 0.5 gives 32767. Seconds become
        // milliseconds, so 0.25 gives 250.
        foreach (var pad in _open.Values)
            SDL_RumbleGamepad((SDL_Gamepad*)pad, (ushort)(strength * 65535), (ushort)(strength * 65535), (uint)(seconds * 1000));
    }

    /// <summary>Leaves alone what concerns no gamepad.</summary>
    public void Translate(in SDL_Event e, List<WindowEvent> events)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                _open[e.gdevice.which] = (nint)SDL_OpenGamepad(e.gdevice.which);
                events.Add(new(WindowEventKind.GamepadAdded, Device: (uint)e.gdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                // Taking the handle out as it is closed keeps Dispose from closing it a second
                // time.
                if (_open.Remove(e.gdevice.which, out var pad))
                    SDL_CloseGamepad((SDL_Gamepad*)pad);
                events.Add(new(WindowEventKind.GamepadRemoved, Device: (uint)e.gdevice.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                events.Add(new(
                    e.gbutton.down ? WindowEventKind.GamepadButtonDown : WindowEventKind.GamepadButtonUp,
                    e.gbutton.button, Device: (uint)e.gbutton.which));
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                // An axis runs from -32768 to 32767, so the lowest value would come out slightly
                // below -1 without the limit.
                events.Add(new(WindowEventKind.GamepadAxis, e.gaxis.axis,
                    Value: Math.Max(e.gaxis.value / 32767f, -1), Device: (uint)e.gaxis.which));
                break;
        }
    }

    public void Dispose()
    {
        foreach (var pad in _open.Values)
            SDL_CloseGamepad((SDL_Gamepad*)pad);
    }
}

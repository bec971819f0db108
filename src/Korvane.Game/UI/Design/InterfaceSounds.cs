/*
 * Plays interface sounds from the scope's start until Dispose, which removes the same two
 * handlers. Used controls get their tone from ToneOf, whose cases are tried from the top: entering
 * gives the hover tone even on a window's cross, which is otherwise silent. Typing has one fixed
 * tone and bypasses that choice.
 */
using Korvane.Game.Infrastructure.Audio;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Game.UI.Design;

/// <summary>Gives every control its soft tone.</summary>
public sealed class InterfaceSounds(InterfaceSystem screens, IAudioService audio) : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        screens.ControlUsed += OnControlUsed;
        screens.Typed += OnTyped;
    }

    public void Dispose()
    {
        screens.ControlUsed -= OnControlUsed;
        screens.Typed -= OnTyped;
    }

    /// <summary>Null for what is heard in another way.</summary>
    public static string? ToneOf(Control control, PointerKind kind) => (kind, control) switch
    {
        (PointerKind.Enter, _) => "event:/UI/Hover",
        (_, Window.Cross) => null,
        (_, Toggle { Checked: true }) => "event:/UI/SwitchOn",
        (_, Toggle) => "event:/UI/SwitchOff",
        (_, Button { Shortcut: "escape" }) => "event:/UI/Back",
        (_, Slider) => "event:/UI/Slider",
        _ => "event:/UI/Click",
    };

    private void OnTyped() => audio.PlayInstanceOnce("event:/UI/Key");

    private void OnControlUsed(Control control, PointerKind kind)
    {
        // A null tone means silence here, so a new exception belongs in ToneOf.
        if (ToneOf(control, kind) is { } tone)
            audio.PlayInstanceOnce(tone);
    }
}

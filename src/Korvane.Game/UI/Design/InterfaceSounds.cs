using Quillon;
using Quillon.Audio;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Game.UI.Design;

/// <summary>Gives every control its soft tone.</summary>
public sealed class InterfaceSounds(InterfaceSystem screens, Host host) : IScopeStart, IDisposable
{
    public void OnScopeStart() => screens.ControlUsed += OnControlUsed;

    public void Dispose() => screens.ControlUsed -= OnControlUsed;

    private void OnControlUsed(Control control, PointerKind kind) => host.PlaySound((kind, control) switch
    {
        (PointerKind.Enter, _) => "event:/UI/Hover",
        (_, Toggle { Checked: true }) => "event:/UI/SwitchOn",
        (_, Toggle) => "event:/UI/SwitchOff",
        (_, Button { Shortcut: "escape" }) => "event:/UI/Back",
        (_, Slider) => "event:/UI/Slider",
        _ => "event:/UI/Click",
    });
}

public static class InterfaceSoundExtensions
{
    /// <summary>Does nothing on a host without sound.</summary>
    public static void PlaySound(this Host host, string path)
    {
        if (host.TryGet<AudioSystem>(out var audio))
            audio.PlayOnce(path);
    }
}

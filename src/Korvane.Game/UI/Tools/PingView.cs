/*
 * Writes the round trip time in milliseconds twice a second, coloured by how long it is. While
 * there is no active client the text is empty, and the check goes on at the same pace.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Network;

namespace Korvane.Game.UI.Tools;

/// <summary>How long a message takes to the server and back; nothing without a server.</summary>
public sealed class PingView : Label, IUpdate
{
    private const double UpdateInterval = 0.5; // seconds
    private const int WarningThreshold = 100, CriticalThreshold = 200; // milliseconds

    private double _nextUpdate;

    public PingView() => (Role, Width, Height, TextAlign, Glow) = (TextRole.Number, 60, 20, 1, Quillon.Color.Black.WithAlpha(0.6f));

    /// <summary>
    /// Tested from the top down, so 100 to 199 is a warning and 200 is already bad.
    /// </summary>
    public static Color GetColor(int ping) => ping switch
    {
        >= CriticalThreshold => Palette.Bad,
        >= WarningThreshold => Palette.Warning,
        _ => Palette.Good,
    };

    /// <summary>
    /// Makes the first Update after showing write at once.
    /// </summary>
    protected override void OnEnabled() => _nextUpdate = 0;

    public void Update(float delta)
    {
        if (Host.Time.RealTime < _nextUpdate)
            return;

        _nextUpdate = Host.Time.RealTime + UpdateInterval;
        if (!Host.TryGet<NetworkClient>(out var client) || !client.IsActive)
        {
            SetText("");
            return;
        }

        var ping = (int)Math.Round(client.RoundTripTime * 1000);
        // Built on the stack to spare a string; even the longest int with its unit takes 14
        // characters.
        Span<char> text = stackalloc char[16];
        text.TryWrite($"{ping} ms", out var length);
        SetText(text[..length]);
        Color = GetColor(ping);
    }
}

/*
 * Pairs each announcement name with a template for its icon, colour and seconds on show, in one
 * config that GameConfigs.Game lists.
 */
using Korvane.Game.Infrastructure.References;
using Korvane.Game.UI.Alert;
using Quillon;

namespace Korvane.Content.Delivery;

/// <summary>The announcements that a server can ask for by name. Texts: <c>_alert</c> and the name, <c>Info</c> for the second line.</summary>
public static class Alerts
{
    public const string Welcome = "Welcome", Restart = "Restart", Storm = "Storm", Lighthouse = "Lighthouse";

    public static AlertServiceConfig Config { get; } = new()
    {
        Prefabs =
        [
            Of(Welcome, MaterialIconKind.HandWave, Palette.Accent, seconds: 9),
            Of(Restart, MaterialIconKind.ClockAlertOutline, Palette.Warning, seconds: 8),
            Of(Storm, MaterialIconKind.WeatherLightningRainy, Palette.Info, seconds: 6),
            Of(Lighthouse, MaterialIconKind.LighthouseOn, Palette.Info, seconds: 6),
        ],
    };

    /// <summary>
    /// The id ties it all together: "Storm" gives the template AlertStorm and the text keys
    /// _alertStorm and _alertStormInfo, so a changed constant needs its texts renamed too. The icon
    /// is looked up when the template builds.
    /// </summary>
    private static AlertElementReference Of(string id, MaterialIconKind icon, Color color, float seconds) =>
        new(new AlertReference(id), new Template($"Alert{id}",
            () => new AlertElement(Icons.Get(icon), color, $"_alert{id}", $"_alert{id}Info") { ShowTime = seconds }.Object));
}

using Korvane.Game.UI.Menu.Settings.Views.Sounds;

namespace Korvane.Game.UI.Menu.Settings.Configs;

public sealed record AudioSettingsServiceConfig
{
    /// <summary>The sounds are mixed to fit each other, so all begin in full.</summary>
    public Dictionary<EFMODBus, float> DefaultVolumes { get; init; } = Enum.GetValues<EFMODBus>().ToDictionary(static bus => bus, static _ => 1f);
}

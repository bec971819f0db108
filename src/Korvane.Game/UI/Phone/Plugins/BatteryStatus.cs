namespace Korvane.Game.UI.Phone.Plugins;

/// <summary>Of the device on which the game runs.</summary>
public sealed class BatteryStatus(Host host)
{
    /// <summary>0 to 1; full where there is none.</summary>
    public float GetLevel() => host.App.Battery;
}

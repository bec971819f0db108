namespace Korvane.Game.Core.PlayerSpawn;

public static class PlatformMap
{
    /// <summary>Services know no Linux: its players count as those of Windows.</summary>
    public static EPlatform Current { get; } = OperatingSystem.IsMacOS() ? EPlatform.MacOS : EPlatform.Windows;
}

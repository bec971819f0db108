using Korvane.Game.UI.Map.Configs;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The square of a gang on the map. It flickers while it is fought for.</summary>
internal static class GangRegionView
{
    private const float SwitchingDuration = 1; // seconds in each of two colours

    /// <param name="at">On the map.</param>
    /// <param name="angle">By which the map is turned, in degrees.</param>
    /// <param name="now">Seconds; null while nobody fights for it.</param>
    public static void Paint(DrawList list, Vector2 at, float size, float angle, Color color, GangRegionConfig config, double? now)
    {
        var isBright = now % (2 * SwitchingDuration) < SwitchingDuration;
        var alpha = isBright ? config.FlickeringAlphaTransparency : config.DefaultAlphaTransparency;
        using (list.Turn(at, angle))
            list.Box(new Area(new(-size / 2), new(size / 2)), color.WithAlpha(alpha), default, color.WithAlpha(0.7f), 1.5f);
    }
}

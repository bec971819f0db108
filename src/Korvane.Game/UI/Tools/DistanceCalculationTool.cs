using System.Globalization;

namespace Korvane.Game.UI.Tools;

/// <summary>How far apart two places lie on the map, in a few characters. For texts that are written once; what changes each frame takes <see cref="DestinationPointer.DistanceFormatter"/>.</summary>
public static class DistanceCalculationTool
{
    /// <summary>Heights don't count.</summary>
    public static string GetDistanceFromTo(Vector3 from, Vector3 to)
    {
        var metres = Vector2.Distance(new(from.X, from.Z), new(to.X, to.Z));
        return metres switch
        {
            < 1000 => string.Create(CultureInfo.CurrentCulture, $"{metres:0} m"),
            >= 1099 and < 9999 => string.Create(CultureInfo.CurrentCulture, $"{metres / 1000:0.0} km"),
            _ => string.Create(CultureInfo.CurrentCulture, $"{metres / 1000:0} km"),
        };
    }
}

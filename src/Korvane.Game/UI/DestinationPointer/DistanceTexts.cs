using Quillon.Interface;

namespace Korvane.Game.UI.DestinationPointer;

/// <summary>Distances in lists and other texts that are written once: as on the signs that lead there.</summary>
public static class DistanceTexts
{
    /// <summary>The key of a text, and the number that belongs into it.</summary>
    public static (string Key, decimal Number) Of(float metres) =>
        (metres >= 1000 ? "_kilometerFormatted" : "_meterFormatted", DistanceFormatter.Round(metres));

    public static void SetDistance(this Label label, float metres)
    {
        var (key, number) = Of(metres);
        label.SetKey(key, number);
    }
}

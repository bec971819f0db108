/*
 * Packs a dotted version into one int with three decimal digits for each of three parts, so that a
 * later version is the larger number. Current does this for the running app, and clients send the
 * result when they authenticate.
 */
using System.Globalization;

namespace Korvane.Game.Infrastructure.Network.Authentication;

/// <summary>A version text as one number that can be compared: 1.2.3 is 1002003.</summary>
public static class ClientVersion
{
    private const int PartsCount = 3;
    private const int PartMultiplier = 1000;

    public static int Current => FromString(Host.Current.App.Version);

    public static int FromString(string? version)
    {
        var parts = string.IsNullOrWhiteSpace(version) ? [] : version.Split('.');
        var result = 0;
        for (var i = 0; i < PartsCount; i++)
        {
            // A missing part counts as 0, so 1.2 gives 1002000; a fourth part is ignored.
            var part = i < parts.Length ? ParseLeadingNumber(parts[i]) : 0;
            // The clamp keeps a part from spilling into the one before it: 1.2000.3 gives 1999003.
            // The largest result, 999999999, still fits an int.
            result = result * PartMultiplier + Math.Clamp(part, 0, PartMultiplier - 1);
        }

        return result;
    }

    /// <summary>"3-beta" is 3, "rc1" is 0.</summary>
    private static int ParseLeadingNumber(string part)
    {
        var text = part.AsSpan().Trim();
        var digits = text.IndexOfAnyExceptInRange('0', '9');
        // Digits too many for an int fail to parse and count as 0, not as 999.
        return int.TryParse(digits < 0 ? text : text[..digits], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;
    }
}

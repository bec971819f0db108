using System.Numerics;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>What a ride is worth.</summary>
internal static class TaxiFares
{
    private const float Start = 250, ForKilometre = 220, MostAbove = 1.3f;
    private const float CityStart = 40, CityForKilometre = 60;

    /// <summary>What a driver earns.</summary>
    public static ulong FairFor(Vector3 from, Vector3 to) => Sum(Start, ForKilometre, from, to);

    /// <summary>What a guest of the city's own taxis pays.</summary>
    public static ulong OfCity(Vector3 from, Vector3 to) => Sum(CityStart, CityForKilometre, from, to);

    /// <summary>Guests have no list of prices in their heads.</summary>
    public static bool IsAccepted(long price, ulong fair) => price > 0 && price <= fair * MostAbove;

    /// <summary>For a guest who has to get out on the way.</summary>
    public static ulong ForPart(ulong price, Vector3 from, Vector3 here, Vector3 to)
    {
        var (whole, left) = (Vector3.Distance(from, to), Vector3.Distance(here, to));
        return whole <= 0 ? price : (ulong)(price * Math.Clamp(1 - left / whole, 0, 1));
    }

    private static ulong Sum(float start, float forKilometre, Vector3 from, Vector3 to) =>
        (ulong)MathF.Round(start + forKilometre * Vector3.Distance(from, to) / 1000);
}

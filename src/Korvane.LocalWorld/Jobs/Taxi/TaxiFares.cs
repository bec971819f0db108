using System.Numerics;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>What a ride is worth.</summary>
internal static class TaxiFares
{
    /// <summary>Metres. For less nobody who lives here calls a taxi.</summary>
    public const float ShortestRide = 800;

    private const float MostAbove = 1.3f;
    private const float CityStart = 40, CityForKilometre = 60;

    /// <summary>What a guest of the city's own taxis pays.</summary>
    public static ulong OfCity(Vector3 from, Vector3 to) =>
        (ulong)MathF.Round(CityStart + CityForKilometre * Vector3.Distance(from, to) / 1000);

    /// <summary>Guests have no list of prices in their heads.</summary>
    public static bool IsAccepted(long price, ulong fair) => price >= 0 && price <= fair * MostAbove;

    /// <summary>For a guest who has to get out on the way.</summary>
    public static ulong ForPart(ulong price, Vector3 from, Vector3 here, Vector3 to)
    {
        var (whole, left) = (Vector3.Distance(from, to), Vector3.Distance(here, to));
        return whole <= 0 ? price : (ulong)(price * Math.Clamp(1 - left / whole, 0, 1));
    }
}

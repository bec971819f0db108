using System.Numerics;

namespace Korvane.Plan;

/// <summary>Rows of bays before the houses of places that have vehicles of their own.</summary>
internal static class CarParks
{
    /// <summary>Metres along a row.</summary>
    public const float Length = 14;

    public const int Bays = 5;
    public const float BayWidth = Length / Bays;

    public static IEnumerable<(int Number, Vector2 Place, Vector2 Facing)> BaysIn(Prop carPark) => Enumerable.Range(0, Bays)
        .Select(bay => (bay, carPark.Place + Polygon.LeftOf(carPark.Facing) * ((bay + 0.5f) * BayWidth - Length / 2), carPark.Facing));
}

/*
 * Decides the use of a block by a chain of tests in which the first match wins: water and beach at
 * a point inside it, then named places within its outline, then the style of its district.
 */
using System.Numerics;

namespace Korvane.Plan;

internal static class LandUse
{
    public static BlockUse Of(Vector2[] outline, Vector2 inside, District district)
    {
        if (Waters.IsLake(inside))
            return BlockUse.Lake;
        if (Waters.DistanceToRiver(inside) < Waters.RiverWidth / 2)
            return BlockUse.River;
        if (Lines.Distance(Waters.Beach, inside) < Waters.BeachWidth * 0.8f)
            return BlockUse.Beach;

        // Seeded from the centre and a fixed salt, so the same outline draws the same number
        // whenever it is asked.
        var chance = new Chance(Polygon.Centroid(outline), 3);
        var place = Plots.In(outline);
        if (place?.Id is "spawn_1" or "mark_2" or "mark_7" || FerrySquare.Covers(inside))
            return BlockUse.Square;
        if (place?.Id is "mark_15")
            return BlockUse.Park;

        // Arms are tried from the top: yards win over a named place, and a place over a draw. In
        // Civic, 0.1 is not below 0.05 but below 0.13, which gives a park.
        return district.Style switch
        {
            DistrictStyle.Fields => BlockUse.Field,
            DistrictStyle.Woods => BlockUse.Wood,
            DistrictStyle.Airfield => BlockUse.Meadow,
            _ when district.HasOnlyYards => BlockUse.Yard,
            _ when place is not null => BlockUse.Houses,
            DistrictStyle.Civic => chance.Next() switch { < 0.05f => BlockUse.Square, < 0.13f => BlockUse.Park, _ => BlockUse.Houses },
            DistrictStyle.Terraces => chance.Next() switch { < 0.035f => BlockUse.Square, < 0.075f => BlockUse.Park, _ => BlockUse.Houses },
            DistrictStyle.Towers => chance.Next() switch { < 0.07f => BlockUse.Square, < 0.1f => BlockUse.Park, _ => BlockUse.Houses },
            DistrictStyle.Slabs or DistrictStyle.Gardens => chance.Is(0.08f) ? BlockUse.Park : BlockUse.Houses,
            _ => BlockUse.Houses,
        };
    }
}

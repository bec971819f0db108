/*
 * Sorts the styles of districts into the coarser groups by which the life of the city is chosen.
 */
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>What a district is to an animal.</summary>
internal enum Habitat : byte { Town, Gardens, Fields, Woods, Camp, Shore, Docks, Works }

internal static class Habitats
{
    /// <summary>
    /// No district gives a null style, which ends in the last arm as Town, like any style not named
    /// here.
    /// </summary>
    public static Habitat Of(District? district) => district?.Style switch
    {
        DistrictStyle.Gardens => Habitat.Gardens,
        DistrictStyle.Fields or DistrictStyle.Airfield => Habitat.Fields,
        DistrictStyle.Woods => Habitat.Woods,
        DistrictStyle.Barracks => Habitat.Camp,
        DistrictStyle.Resort => Habitat.Shore,
        DistrictStyle.Docks => Habitat.Docks,
        DistrictStyle.Works => Habitat.Works,
        _ => Habitat.Town,
    };
}

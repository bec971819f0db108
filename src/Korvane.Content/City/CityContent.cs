/*
 * Hands over the texts of the world and the fair, and the tuning for finding empty space, building
 * local navigation meshes, the world grid and the districts with their culling; each read of
 * Tuning makes new objects.
 */
using Korvane.Content.Delivery;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.EmptySpaceFinder;
using Korvane.Game.Infrastructure.LocalNavMeshBuilder;
using Korvane.Game.Infrastructure.WorldGrid;

namespace Korvane.Content.City;

/// <summary>Districts, and where somebody finds room in them.</summary>
public sealed class CityContent : FeatureContent
{
    public override IEnumerable<GameText> Texts =>
    [
        .. WorldTexts.All,
        .. FairTexts.All,
    ];

    public override IEnumerable<object> Tuning =>
    [
        new EmptySpaceFinderConfig(),
        new LocalNavMeshBuilderConfig(),
        new WorldGridServiceConfig(),
        DistrictMap.Create(),
        DistrictMap.CreateCulling(),
    ];
}

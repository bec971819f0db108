using Quillon;

namespace Korvane.Content.City;

/// <summary>Shows what only those see who are near: balconies, shutters, single leaves, goods on the stalls.</summary>
public sealed class CityCloseUps(CityArt art) : CityLayer(reach: 190)
{
    /// <summary>Off where <see cref="CityProps"/> shows benches and their like.</summary>
    public bool HasLooseThings { get; init; } = true;

    protected override async Task<GameObject?> Build(int cell, CancellationToken token) =>
        (await Host.Tasks.Run(() => CellShapes.Repeatable(() => CellBuilder.BuildCloseUps(art.Plan, cell, HasLooseThings)), token)).Show(art.Materials);
}

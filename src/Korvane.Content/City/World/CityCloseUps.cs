using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows what only those see who are near: balconies, shutters, single leaves, goods on the stalls.</summary>
public sealed class CityCloseUps(CityArt art) : CityLayer(reach: Sight + Overhang), IUpdate
{
    /// <summary>Metres: how far they are seen with all details, and how far a block may reach out of its cell.</summary>
    private const float Sight = 170, Overhang = 55;

    /// <summary>Off where <see cref="CityProps"/> shows benches and their like.</summary>
    public bool HasLooseThings { get; init; } = true;

    public void Update(float delta) => Reach = Sight * Math.Min(Host.Get<RenderWorld>().Quality.DetailBias, 1) + Overhang;

    protected override async Task<GameObject?> Build(int cell, CancellationToken token) =>
        (await Host.Tasks.Run(() => CellShapes.Repeatable(() => CellBuilder.BuildCloseUps(art.Plan, cell, HasLooseThings)), token)).Show(art.Materials);
}

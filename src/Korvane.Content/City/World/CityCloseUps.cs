using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows what only those see who are near: balconies, shutters, single leaves, goods on the stalls.</summary>
public sealed class CityCloseUps(CityArt art) : CityLayer(reach: CellBuilder.CloseUpSight + Overhang, Parts), IUpdate
{
    /// <summary>They take much memory, so its cells are small.</summary>
    private const int Parts = 2;

    /// <summary>Metres that a house or a thing may reach out of its cell.</summary>
    private const float Overhang = 30;

    /// <summary>Off where <see cref="CityProps"/> shows benches and their like.</summary>
    public bool HasLooseThings { get; init; } = true;

    public void Update(float delta) => Reach = CellBuilder.CloseUpSight * Math.Min(Host.Get<RenderWorld>().Quality.DetailBias, 1) + Overhang;

    protected override GameObject Build(int cell) =>
        CellShapes.Repeatable(() => CellBuilder.BuildCloseUps(art.Plan, CornerOf(cell), CellSize, HasLooseThings)).Show(art.Materials);
}

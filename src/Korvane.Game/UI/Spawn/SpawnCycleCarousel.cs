/*
 * Shows places as SpawnCell cards; 0.92 of a 260 step sets neighbours about 239 apart.
 */
namespace Korvane.Game.UI.Spawn;

public sealed class SpawnCycleCarousel : CyclicCarousel<SpawnVariantData>
{
    public SpawnCycleCarousel() => (ItemWidth, Spacing, VisualSpacing, Height) = (240, 20, 0.92f, 320);

    protected override ICarouselItem<SpawnVariantData> CreateItem() => new SpawnCell();
}

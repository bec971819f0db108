namespace Korvane.Plan;

/// <summary>
/// What a surface of the city is made of: the number of its material. Materials of one kind stand together, so that a
/// cell needs one draw range for each kind.
/// </summary>
internal enum Skin : byte
{
    // Plain.
    Paint, Metal, Glow, Plaster, Brick, Stone, Planks, Corrugated, RoofTiles, RoofSlates, RoofFlat, Bark, Leafage, Hothouse, Container,
    // Lit from behind.
    Names0, Names1, Names2, Bills, Billboards,
    // Indoors.
    Wallpaint, Parquet, Tiles, Terrazzo, Carpet,
    // With windows.
    Shuttered, FrenchWindows, Stately, Arched, Loft, Panel, PanelLoggia, Glass, GlassFins, Ribbon, Hotel, Cottage, Timber, Oriel, Shed, Cabins, Shop, ShopWindow, Showcase, ShowcaseWindow,
    Arcade, ArcadeWindow, Entrance, LowWindows, Portico, Roller, Far,
    // Ground.
    Asphalt, RoadPaint, Cobbles, Paving, Kerb, Grass, Sand, Gravel, Earth, Wheat, Berries, Salt, Rock, Litter, Court, Setts, Waves,
    // With holes.
    Leaves, LimeCrown, PearCrown, OrangeCrown, Needles, Blooms, TallGrass, WildFlowers, Fern, Plumes, CypressCrown, Reeds, Pickets,
    Fronds, Stalks, Sunflowers, Cloth, Canvas, Fence, Emblems, Awnings, Graffiti, Nets, Laundry,
    // With waves.
    Brine, Water,
    // Seen through.
    Foam,
}

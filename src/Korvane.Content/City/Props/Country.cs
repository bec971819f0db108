using System.Numerics;
using static Korvane.Content.City.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes fields, meadows, woods, salt works and waters.</summary>
internal static class Country
{
    /// <summary>West of here Kestrel Field belongs to the aircraft.</summary>
    private const float AirfieldEdge = -6720;

    public static bool HasPonds(Block block) => block.Use == BlockUse.Yard && new Chance(block.Centre, 23).Is(0.68f);

    public static void AddField(Plot plot)
    {
        foreach (var house in plot.Houses.Where(house => house.Place is null))
            AddFarmyard(plot, house);
        if (plot.Chance.Is(0.5f) && plot.Border(70, 12).FirstOrDefault(at => at.Street.IsDriven) is { Street: not null } mill)
            plot.Put(Windmill, mill.Place, -Vector2.UnitY, 9);

        AddVerges(plot);
        foreach (var (place, outward, street, _) in plot.Border(90, 0.6f))
        {
            if (street.Kind == StreetKind.Path)
                plot.Put(Lantern, place + Polygon.LeftOf(outward) * 22, outward, 0.3f);
        }

        foreach (var (place, outward, street, _) in plot.Border(55, 5))
        {
            if (street.IsDriven && plot.Chance.Is(0.4f))
                plot.Put(plot.Chance.Pick((PropKind[])[PropKind.Plane, PropKind.Plane, Pear, Shed, Tractor, HayBale]), place, outward, 3);
        }

        switch (GroundShapes.LandSkin(plot.Block).Skin)
        {
            case Skin.Wheat:
                AddCrops(plot, Crop.Wheat, Crop.Wheat, Crop.Sunflowers);
                plot.Scatter(700, 2, HayBale);
                break;
            case Skin.Earth:
                AddCrops(plot, Crop.Berries, Crop.Lavender, Crop.Berries, Crop.Cabbages);
                break;
            case Skin.Grass:
                foreach (var (place, _, row) in plot.Grid(11, 14))
                    plot.Put(row % 5 == 0 ? Wildflowers : row > 0 ? Pear : Orange, place, plot.Grain, 2.5f);
                break;
            default:
                AddCrops(plot, Crop.Tunnels, Crop.Cabbages, Crop.Berries);
                break;
        }
    }

    public static void AddMeadow(Plot plot)
    {
        foreach (var (place, outward, street, _) in plot.Border(62, 30))
        {
            if (street.Road?.Name != "Runway Road" || !plot.Chance.Is(0.75f))
                continue;

            var isClub = plot.Chance.Is(0.45f);
            plot.Put(isClub ? Hangar : Aircraft, place - outward * (isClub ? 6 : -14), outward, isClub ? 22 : 7);
        }

        AddVerges(plot);
        if (plot.Block.Centre.X > AirfieldEdge && plot.Chance.Is(0.6f))
            AddCrops(plot, Crop.Lavender, Crop.Sunflowers, Crop.Wheat, Crop.None, Crop.None);
        plot.Scatter(14_000, 8, Sheep, Sheep, Grove);
        plot.Scatter(2600, 2, HayBale, Bush);
        plot.Scatter(420, 2, Wildflowers);
    }

    public static void AddWood(Plot plot)
    {
        foreach (var (place, outward, street, _) in plot.Border(22, 1))
        {
            if (!street.IsDriven && Waters.IsLake(place + outward * 4) && !Sights.Near(plot.Block).Any(sight => sight.IsNear(place, 14)))
                plot.Add(plot.Chance.Is(0.16f) ? StiltHut : Reeds, place + outward * 2, outward);
        }

        foreach (var (place, outward, street, _) in plot.Border(70, 13))
        {
            if ((street.IsDriven || Waters.IsLake(place + outward * 18)) && plot.Chance.Is(0.55f))
                plot.Put(Campsite, place, outward, 9);
        }

        plot.Scatter(200, 3.4f, Pine, Pine, Pine, Pine, Lime);
        plot.Scatter(420, 1.6f, Bush, Rocks, Wildflowers, Wildflowers);
    }

    public static void AddSaltWorks(Plot plot)
    {
        var hasPonds = HasPonds(plot.Block) && plot.Houses.All(house => house.Place is null);
        plot.Scatter(12_000, 3, Kite);
        foreach (var (place, outward, _, _) in plot.Border(34, 4))
        {
            if (!hasPonds && plot.Chance.Is(0.6f))
                plot.Put(plot.Chance.Pick((PropKind[])[Palm, Palm, WindPump, Pine, Floodlight]), place, outward, 2.9f);
        }

        if (hasPonds)
        {
            foreach (var (place, _, _) in plot.Grid(SaltThings.PondSide, SaltThings.PondSide))
            {
                if (plot.IsFree(place, SaltThings.PondSide / 2 + 0.5f))
                    plot.Add(plot.Chance.Is(0.1f) ? SaltHeap : SaltPond, place, plot.Grain);
                else
                    plot.Put(plot.Chance.Is(0.2f) ? WindPump : plot.Chance.Is(0.3f) ? Shed : Rocks, place, -Vector2.UnitY, 2.5f);
            }
        }
        else
        {
            plot.Scatter(330, 6, Scrap, Scrap, Scrap, SaltHeap, Containers);
            plot.Scatter(900, 2, Cargo, Wildflowers);
        }

        foreach (var (place, outward, _, _) in plot.Border(13, 1))
            plot.Put(hasPonds ? Wildflowers : TinFence, place, outward, 0.5f, length: 11);
    }

    public static void AddBoats(Plot plot) => plot.Scatter(plot.Block.Use == BlockUse.Lake ? 30_000 : 9000, 12, Boat);

    private static void AddFarmyard(Plot plot, Building house)
    {
        var (door, ahead) = house.Doorway;
        var aside = Polygon.LeftOf(ahead);
        plot.Put(Barn, door + aside * 24 - ahead * 8, ahead, 11);
        plot.Put(Tractor, door - aside * 13 + ahead * 3, aside, 3);
        plot.Put(Grove, door - ahead * 22, ahead, 8);
        plot.Put(WashingLine, door - aside * 14 - ahead * 6, ahead, 3);
        plot.Reserve(door, door + ahead * 10, 9);
    }

    /// <summary>Flowers along the roads, and on some sides a fence or a row of trees against the wind.</summary>
    private static void AddVerges(Plot plot)
    {
        const float Piece = 24;
        foreach (var (place, outward, street, side) in plot.Border(Piece, 1.6f))
        {
            var kind = new Chance(plot.Land[side], 29).Next() switch { < 0.3f => Windbreak, < 0.7f when street.IsDriven => RailFence, _ => Verge };
            if ((street.IsDriven || kind == Windbreak) && plot.Chance.Is(0.88f))
                plot.Put(kind, place, outward, 1, length: Piece);
        }
    }

    private static void AddCrops(Plot plot, params Crop[] crops)
    {
        var (size, first) = (FarmThings.CropSize, plot.Chance.Below(100));
        var across = Polygon.LeftOf(plot.Grain);
        foreach (var (place, _, row) in plot.Grid(size.Y, size.X + 1.5f))
        {
            var crop = crops[(first + (row + 100) / 4) % crops.Length];
            if (crop == Crop.None)
                continue;

            // Near the border a bed is as long as there is room.
            var fits = Enumerable.Range(-3, 7).Select(step => step * size.Y / 6)
                .Where(at => plot.IsFree(place + plot.Grain * at, 4) && plot.IsFree(place + plot.Grain * at + across * (size.X / 2), 3) && plot.IsFree(place + plot.Grain * at - across * (size.X / 2), 3)).ToArray();
            if (fits.Length < 2 || fits[^1] - fits[0] > (fits.Length - 0.5f) * size.Y / 6)
                continue;

            plot.Add(CropBed, place + plot.Grain * ((fits[0] + fits[^1]) / 2), plot.Grain, (int)crop, fits[^1] - fits[0]);
        }
    }
}

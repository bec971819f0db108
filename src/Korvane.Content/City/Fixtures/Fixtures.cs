using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Draws something that moves by itself. The sketch stands on a wall, at the ceiling of the ground floor.</summary>
internal delegate void WallFixture(Sketch s, Chance chance);

/// <summary>Which houses, shops and things of the street have something that turns, swings or blinks.</summary>
internal static class Fixtures
{
    private const float Hall = 4.9f; // metres to the eaves, from which on everything has room below them

    public static void Draw(Sketch s, Building house)
    {
        if (house.Place is not null || Districts.At(house.Centre) is not { } district)
            return;

        var (look, (metres, kinds), hasNeon) = (house.Look, district.Look.WallFixtures, HouseFeatures.NeonOf(house) is not null);
        // On the hill, people walk behind the houses too.
        foreach (var side in Frontage.OnStreets(house).Concat(look.Feature == Feature.Patches && house.FrontCount == 2 ? [new Frontage(house, 2)] : []))
        {
            foreach (var front in side.Fronts.Where(static front => front.Shop is not null))
                ShopFixtures.Draw(side.Stand(s, front.First + 0.1f), front.Shop!.Trade, look.GroundFloorHeight, look.UpperFloors > 0, new(side.At(front.First), 79));

            // Between the windows, and not before letters.
            for (var bay = 1; bay < side.Bays && !hasNeon; bay++)
            {
                var chance = new Chance(side.At(bay), 77);
                if (!chance.Is(side.BayWidth / metres))
                    continue;

                var fixture = chance.Pick(kinds);
                var onRoof = fixture == Kite || fixture == Vane;
                if (MathF.Abs(bay - side.Bays / 2f) * side.BayWidth < HouseFeatures.RoomForName(look, onRoof)
                    || ((fixture == Basket || look.UpperFloors == 0) && side.Fronts.Exists(front => front.Shop is not null && front.First < bay && bay < front.End)))
                    continue;

                // Below the eaves of a low house there is room for small ones only.
                if (look.UpperFloors == 0 && look.GroundFloorHeight < Hall && !onRoof && fixture != Fan && fixture != Pinwheel)
                    continue;

                var y = onRoof ? house.Height : look.UpperFloors > 0 ? look.GroundFloorHeight + 0.3f : look.GroundFloorHeight - (look.GroundFloorHeight < Hall ? 1.45f : 2.6f);
                if (look.UpperFloors >= (fixture == Lift ? 4 : fixture == Basket ? 2 : 0))
                    side.Stand(s, bay).Part(0, y, 0, 0, wall => fixture(wall, chance));
            }
        }
    }

    /// <summary>The sketch stands at its foot.</summary>
    public static void Draw(Sketch s, Prop prop)
    {
        var chance = new Chance(prop.Place, 81);
        switch (prop.Kind)
        {
            case PropKind.TrafficLight: StreetFixtures.Blinker(s, chance); break;
            case PropKind.Plane or PropKind.Lime when chance.Is(0.22f): StreetFixtures.Falling(s, chance, isBlossom: false); break;
            case PropKind.Orange when chance.Is(0.15f): StreetFixtures.Falling(s, chance, isBlossom: true); break;
            case PropKind.Bin or PropKind.PosterColumn or PropKind.TramStop when chance.Is(0.35f): StreetFixtures.Newspaper(s, chance); break;
            case PropKind.Lamp when Districts.At(prop.Place) is { Look.MaxFloors: > 5 } && chance.Is(0.2f): StreetFixtures.Drain(s); break;
            case PropKind.Kiosk or PropKind.Playground: s.Part(prop.Kind == PropKind.Kiosk ? 1.2f : 0, 0, 1.2f, 0, at => ShopFixtures.Balloons(at, chance)); break;
            default: CountryFixtures.Draw(s, prop, chance); break;
        }
    }
}

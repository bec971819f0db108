/*
 * Sends a prop to the routine that draws its kind, and keeps no state of its own. The prop's
 * facing is not passed on and its place only chooses a colour, so the sketch must already stand
 * where the prop does. A kind without a case draws nothing and raises no error, so a new kind for
 * these districts needs a line here.
 */
using Quillon;

namespace Korvane.Content.City;

/// <summary>The part of <see cref="PropShapes"/> for the outer districts.</summary>
internal static class CountryShapes
{
    public static void Draw(Sketch s, Prop prop, Chance chance)
    {
        switch (prop.Kind)
        {
            case PropKind.Terrace: SlopeThings.Terrace(s, prop.Length, chance); break;
            case PropKind.Pickets: HomeThings.Pickets(s, prop.Seed); break;
            // Shares its drawing with the pickets but hands over a length as well, so a change to
            // Pickets shows in both.
            case PropKind.GateWing: HomeThings.Pickets(s, prop.Seed, prop.Length); break;
            case PropKind.FenceFlowers: HomeThings.FenceFlowers(s, chance); break;
            case PropKind.GardenGate: break; // moves, see CityProps
            case PropKind.GardenWall: HomeThings.Wall(s, chance); break;
            // One routine draws both, and only the flag tells a drive from a garden path.
            case PropKind.GardenPath or PropKind.Drive: HomeThings.Path(s, prop.Length, isGrand: prop.Kind == PropKind.Drive, chance); break;
            case PropKind.Vegetables: HomeThings.Vegetables(s, chance); break;
            case PropKind.Trampoline: HomeThings.Trampoline(s, chance); break;
            // Gets nothing but the sketch, so neither seed nor chance can vary it; the same holds
            // for the other calls with a single argument.
            case PropKind.Sprinkler: HomeThings.Sprinkler(s); break;
            case PropKind.Pergola: HomeThings.Pergola(s, chance); break;
            case PropKind.TennisCourt: HomeThings.TennisCourt(s, chance); break;

            case PropKind.Towels: BeachThings.Towels(s, chance); break;
            case PropKind.Torches: BeachThings.Torches(s, chance); break;
            case PropKind.Volleyball: BeachThings.Volleyball(s); break;
            case PropKind.BeachBar: BeachThings.Bar(s, chance); break;
            // The length comes from Resort.AddBeach, which cuts the coast into pieces under 90 m.
            case PropKind.Surf: BeachThings.Surf(s, prop.Length, chance); break;

            case PropKind.Green: FarmyardThings.Green(s, chance); break;
            case PropKind.Pole: FarmyardThings.Pole(s, prop.Length); break;
            case PropKind.Greenhouse: FarmyardThings.Greenhouse(s); break;
            case PropKind.Scarecrow: FarmyardThings.Scarecrow(s, chance); break;
            case PropKind.Beehives: FarmyardThings.Beehives(s, chance); break;
            case PropKind.Ploughing: FarmyardThings.Ploughing(s, prop.Length, chance); break;
            case PropKind.Logs: FarmyardThings.Logs(s); break;
            case PropKind.Cabin: FarmyardThings.Cabin(s, chance); break;
            case PropKind.Landing: ShoreThings.Landing(s, chance); break;
            case PropKind.PineLights: ShoreThings.PineLights(s, chance); break;

            // Simple enough to be drawn right here: a single patch of asphalt that takes its
            // length from the prop.
            case PropKind.Apron: s.Large(Skin.Asphalt, Color.White).Patch(0, 0, 29, prop.Length, 0.02f); break;
            case PropKind.Shunting: PortThings.Shunting(s, chance); break;

            case PropKind.Conveyor: SaltThings.Conveyor(s); break;
            case PropKind.Magnet: SaltThings.Magnet(s, chance); break;
            case PropKind.TinCrow: SaltThings.TinCrow(s, chance); break;
            case PropKind.Brazier: SaltThings.Brazier(s, chance); break;
            case PropKind.Tamarisk: SaltThings.Tamarisk(s, chance); break;

            case PropKind.CampFence: CampThings.Fence(s, prop.Length); break;
            case PropKind.GuideLights: Airfield.GuideLights(s, prop.Length, prop.Seed); break;
            // Spot.At has someone stand 1 m ahead of the box, so a change of its shape has to keep
            // that place free.
            case PropKind.SentryBox: CampThings.SentryBox(s); break;
            case PropKind.AssaultCourse: CampThings.AssaultCourse(s); break;
            case PropKind.Dish: CampThings.Dish(s, chance); break;
            // The side of the map decides the paint: with X above 0 it is one fixed green, and at
            // 0 or below it comes from the seed.
            case PropKind.Helicopter: CampThings.Helicopter(s, prop.Place.X > 0 ? Color.FromHex("5E6B46") : Hues.Cloth(prop.Seed), chance); break;
        }
    }
}

/*
 * Decides which animals, if any, live at a prop or a point of the sky, and returns them as a
 * component that the caller still has to add; null means nobody. CityCreatures asks Always first
 * and OnGround only if that gave nothing, while InAir and InSky fill homes of their own. Cases are
 * tried from the top, so an earlier one takes its share of luck away from those below. Nothing is
 * kept between calls, and the random source is only handed on to the animals.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;
using static Korvane.Content.City.Habitat;
using static Korvane.Plan.PropKind;

namespace Korvane.Content.City;

/// <summary>Knows who lives at the things of the outer districts, around the lamps of all, and in the sky. "luck" is 0..1, and the same for a place on every machine.</summary>
internal sealed class CountryLife(Surroundings around, TownAnimals town, Beasts beasts, RandomSource random)
{
    /// <summary>Metres from which herds are seen. They are large, and stand in the open.</summary>
    private const float HerdReach = 130, WaderReach = 85;

    /// <summary>
    /// Metres: the first is a height over the ground, the others are distances to water within
    /// which gulls fly.
    /// </summary>
    private const float AboveRoofs = 19, NearSea = 550, NearRiver = 70;

    /// <summary>
    /// Rate times the longest Lifetime is 14, the same as Capacity, so raise them together.
    /// </summary>
    private static readonly ParticleStyle Moths = new()
    {
        Name = "moths", Rate = 14, Capacity = 14, Lifetime = (0.6f, 1), Speed = (0.5f, 1.3f), Size = (0.07f, 0.11f), Spread = 180, Radius = 0.75f, Glow = 3,
        ColorOverLife = Drifts.Swell(Color.FromHex("FFE8C0"), 1),
    };

    /// <summary>
    /// Takes over whatever it doesn't name, so a new Rate or Speed for the moths changes the bees
    /// too. It must stay below Moths, since static fields are set in the order they are written.
    /// </summary>
    private static readonly ParticleStyle Bees = Moths with { Name = "bees", Glow = 0, Size = (0.05f, 0.07f), Radius = 1.3f, ColorOverLife = Drifts.Swell(Color.FromHex("6A4A10"), 1) };

    /// <summary>
    /// Null leaves the caller to its usual reach. The value goes for all that lives at the prop, so
    /// dragonflies over reeds also appear from 85 metres.
    /// </summary>
    public static float? ReachOf(PropKind kind) => kind switch
    {
        Pasture or WatchTower => HerdReach,
        SaltPond or Reeds or Logs => WaderReach,
        _ => null,
    };

    /// <summary>Those who are out by day and by night.</summary>
    public Component? Always(in Prop prop, float luck) => prop.Kind switch
    {
        Pasture => luck < 0.45f ? Herd(beasts.Sheep, 7, prop, 2, 8, 5.5f) : Herd(luck < 0.78f ? beasts.Cow : beasts.Horse, 3, prop, 2, 8, 5),
        SaltPond when luck < 0.4f => Herd(beasts.Flamingo, 5, prop, 0, 8, 8),
        Reeds when luck < 0.35f => Herd(beasts.Heron, 1, prop, -2.5f, 6, 0.6f),
        Reeds when luck < 0.8f => new Herd(beasts.Duck, 4, Yard.Before(prop, 11, 7, 3), around, random, Waters.LakeLevel - 0.16f),
        Logs => Herd(beasts.Deer, 3, prop, 5.5f, 5, 2.5f),
        Terrace when luck < 0.12f && prop.Length < 7 => Herd(beasts.Goat, 1, prop, prop.Length / 2 + 0.6f, prop.Length / 2, 0.1f),
        GardenPath or Drive when luck < 0.2f => Herd(beasts.Dog, 1, prop, 0, 0.5f, prop.Length / 2 - 0.6f),
        Campsite or Brazier when luck < 0.5f => Herd(beasts.Dog, 1, prop, 3.4f, 2, 0.6f),
        CampFence when luck < 0.1f => Herd(luck < 0.05f ? beasts.Goat : beasts.Dog, 1, prop, -0.7f, 5, 0.1f),
        CampFence when luck < 0.16f => Herd(beasts.Goose, 4, prop, -0.7f, 4, 0.2f),
        Barn => Herd(beasts.Goose, 5, prop, 13, 5, 2.5f),
        _ => null,
    };

    /// <summary>
    /// The caller keeps the answer for the present day or night only and asks again after it, with
    /// the same luck. A pine in the woods with 0.01 has a deer at both times; with 0.02 it has a
    /// squirrel by day and a hedgehog by night; from 0.035 it has nobody. Once a case is taken no
    /// later one is tried, even if AtWayside then finds nobody.
    /// </summary>
    public Component? OnGround(in Prop prop, float luck, Habitat habitat, bool isNight) => (prop.Kind, isNight) switch
    {
        (PropKind.Lamp or Lantern or Pole, _) when luck > 0.2f => AtWayside(Yard.Before(prop, prop.Kind == Pole ? 1 : -0.9f, 4, 0.35f), luck, habitat, isNight),
        (Bin, true) when luck < 0.6f && habitat is Town or Docks or Works =>
            new Scurry(beasts.Roach, 7, Above(prop, 0.7f, 0.005f), reach: 0.45f, speed: 0.5f, around, random),
        (HayBale or Verge or Windbreak or Rocks, _) when luck < 0.2f && habitat is Fields or Woods => Herd(luck < 0.06f && isNight ? beasts.Fox : beasts.Hare, 1, prop, 2.2f, 3, 0.7f),
        (Pine, _) when luck < 0.035f && habitat == Woods => Herd(luck < 0.012f ? beasts.Deer : isNight ? beasts.Hedgehog : beasts.Squirrel, 1, prop, 2, 2, 0.8f),
        (Vegetables, false) when luck < 0.5f || habitat == Fields => Herd(beasts.Hen, 4, prop, 0, 2.6f, 2.6f),
        (Scarecrow or Tractor or Scrap, false) when luck < 0.4f => new Flock(beasts.Crow, 4, Yard.Before(prop, prop.Kind == Scrap ? 6 : 2, 2, 1), around, random),
        _ => null,
    };

    /// <summary>
    /// The case (_, true) ends the night: those above it with _ hold at all hours, those below it
    /// only by day. At night a lamp with luck 0.3 has moths, one with 0.6 a bat, and one with 0.7
    /// or more nothing. Reeds have perch from 0.4 up, and dragonflies below that by day. The perch
    /// take their height from the lake instead of the ground under them.
    /// </summary>
    public Component? InAir(in Prop prop, float luck, Habitat habitat, bool isNight) => (prop.Kind, isNight) switch
    {
        (PropKind.Lamp or Pole or Lantern, true) when luck < 0.45f => Swarm(Moths, prop, prop.Kind switch { PropKind.Lamp => (1.1f, 5.6f), Pole => (1, 4.7f), _ => (0, 3.9f) }),
        (PropKind.Lamp or Pole or Lantern, true) when luck < 0.7f => new Flutter(beasts.Bat, Above(prop, 3, 4.4f), reach: 3.5f, haste: 3, around, random),
        (Pine or Windbreak or Grove, true) when luck < (prop.Kind == Pine ? 0.03f : 0.2f) => new Flutter(beasts.Bat, Above(prop, 4, 4), reach: 3.5f, haste: 3, around, random),
        (WatchTower, true) when luck < 0.5f => new Searchlight(beasts.Beam, Above(prop, 0, 10), luck * 100),
        (Fountain, _) => new FishSwarm(beasts.Goldfish, 9, Above(prop, 0, Fountains.Level), inner: 1, edge: 2.9f, around, random),
        (Reeds, _) when luck >= 0.4f => new FishSwarm(beasts.Perch, 6, Above(prop, 7, 0) with { Y = Waters.LakeLevel }, inner: 0.3f, edge: 2.4f, around, random),
        (_, true) => null,
        (Beehives, _) => Swarm(Bees, prop, (0.6f, 1.1f)),
        (Reeds or Pool or SaltPond, _) when luck < 0.4f => new Flutter(beasts.Dragonfly, Above(prop, 0, 1.3f), reach: 3, haste: 2.2f, around, random),
        (Verge or FlowerBed or Tamarisk or Windbreak, _) when luck < 0.5f => Butterfly(prop, luck),
        (Wildflowers or Pickets or GardenWall or Bush, _) when luck < 0.05f && habitat != Town => Butterfly(prop, luck),
        (PropKind.Lamp, _) when luck < 0.3f && habitat is Woods or Camp => new Flutter(beasts.Dragonfly, Above(prop, -2.5f, 1.5f), reach: 2.5f, haste: 2.2f, around, random),
        _ => null,
    };

    /// <summary>
    /// The caller gives a fixed point of its grid, so the same luck returns for it. As in InAir,
    /// the case (_, true) parts the hours: dock gulls, fireworks and owls stand above it, and the
    /// rest fly by day.
    /// </summary>
    public Component? InSky(Vector2 home, float luck, bool isNight)
    {
        // Land below 0 counts as 0, so over deep water the heights are still taken from there.
        var (district, ground) = (Districts.At(home), Math.Max(around.Plan.Terrain.LandAt(home), 0));
        // The shore has high gulls at 32 below 0.3, and otherwise falls through to the test for
        // water with gulls at 19. Swallows rise with the houses: 13 metres for up to 4 floors, 24
        // for 5 and 42 for 10.
        return (Habitats.Of(district), isNight) switch
        {
            (Shore, true) when luck < 0.14f => new Fireworks(Pen.At(home, ground), random),
            (Docks, _) when luck < 0.4f => Soar(town.Gull, 3, AboveRoofs),
            (Fields or Woods or Gardens or Camp, true) when luck < 0.3f => Soar(beasts.Owl, 1, 13),
            (_, true) => null,
            (Shore, _) when luck < 0.3f => Soar(town.Gull, 3, 32),
            _ when Waters.DistanceToSea(home) < NearSea || Waters.DistanceToRiver(home) < NearRiver => Soar(town.Gull, 3, AboveRoofs),
            (Fields or Woods or Camp, _) when luck > 0.75f => Soar(beasts.Kestrel, 1, AboveRoofs),
            (Town, _) when luck > 0.8f && district is { Look.MaxFloors: <= 5 } => Soar(town.Gull, 3, AboveRoofs + 4),
            _ when luck < 0.6f && district is { Look.MaxFloors: <= 10 and var floors } => Soar(beasts.Swallow, 3, floors <= 4 ? 13 : floors * 3.6f + 6),
            _ => null,
        };

        // The height is over the ground at the point itself, not under the birds as they circle.
        Soaring Soar(BirdShapes shapes, int count, float height) => new(shapes, count, Pen.At(home, ground + height), random);
    }

    /// <summary>Those who are met on pavements and at the edges of ways.</summary>
    private Component? AtWayside(Yard yard, float luck, Habitat habitat, bool isNight)
    {
        // OnGround calls only with luck above 0.2, so "< 0.45" means 0.2 to 0.45 here. Limits
        // build on the cases above: at night in the gardens 0.3 is a hedgehog and 0.5 a fox, while
        // in the works 0.3 is a rat and 0.6 a fox.
        var gait = (habitat, isNight, luck) switch
        {
            (Docks or Works, true, < 0.5f) => beasts.Rat,
            (Docks, _, > 0.76f) or (Town, _, > 0.83f) => beasts.Dog,
            (Gardens or Fields or Woods or Camp or Shore, true, < 0.45f) => beasts.Hedgehog,
            (Gardens or Fields or Woods or Camp or Works, true, < 0.66f) => beasts.Fox,
            (Fields or Woods, true, < 0.85f) or (Fields, false, > 0.7f) => beasts.Hare,
            (Woods or Gardens, false, > 0.66f) => beasts.Squirrel,
            _ => null,
        };
        // Cats and birds get only the luck that no beast took. In the gardens by day 0.3 gives
        // sparrows, 0.5 nobody and 0.8 a squirrel; at night 0.8 is free and gives a cat.
        return gait is not null ? new Herd(gait, 1, yard, around, random) : (habitat, isNight, luck) switch
        {
            (Gardens or Shore or Docks or Camp, _, > 0.72f) => new Cat(town.Cats[(int)(luck * 997) % town.Cats.Length], yard, around, random),
            (Gardens or Fields or Woods or Camp or Shore or Docks or Works, false, < 0.42f) => new Flock(beasts.Sparrow, 5, yard with { Reach = new(1.6f, 0.4f) }, around, random),
            (Fields or Woods or Camp, false, < 0.6f) => new Flock(beasts.Crow, 2, yard, around, random),
            (Docks or Shore, false, < 0.55f) => new Flock(town.Gull, 2, yard, around, random),
            _ => null,
        };
    }

    /// <summary>
    /// A negative ahead is behind the prop. The height is added to that of the place reached, not
    /// of the prop's own foot.
    /// </summary>
    private Vector3 Above(in Prop prop, float ahead, float up) => around.Plan.ArrivalAt(prop.Place + prop.Facing * ahead) + Vector3.UnitY * up;

    private Herd Herd(BeastMoves gait, int count, in Prop prop, float metres, float wide, float deep) => new(gait, count, Yard.Before(prop, metres, wide, deep), around, random);

    /// <summary>
    /// Luck is low in these cases, so it is spread out before choosing: 0.020 gives 19 and 0.021
    /// gives 20, which are neighbours in the list. The remainder keeps the index inside, but an
    /// empty list would throw. AtWayside chooses its cats in the same way.
    /// </summary>
    private Flutter Butterfly(in Prop prop, float luck) => new(beasts.Butterflies[(int)(luck * 997) % beasts.Butterflies.Length], Above(prop, 0, 1.2f), reach: 2.5f, haste: 1, around, random);

    private Swarm Swarm(ParticleStyle style, in Prop prop, (float Ahead, float Up) at) => new(style, Above(prop, at.Ahead, at.Up), around);
}

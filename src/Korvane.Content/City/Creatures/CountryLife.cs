using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Knows which animals belong to the things of the outer districts. A kind is drawn when it is first met.</summary>
internal sealed class CountryLife(Surroundings around, RandomSource random)
{
    /// <summary>Metres from which herds are seen. They are large, and stand in the open.</summary>
    private const float HerdReach = 130, WaderReach = 85;

    private Gait Sheep => field ??= BeastShapes.Sheep();
    private Gait Cow => field ??= BeastShapes.Cow();
    private Gait Goat => field ??= BeastShapes.Goat();
    private Gait Deer => field ??= BeastShapes.Deer();
    private Gait Dog => field ??= BeastShapes.Dog();
    private Gait Flamingo => field ??= WaderShapes.Flamingo();
    private Gait Heron => field ??= WaderShapes.Heron();
    private Gait Hen => field ??= BirdShapes.Hen().OnFoot;
    private Gait Duck => field ??= BirdShapes.Duck().OnFoot;
    private BirdShapes Crow => field ??= BirdShapes.Crow();
    private Flip[] Wings => field ??= [Butterflies.Wings("FAF4E0"), Butterflies.Wings("F8C838"), Butterflies.Wings("F08838")];

    public static float? ReachOf(PropKind kind) => kind switch
    {
        PropKind.Pasture => HerdReach,
        PropKind.SaltPond or PropKind.Reeds or PropKind.Logs => WaderReach,
        _ => null,
    };

    /// <param name="luck">0..1, the same for a thing on every machine.</param>
    public Component? AnimalsAt(in Prop prop, float luck, bool isNight) => prop.Kind switch
    {
        PropKind.Pasture => luck < 0.6f ? Herd(Sheep, 7, prop, 2, 8, 5.5f) : Herd(Cow, 3, prop, 2, 8, 5),
        PropKind.SaltPond when luck < 0.3f => Herd(Flamingo, 5, prop, 0, 8, 8),
        PropKind.Reeds when luck < 0.35f => Herd(Heron, 1, prop, -2.5f, 6, 0.6f),
        PropKind.Reeds when luck < 0.8f => new Herd(Duck, 4, Yard(prop, 11, 7, 3), around, random, Waters.LakeLevel - 0.13f),
        PropKind.Logs => Herd(Deer, 3, prop, 5.5f, 5, 2.5f),
        PropKind.Terrace when luck < 0.12f && prop.Length < 7 => Herd(Goat, 1, prop, prop.Length / 2 + 0.6f, prop.Length / 2, 0.1f),
        PropKind.GardenPath when luck < 0.2f => Herd(Dog, 1, prop, 0, 0.5f, prop.Length / 2 - 0.6f),
        PropKind.Campsite or PropKind.Brazier when luck < 0.4f => Herd(Dog, 1, prop, 3.4f, 2, 0.6f),
        _ when isNight => null,
        PropKind.Vegetables when luck < 0.4f => Herd(Hen, 4, prop, 0, 2.6f, 2.6f),
        PropKind.Scarecrow or PropKind.Tractor or PropKind.Pole when luck < 0.4f => new Flock(Crow, 4, Yard(prop, 2, 2, 1), around, random),
        PropKind.Verge or PropKind.FlowerBed or PropKind.Beehives or PropKind.RailFence when luck < 0.5f => Flutter(prop, luck),
        PropKind.Wildflowers or PropKind.Pickets or PropKind.GardenWall when luck < 0.05f => Flutter(prop, luck),
        _ => null,
    };

    private static Yard Yard(in Prop prop, float metres, float wide, float deep) => new(prop.Place + prop.Facing * metres, prop.Facing, new(wide, deep));

    private Herd Herd(Gait gait, int count, in Prop prop, float metres, float wide, float deep) => new(gait, count, Yard(prop, metres, wide, deep), around, random);

    private Butterflies Flutter(in Prop prop, float luck) => new(Wings[(int)(luck * 997) % Wings.Length], around.Plan.ArrivalAt(prop.Place), random);
}

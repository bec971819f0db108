using System.Numerics;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Gulls, pigeons, cats and the animals of the country around the player. They are scenery: each belongs to a lamp, a stall or a piece of the sky, the
/// same one on every machine, and no server knows of them.
/// </summary>
public sealed class CityCreatures(Surroundings around, TownAnimals shapes) : Component, IUpdate
{
    private const float Reach = 55, SkyReach = 130, SkyCell = 75, Slack = 10; // metres
    private const float AboveRoofs = 19, NearSea = 550, NearRiver = 70, Roosting = 0.7f;
    private const float SecondsBetweenLooks = 1;

    private readonly Dictionary<Vector2, (GameObject Animals, float Reach, bool AreBirds)> _homes = [];
    private readonly RandomSource _random = new(11);
    private readonly BirdShapes _pigeon = shapes.Pigeon, _gull = shapes.Gull;
    private readonly CatShapes[] _cats = shapes.Cats;
    private float _toLook;
    private bool _isNight;

    private CountryLife Country => field ??= new(around, _random);
    private BirdShapes Swallow => field ??= BirdShapes.Swallow();

    public void Update(float delta)
    {
        if ((_toLook -= delta) > 0)
            return;

        (_toLook, _isNight) = (SecondsBetweenLooks, Host.Get<RenderWorld>().Sky.Night > Roosting);
        var place = around.Place;
        foreach (var (home, (animals, reach, areBirds)) in _homes)
        {
            // At dusk birds stay for as long as somebody could see them vanish.
            if (Vector2.Distance(home, place) > (areBirds && _isNight ? reach / 2 : reach + Slack) && _homes.Remove(home))
                animals.Destroy();
        }

        for (var i = 0; i < 9; i++)
        {
            var blocks = around.Plan.BlocksIn(CityPlan.CellAt(place + new Vector2(i % 3 - 1, i / 3 - 1) * CityPlan.CellSize));
            for (var block = 0; block < blocks.Count; block++)
                Settle(around.Plan.Streets.Blocks[blocks[block]], place);
        }

        for (var i = 0; i < 25 && !_isNight; i++)
            SettleSky(Vector2.Round(place / SkyCell + new Vector2(i % 5 - 2, i / 5 - 2)) * SkyCell, place);
    }

    protected override void OnCreated() => Object.Add(new Drifts(around));

    private void Settle(Block block, Vector2 place)
    {
        if (Vector2.Distance(Vector2.Clamp(place, block.Min, block.Max), place) > (block.Use == BlockUse.Houses ? Reach : SkyReach))
            return;

        var props = around.Plan.Props[block.Number];
        for (var i = 0; i < props.Count; i++)
        {
            var reach = CountryLife.ReachOf(props[i].Kind) ?? Reach;
            if (Vector2.Distance(props[i].Place, place) < reach && !_homes.ContainsKey(props[i].Place) && AnimalsAt(props[i]) is { } animals)
                Add(props[i].Place, animals, reach);
        }
    }

    private Component? AnimalsAt(in Prop prop)
    {
        var chance = new Chance(prop.Place, 67);
        var luck = chance.Next();
        var cat = chance.Pick(_cats);
        return prop.Kind switch
        {
            PropKind.Fountain => Birds(_pigeon, 9, Before(prop, 7.4f, 2.2f, 1.3f)),
            PropKind.Bench when luck < 0.14f => Birds(_pigeon, 4, Before(prop, 1.9f, 1.2f, 0.6f)),
            PropKind.Stall when luck < 0.2f => Birds(_gull, 2, Before(prop, 2.8f, 1.2f, 0.6f)),
            PropKind.Parasol or PropKind.Telescope when luck < 0.3f => Birds(_gull, 3, Before(prop, -3, 1.6f, 0.8f)),
            PropKind.Lamp when luck < 0.16f => Birds(_pigeon, 4, Before(prop, -0.6f, 1.8f, 0.35f)),
            PropKind.Lamp when luck > 0.88f => new Cat(cat, Before(prop, -0.5f, 2.2f, 0.2f), around, _random),
            PropKind.MenuBoard or PropKind.Kiosk or PropKind.GardenTable when luck < 0.7f =>
                new Cat(cat, Before(prop, prop.Kind == PropKind.MenuBoard ? 1.2f : 3, 1.3f, 0.4f), around, _random),
            _ => Country.AnimalsAt(prop, luck, _isNight),
        };
    }

    private static Yard Before(in Prop prop, float metres, float wide, float deep) => new(prop.Place + prop.Facing * metres,
        prop.Facing, new(wide, deep));

    private Flock? Birds(BirdShapes shapes, int count, Yard yard) => _isNight ? null : new Flock(shapes, count, yard, around, _random);

    private void SettleSky(Vector2 home, Vector2 place)
    {
        if (Vector2.Distance(home, place) >= SkyReach || _homes.ContainsKey(home))
            return;

        var ground = Math.Max(around.Plan.Terrain.LandAt(home), 0);
        if (Waters.DistanceToSea(home) < NearSea || Waters.DistanceToRiver(home) < NearRiver)
            Add(home, new Soaring(_gull, Pen.At(home, ground + AboveRoofs), _random), SkyReach);
        else if (new Chance(home, 69).Is(0.5f) && Districts.At(home) is { MaxFloors: <= 4 })
            Add(home, new Soaring(Swallow, Pen.At(home, ground + AboveRoofs * 0.7f), _random) { IsSilent = true }, SkyReach);
    }

    private void Add(Vector2 home, Component life, float reach)
    {
        var animals = new GameObject(life.GetType().Name);
        animals.Add(life);
        Object.Add(animals);
        _homes.Add(home, (animals, reach, life is not (Cat or Herd)));
    }
}

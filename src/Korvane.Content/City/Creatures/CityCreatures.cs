/*
 * Fills the surroundings of the player with animals and destroys those left behind, looking about
 * once a second. Update first clears homes that are too far off, or past their hours and unseen,
 * then goes through nearby blocks and a grid of points in the sky for homes still empty. The draws
 * for a place depend on the place and a fixed number, so the same kinds come back to it. Town
 * birds and cats are chosen here, and CountryLife chooses the others.
 */
using System.Numerics;
using Korvane.Content.Storage;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Gulls, pigeons, cats and the animals of the country around the player. They are scenery: each belongs to a lamp, a stall or a piece of the sky, the
/// same one on every machine, and no server knows of them.
/// </summary>
public sealed class CityCreatures(Surroundings around, TownAnimals shapes, Stock? stock = null) : Component, IUpdate
{
    /// <summary>
    /// Animals come within their reach but go only beyond reach plus Slack, for example in at 55
    /// and out at 65, so pacing along the edge doesn't make and destroy them over and over.
    /// </summary>
    private const float Reach = 55, SkyReach = 130, SkyCell = 75, Slack = 10; // metres
    private const float Roosting = 0.7f, SecondsBetweenLooks = 1;

    /// <summary>
    /// A place can have one home on the ground and one in the air. Only homes with animals are
    /// kept.
    /// </summary>
    private readonly Dictionary<(Vector2 Place, bool IsInAir), Home> _homes = [];
    private readonly RandomSource _random = new(11);
    private float _toLook, _passed;
    private Vector2? _lastPlace;
    private bool _isNight, _isWet;

    /// <param name="IsOfNight">Null for those who are always out.</param>
    private readonly record struct Home(GameObject Animals, float Reach, bool? IsOfNight);

    private CountryLife Country => field ??= new(around, shapes, new(stock ?? Stock.None), _random);

    public void Update(float delta)
    {
        if ((_toLook -= delta) > 0)
            return;

        // On the first look there is no last place, so the distance passed is 0 and nothing counts
        // as racing.
        var (world, place) = (Host.Get<RenderWorld>(), around.Place);
        (_toLook, _isNight, _isWet) = (SecondsBetweenLooks, world.Sky.Night > Roosting, world.Sky.Wetness > 0.6f);
        (_passed, _lastPlace) = (Vector2.Distance(place, _lastPlace ?? place), place);
        // Without a camera this is zero, so nothing counts as behind the player.
        var ahead = world.MainCamera?.Transform.Forward ?? default;
        // Current .NET lets a Dictionary lose entries during its own foreach; adding one here
        // would throw.
        foreach (var (key, home) in _homes)
        {
            // After their hours they stay for as long as somebody could see them vanish.
            var (way, isLate) = (key.Place - place, home.IsOfNight == !_isNight);
            // Past half its reach or behind the camera counts as unseen. With a reach of 55, day
            // birds 30 metres off leave at nightfall, while those 20 metres ahead wait. A home
            // with null hours is never late and goes by distance alone.
            var isUnseen = way.Length() > home.Reach / 2 || way.X * ahead.X + way.Y * ahead.Z < 0;
            if ((way.Length() > home.Reach + Slack || (isLate && isUnseen)) && _homes.Remove(key))
                home.Animals.Destroy();
        }

        // The player's cell and its eight neighbours: 0 is (-1, -1), 4 the middle, 8 (1, 1).
        for (var i = 0; i < 9; i++)
        {
            var blocks = around.Plan.BlocksIn(CityPlan.CellAt(place + new Vector2(i % 3 - 1, i / 3 - 1) * CityPlan.CellSize));
            for (var block = 0; block < blocks.Count; block++)
                Settle(around.Plan.Streets.Blocks[blocks[block]], place);
        }

        for (var i = 0; i < 25; i++)
        {
            // Snaps to multiples of 75, so the points stay put as the player moves. At x = 100
            // they are -75, 0, 75, 150 and 225.
            var home = Vector2.Round(place / SkyCell + new Vector2(i % 5 - 2, i / 5 - 2)) * SkyCell;
            if (Vector2.Distance(home, place) < SkyReach && !_homes.ContainsKey((home, true)))
                Add((home, true), Country.InSky(home, new Chance(home, 69).Next(), _isNight), SkyReach, _isNight);
        }
    }

    protected override void OnCreated()
    {
        Object.Add(new Drifts(around));
        Object.Add(new Ripples(around));
        Object.Add(new Overhead(around, shapes));
    }

    private void Settle(Block block, Vector2 place)
    {
        var habitat = Habitats.Of(block.District);
        // Clamping gives the nearest point of the block, which is the player's own place when
        // inside it. This spares going through the props of blocks too far off.
        if (Vector2.Distance(Vector2.Clamp(place, block.Min, block.Max), place) > (block.Use == BlockUse.Houses && habitat != Habitat.Camp ? Reach : SkyReach))
            return;

        var props = around.Plan.Props[block.Number];
        for (var i = 0; i < props.Count; i++)
        {
            // Who races past would have left the small ones behind before the next look but one.
            var (prop, reach) = (props[i], CountryLife.ReachOf(props[i].Kind) ?? Reach);
            // At a reach of 55 that is more than 33 metres since the last look; herds with 130
            // bear up to 78.
            if (Vector2.Distance(prop.Place, place) >= reach || _passed > reach * 0.6f)
                continue;

            // The order of the draws decides who lives here, so a new draw belongs after these.
            var chance = new Chance(prop.Place, 67);
            var (luck, cat, other) = (chance.Next(), chance.Pick(shapes.Cats), chance.Next());
            var (ground, air) = ((prop.Place, false), (prop.Place, true));
            // Those out at all hours come first and are kept with null hours. Only when there are
            // none is the home offered to those of the present hours.
            if (!_homes.ContainsKey(ground) && !Add(ground, CatAt(prop, luck, cat) ?? Country.Always(prop, luck), reach, null))
                Add(ground, (_isNight ? null : BirdsAt(prop, luck)) ?? Country.OnGround(prop, luck, habitat, _isNight), reach, _isNight);
            // Rain only stops new ones; those already in the air stay until distance or the hour
            // removes them.
            if (!_isWet && !_homes.ContainsKey(air))
                Add(air, Country.InAir(prop, other, habitat, _isNight), reach, _isNight);
        }
    }

    /// <summary>
    /// Shares its luck with CatAt and CountryLife. A lamp below 0.16 has pigeons by day, one above
    /// 0.88 has a cat at all hours, and the rest are left to OnGround.
    /// </summary>
    private Flock? BirdsAt(in Prop prop, float luck) => prop.Kind switch
    {
        PropKind.Fountain => Birds(shapes.Pigeon, 9, Yard.Before(prop, 7.4f, 2.2f, 1.3f)),
        PropKind.Bench when luck < 0.14f => Birds(shapes.Pigeon, 4, Yard.Before(prop, 1.9f, 1.2f, 0.6f)),
        PropKind.Stall when luck < 0.2f => Birds(shapes.Gull, 2, Yard.Before(prop, 2.8f, 1.2f, 0.6f)),
        PropKind.Parasol or PropKind.Telescope when luck < 0.3f => Birds(shapes.Gull, 3, Yard.Before(prop, -3, 1.6f, 0.8f)),
        PropKind.Lamp or PropKind.Lantern when luck < 0.16f => Birds(shapes.Pigeon, 4, Yard.Before(prop, -0.6f, 1.8f, 0.35f)),
        _ => null,
    };

    private Cat? CatAt(in Prop prop, float luck, CatShapes cat) => prop.Kind switch
    {
        PropKind.Lamp or PropKind.Lantern when luck > 0.88f => new(cat, Yard.Before(prop, -0.5f, 2.2f, 0.2f), around, _random),
        PropKind.MenuBoard or PropKind.Kiosk or PropKind.GardenTable when luck < 0.7f =>
            new(cat, Yard.Before(prop, prop.Kind == PropKind.MenuBoard ? 1.2f : 3, 1.3f, 0.4f), around, _random),
        _ => null,
    };

    private Flock Birds(BirdShapes birds, int count, Yard yard) => new(birds, count, yard, around, _random);

    private bool Add((Vector2, bool) key, Component? life, float reach, bool? isOfNight)
    {
        // Nothing is remembered for an empty home, so it is asked about again at the next look,
        // when night may have changed the answer.
        if (life is null)
            return false;

        var animals = new GameObject(life.GetType().Name);
        animals.Add(life);
        Object.Add(animals);
        _homes.Add(key, new(animals, reach, isOfNight));
        return true;
    }
}

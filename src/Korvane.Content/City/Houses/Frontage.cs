using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Window bays of a ground floor that belong together: a shop, a way in, a gate.</summary>
/// <param name="First">Bays count from the left of whoever looks at the wall.</param>
/// <param name="Door">The bay that wears <paramref name="DoorSkin"/>, or -1.</param>
/// <param name="Room">What is seen behind shop windows, see <see cref="Trades.RowOf"/>.</param>
internal readonly record struct Front(int First, int Bays, Skin Skin, Color Tint, int Door = -1, Skin DoorSkin = Skin.Entrance, Shop? Shop = null, int Room = 0)
{
    public int End => First + Bays;

    public Skin SkinOf(int bay) => bay == Door ? DoorSkin : Skin;
}

/// <summary>Divides the ground floor of a house among those who use it. Walls, signs, wares and lights all follow from it.</summary>
internal sealed class Frontage
{
    private static readonly Color[] Gates = Hues.List("4F9498 C8604A E0B050 7A8A98 5E8A68 5878A8 C8C4BC");

    private readonly Building _house;
    private readonly BuildingLook _look;
    private Chance _chance;

    /// <param name="wall">Of the house's outline.</param>
    /// <param name="land">Null for one who asks only about the street side.</param>
    public Frontage(Building house, int wall, Terrain? land = null)
    {
        (_house, _look, _chance) = (house, house.Look.OfWall(wall), new(house.Seed, 60 + wall));
        (From, To) = (house.Outline[wall], house.Outline[(wall + 1) % house.Outline.Length]);
        Bays = Math.Max((int)MathF.Round(Length / _look.BayWidth), 1);
        if (wall >= house.FrontCount - 1)
            AddBack(wall, land);
        else if (house.Place is { } place)
            AddPlace(place);
        else
            AddStreetSide();
    }

    public Vector2 From { get; }
    public Vector2 To { get; }
    public float Length => Vector2.Distance(From, To);
    public int Bays { get; }
    public float BayWidth => Length / Bays;
    public List<Front> Fronts { get; } = [];

    /// <summary>The sides of a house that are long enough to have something on them.</summary>
    public static IEnumerable<Frontage> OnStreets(Building house) =>
        Enumerable.Range(0, house.FrontCount - 1).Select(wall => new Frontage(house, wall)).Where(side => side.Length >= 3);

    /// <summary>The bays of a slab's stairs.</summary>
    public static IEnumerable<int> StairsOf(int bays) => Enumerable.Range(0, Math.Max(bays / 6, 1)).Select(stair => (int)((stair + 0.5f) * bays / Math.Max(bays / 6, 1)));

    public Skin SkinOf(int bay) => Fronts.Find(front => bay < front.End).SkinOf(bay);

    public Vector2 At(float bay) => Vector2.Lerp(From, To, bay / Bays);

    /// <summary>Puts the sketch's foot on the wall at the level of the doors, with the street ahead.</summary>
    public Sketch Stand(Sketch s, float bay) => s.Stand(Pen.At(At(bay), _house.Ground), -Polygon.LeftOf(Vector2.Normalize(To - From)));

    /// <summary>The walls of the ground floor, open to the sky by so much at their foot and their top.</summary>
    public void Draw(Pen pen, float below, float above)
    {
        var shift = _house.Seed % 211 + (int)Length * 17;
        foreach (var front in Fronts)
        {
            var door = front.Door < 0 ? front.End : front.Door;
            foreach (var (first, end) in (ReadOnlySpan<(int, int)>)[(front.First, door), (door, Math.Min(door + 1, front.End)), (door + 1, front.End)])
            {
                // The row of the picture tells the renderer which shop lies behind the glass.
                if (end > first)
                    pen.With(front.SkinOf(first), front.Tint).Wall(At(first), At(end), _house.Ground, _house.Ground + _look.GroundFloorHeight, new(shift + first, front.Room), new(shift + end, front.Room + 1), below, above);
            }
        }
    }

    /// <summary>Where a slope would reach up to the sills, there is stone instead of windows.</summary>
    private void AddBack(int wall, Terrain? land)
    {
        const float LowestSill = 0.35f;
        var door = wall == _house.FrontCount && HasCourtDoor(land) ? _house.DoorBay(Bays) : -1;
        bool IsBuried(int bay) => land?.LandAt(At(bay + 0.5f)) + Terrain.KerbHeight > _house.Ground + LowestSill;
        for (var (first, end) = (0, 1); end <= Bays; end++)
        {
            if (end < Bays && IsBuried(end) == IsBuried(first))
                continue;

            Fronts.Add(new(first, end - first, IsBuried(first) ? Skin.Stone : _look.GroundSkin(isStreet: false), _look.Tint, door >= first && door < end ? door : -1));
            first = end;
        }
    }

    /// <summary>Whoever lives in a terrace gets to the courtyard behind it, where that lies as high as the house.</summary>
    private bool HasCourtDoor(Terrain? land)
    {
        const float Step = 0.3f;
        return land is not null && Bays > 1 && _house.Place is null && _look is { IsAttached: true, Wall: not (Skin.Glass or Skin.GlassFins), GroundFloor: not (Skin.Glass or Skin.Timber) }
            && MathF.Abs(land.LandAt(At(_house.DoorBay(Bays) + 0.5f)) + Terrain.KerbHeight - _house.Ground) < Step;
    }

    private void AddPlace(Place place)
    {
        if (_look.GroundFloor == Skin.Entrance)
            AddHome(0, Bays);
        else if (_look.GroundFloor == Skin.Roller)
            AddHall();
        else
            Fronts.Add(new(0, Bays, WithoutDoor(_look.GroundFloor), _look.GroundFloor == Skin.Shop ? Color.Lerp(_look.Accent, Color.White, 0.15f) : _look.Tint, Room: Trades.RowOf(Trades.RoomOf(place), neverCloses: true)));
    }

    private void AddStreetSide()
    {
        switch (_look.GroundFloor)
        {
            case Skin.Entrance when _look.Feature == Feature.Mural: AddSlab(); break;
            case Skin.Entrance when !_look.HasShops: AddHome(0, Bays); break;
            case Skin.Roller when _look.Feature == Feature.Warehouse: AddGates(_look.Wall, every: 2 + _house.Seed % 3); break;
            case Skin.Roller or Skin.Loft when !_look.HasShops: AddGates(Skin.Loft, every: _look.GroundFloor == Skin.Loft ? 5 : 2); break;
            case Skin.Arcade when !_look.HasShops && _look.Feature is Feature.Offices or Feature.Campus && _chance.Is(0.5f):
                AddShop(0, Bays, Skin.Arcade, Trades.Pick(_look.Feature == Feature.Offices ? "office" : "college", ref _chance));
                break;
            case Skin.Portico: AddOffice(); break;
            case Skin.Arcade when _look.Feature == Feature.RoofGarden: AddShop(0, Bays, Skin.Arcade, Trades.Pick("bank", ref _chance)); break;
            case Skin.Arcade or Skin.Showcase: AddShops(_look.GroundFloor); break;
            case Skin.Shop or Skin.Entrance or Skin.Roller or Skin.Loft: AddShops(Skin.Shop); break;
            default: Fronts.Add(new(0, Bays, _look.GroundFloor, _look.Tint)); break;
        }
    }

    /// <summary>Gates to both sides of a plain wall for the door and the name.</summary>
    private void AddHall()
    {
        var between = _look.Wall == Skin.Loft ? Skin.Loft : Skin.Shed;
        for (var bay = 0; bay < Bays; bay++)
        {
            var fromDoor = (int)MathF.Abs(bay + 0.5f - Bays / 2f);
            Fronts.Add(fromDoor % 3 == 2 || (fromDoor == 1 && Bays < 5) ? new(bay, 1, Skin.Roller, Color.Lerp(_look.Accent, Color.White, 0.3f)) : new(bay, 1, fromDoor == 0 ? _look.Blank : between, _look.Tint));
        }
    }

    private void AddOffice() => Fronts.Add(new(0, Bays, Skin.Portico, _look.Tint, Bays / 2, Skin.Entrance, Trades.Pick("office", ref _chance)));

    private void AddHome(int first, int bays) =>
        Fronts.Add(new(first, bays, _look.BesideDoor, _look.Tint, first + _house.DoorBay(bays), Skin.Entrance));

    /// <summary>Shops of two or three bays, and somewhere between them the door of those who live above.</summary>
    private void AddShops(Skin skin)
    {
        var (district, isOnTheSquare) = (Districts.At(_house.Centre), FerrySquare.Covers(_house.Centre));
        var needsDoor = Bays > 3 && skin != Skin.Showcase && _look.Feature != Feature.Factory;
        for (var bay = 0; bay < Bays; bay = Fronts[^1].End)
        {
            var left = Bays - bay;
            if (left == 1 && Bays > 1 || needsDoor && left != 2 && _chance.Is(0.4f))
            {
                needsDoor = false;
                AddHome(bay, 1);
                continue;
            }

            var shop = isOnTheSquare && _chance.Is(0.6f) ? Trades.Pick("cafe soup gelato bakery", ref _chance) : Trades.Pick(district, ref _chance);
            while (Fronts.Exists(other => other.Shop?.Trade == shop.Trade) && Fronts.Count < 5)
                shop = Trades.Pick(district, ref _chance);
            AddShop(bay, left <= 3 ? left : left == 4 ? 2 : 2 + _chance.Below(2), skin, shop);
        }
    }

    private void AddShop(int first, int bays, Skin skin, Shop shop) => Fronts.Add(new(
        first, bays, WithoutDoor(skin), skin == Skin.Arcade ? _look.Tint : Color.Lerp(shop.Paint, Color.White, 0.14f),
        first + (bays > 3 ? bays / 2 : _chance.Below(bays)), skin, shop, Trades.RowOf(shop.Room)));

    private void AddGates(Skin between, int every)
    {
        var paint = _chance.Pick(Gates);
        for (var bay = 0; bay < Bays; bay += every)
        {
            var before = Math.Min(every / 2, Bays - bay);
            var after = Math.Min(every, Bays - bay) - before - 1;
            Fronts.Add(new(bay, before, between, _look.Tint));
            if (after >= 0)
                Fronts.AddRange(new Front(bay + before, 1, Skin.Roller, between == Skin.Loft ? _chance.Pick(Gates) : paint), new Front(bay + before + 1, after, between, _look.Tint));
        }

        Fronts.RemoveAll(front => front.Bays == 0);
    }

    /// <summary>A door below each flight of stairs, and in many a shop at the end.</summary>
    private void AddSlab()
    {
        var first = 0;
        if (Bays > 11 && _chance.Is(0.55f))
            AddShop(0, first = 2, Skin.Showcase, Trades.Pick(Districts.At(_house.Centre), ref _chance));
        var stairs = StairsOf(Bays).ToArray();
        foreach (var stair in stairs)
        {
            var end = stair == stairs[^1] ? Bays : stair + 1;
            Fronts.Add(new(first, end - first, Skin.Panel, _look.Tint * 0.85f, stair));
            first = end;
        }
    }

    private static Skin WithoutDoor(Skin skin) => skin switch
    {
        Skin.Shop => Skin.ShopWindow,
        Skin.Arcade => Skin.ArcadeWindow,
        Skin.Showcase => Skin.ShowcaseWindow,
        _ => skin,
    };
}

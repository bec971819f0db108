using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Everything that is known about the city before anything of it is drawn. The same on every machine.</summary>
public sealed class CityPlan
{
    public const float CellSize = 250;
    public const int CellsAcross = 40;

    private BlockShape?[] _shapes; // out of a stock only of the blocks that somebody asked for
    private readonly List<int>[] _cells = CreateCells(), _near = CreateCells(); // blocks with their centre there, and with any part
    private BlockContents? _contents; // null while it is drawn, and in a stock

    private CityPlan()
    {
        var streets = Task.Run(() => new StreetMap());
        Terrain = new(() => streets.Result);
        Streets = streets.Result;
        _shapes = new BlockShape?[Streets.Blocks.Count];
        (Houses, Props) = ([], []);
        foreach (var block in Streets.Blocks)
            _cells[CellAt(block.Centre)].Add(block.Number);
        foreach (var block in _cells.SelectMany(static cell => cell).Select(number => Streets.Blocks[number]))
        {
            var (first, last) = (CellAt(block.Min), CellAt(block.Max));
            for (var row = first / CellsAcross; row <= last / CellsAcross; row++)
            {
                for (var column = first % CellsAcross; column <= last % CellsAcross; column++)
                    _near[column + row * CellsAcross].Add(block.Number);
            }
        }
    }

    public Terrain Terrain { get; }
    public StreetMap Streets { get; }

    /// <summary>By number of the block.</summary>
    public IReadOnlyList<IReadOnlyList<Building>> Houses { get; internal set; }

    /// <summary>By number of the block.</summary>
    public IReadOnlyList<IReadOnlyList<Prop>> Props { get; internal set; }

    /// <summary>Free places beside the kerb for cars of the game. Some are taken by cars that belong to the scenery.</summary>
    public IReadOnlyList<Prop> ParkingPlaces => _contents!.ParkingPlaces;

    /// <summary>Before the house of a place, where its own vehicles stand: every second bay first, since doors open there.</summary>
    public IEnumerable<(Vector2 Place, Vector2 Facing)> BaysOf(Place place) => BlockAt(place.Position) is { } block
        ? Props[block.Number].Where(prop => prop.Kind == PropKind.CarPark && prop.Seed == Places.IndexOf(place)).SelectMany(static park => CarParks.BaysIn(park))
            .OrderBy(static bay => bay.Number % 2).Select(static bay => (bay.Place, bay.Facing))
        : [];

    /// <summary>Where somebody stands who uses one.</summary>
    public IReadOnlyList<Vector3> CashMachines { get; private set; } = [];

    /// <summary>Nobody has left its houses and small things on the disk yet.</summary>
    internal bool IsInMemory => _contents!.IsInMemory;

    /// <summary>Land and streets. Whoever builds there sets <see cref="Houses"/> and <see cref="Props"/>, and then calls <see cref="Pack"/>.</summary>
    internal static CityPlan WithoutHouses() => new();

    internal void Pack()
    {
        CashMachines = [.. Props.SelectMany(static block => block).Where(static prop => prop.Kind == PropKind.CashMachine)
            .Select(prop => FootOf(prop) + new Vector3(prop.Facing.X, 0, prop.Facing.Y) * 0.9f)];
        Fill(new MemoryStream(BlockContents.Pack(Houses, Props)));
    }

    /// <summary>Unpacks its houses and small things from there.</summary>
    [MemberNotNull(nameof(Houses), nameof(Props))]
    internal void Fill(Stream packed)
    {
        _contents = new(packed, _shapes.Length);
        (Houses, Props) = (_contents.Houses, _contents.Props);
    }

    /// <summary>What <see cref="Fill"/> wants.</summary>
    internal byte[] ReadContents() => _contents!.ReadAll();

    internal CityPlan WithoutContents()
    {
        var bare = (CityPlan)MemberwiseClone();
        (bare._shapes, bare._contents, bare.Houses, bare.Props) = (new BlockShape?[_shapes.Length], null, [], []);
        return bare;
    }

    /// <summary>Where somebody appears who comes to a place.</summary>
    public Vector3 ArrivalAt(Vector2 place) => new(place.X, Terrain.LandAt(place) + Terrain.KerbHeight, place.Y);

    /// <summary>Null where nothing was built.</summary>
    public Door? FindDoor(Place place)
    {
        const float StepWidth = 1.1f;
        if (BlockAt(place.Position) is not { } block || Houses[block.Number].FirstOrDefault(house => house.Place == place) is not { } house)
            return null;

        var (middle, facing) = house.Doorway;
        var step = middle + facing * StepWidth;
        return new(place.Kind == "townhall" ? new(step.X, house.Ground, step.Y) : ArrivalAt(step), facing, house.Look.Door);
    }

    /// <summary>Where one stands before its door, of a place that has one.</summary>
    public Vector3 StepOf(Place place) => FindDoor(place)?.Step ?? throw new ArgumentException($"{place.Id} has no house, and so no door: see ArrivalAt");

    /// <summary>Where a small thing touches the ground.</summary>
    internal Vector3 FootOf(in Prop prop) => new(prop.Place.X, prop.Kind switch
    {
        PropKind.Boat or PropKind.Surf => Waters.LevelAt(prop.Place),
        PropKind.FishingBoat => 0,
        PropKind.PlaceFront when Places.All[prop.Seed] is { Kind: "townhall" } hall => FindDoor(hall)!.Value.Step.Y,
        PropKind.Car => Terrain.LandAt(prop.Place),
        _ => Terrain.LandAt(prop.Place) + Terrain.KerbHeight,
    }, prop.Place.Y);

    internal BlockShape ShapeOf(int block) => _shapes[block] ??= new(Streets.Blocks[block]);

    /// <summary>Blocks that touch a cell. Some are longer than two cells.</summary>
    internal IReadOnlyList<int> BlocksNear(int cell) => _near[cell];

    /// <summary>Null at sea and outside the city.</summary>
    public Block? BlockAt(Vector2 position)
    {
        foreach (var number in _near[CellAt(position)])
        {
            var block = Streets.Blocks[number];
            if (Vector2.Clamp(position, block.Min, block.Max) == position && Polygon.Contains(block.Outline, position))
                return block;
        }

        return null;
    }

    /// <summary>Blocks whose centre lies in a cell.</summary>
    public IReadOnlyList<int> BlocksIn(int cell) => _cells[cell];

    /// <summary>Metres that its blocks reach out of a cell.</summary>
    public float OverhangOf(int cell)
    {
        var (middle, half, far) = (CentreOf(cell), new Vector2(CellSize / 2), Vector2.Zero);
        foreach (var number in _cells[cell])
            far = Vector2.Max(far, Vector2.Max(middle - half - Streets.Blocks[number].Min, Streets.Blocks[number].Max - middle - half));
        return MathF.Max(far.X, far.Y);
    }

    public static int CellAt(Vector2 position)
    {
        var at = (position - Terrain.Origin) / CellSize;
        return Math.Clamp((int)at.X, 0, CellsAcross - 1) + Math.Clamp((int)at.Y, 0, CellsAcross - 1) * CellsAcross;
    }

    public static Vector2 CentreOf(int cell) =>
        Terrain.Origin + new Vector2(cell % CellsAcross + 0.5f, cell / CellsAcross + 0.5f) * CellSize;

    private static List<int>[] CreateCells() => [.. Enumerable.Range(0, CellsAcross * CellsAcross).Select(static _ => new List<int>())];
}

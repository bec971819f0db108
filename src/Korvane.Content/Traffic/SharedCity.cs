using Korvane.Content.City;
using Korvane.Content.Delivery;
using Korvane.Content.Fraction;
using Korvane.Content.Storage;
using Korvane.Plan;
using Quillon.Physics.Navigation;
using Quillon.Storage;

namespace Korvane.Content.Traffic;

/// <summary>
/// The plan of the city and its ways: constants that take seconds to work out, so each process does it once. The game and
/// its local world share them.
/// </summary>
public static class SharedCity
{
    private const string WaysAddress = "routes/routes", FootwaysAddress = "footways/footways", LanesAddress = "lanes/lanes",
        WallsAddress = "walls/walls";

    private static volatile Stock _stock = ShippedStock.OfProgram;

    private static readonly Lazy<Task<CityPlan>> Plan = new(static () => Task.Run(static () => CityPlanner.From(_stock, CityPlanner.Draw)));

    private static readonly Lazy<Task<NavigationMesh>> Ways = Along(WaysAddress, CityWays.Build);
    private static readonly Lazy<Task<Footways>> Pavements = Along(FootwaysAddress, static plan => new Footways(plan));
    private static readonly Lazy<Task<Lanes>> Roads = Along(LanesAddress, static plan => new Lanes(plan));

    private static readonly Lazy<Task<IReadOnlyList<BareWall>>> Walls = Along(WallsAddress, static plan => GraffitiWalls.Find(plan, GetWaysAsync().Result));

    /// <summary>For what nobody has asked for yet. It is the same city from wherever it comes.</summary>
    public static void DrawFrom(Stock stock) => _stock = stock;

    public static Task<CityPlan> GetPlanAsync() => Plan.Value;

    public static Task<NavigationMesh> GetWaysAsync() => Ways.Value;

    public static Task<Footways> GetFootwaysAsync() => Pavements.Value;

    public static Task<Lanes> GetLanesAsync() => Roads.Value;

    /// <summary>Those that gangs draw on.</summary>
    public static Task<IReadOnlyList<BareWall>> GetWallsAsync() => Walls.Value;

    /// <summary>Its ways are needed here and there, and later than the streets.</summary>
    public static async Task LeaveWaysInAsync(DiskRoom room)
    {
        (await GetWaysAsync().ConfigureAwait(false)).LeaveIn(room);
        (await GetFootwaysAsync().ConfigureAwait(false)).LeaveIn(room);
    }

    /// <summary>Ends when all of it is there.</summary>
    public static Task PrepareAsync() => Task.WhenAll(Ways.Value, Pavements.Value, Roads.Value);

    internal static void Pack(Stock stock)
    {
        PrepareAsync().Wait(); // side by side
        var plan = GetPlanAsync().Result;
        CityPlanner.From(stock, () => plan);
        stock.Get(WaysAddress, static () => GetWaysAsync().Result, PartsOf(plan));
        stock.Get(LanesAddress, static () => GetLanesAsync().Result, PartsOf(plan));
        stock.Get(FootwaysAddress, static () => GetFootwaysAsync().Result, PartsOf(plan));
        stock.Get(WallsAddress, static () => GetWallsAsync().Result, PartsOf(plan));
    }

    /// <summary>What the ways refer to.</summary>
    internal static IEnumerable<object> PartsOf(CityPlan plan) =>
        [plan, plan.Terrain, plan.Streets, .. plan.Streets.Blocks, .. plan.Streets.Bridges];

    private static Lazy<Task<T>> Along<T>(string address, Func<CityPlan, T> make) where T : class => new(() => Task.Run(async () =>
    {
        var plan = await GetPlanAsync();
        return _stock.Get(address, () => make(plan), PartsOf(plan));
    }));
}

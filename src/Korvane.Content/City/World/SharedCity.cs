using Korvane.Content.Delivery;
using Quillon.Physics.Navigation;

namespace Korvane.Content.City;

/// <summary>
/// The plan of the city and its ways: constants that take seconds to work out, so each process does it once. The game and
/// its local world share them.
/// </summary>
public static class SharedCity
{
    private const string PlanAddress = "plan/plan", WaysAddress = "ways/ways";

    private static volatile Stock _stock = Stock.None;

    private static readonly Lazy<Task<CityPlan>> Plan = new(static () => Task.Run(static () => _stock.Get(PlanAddress, static () => new CityPlan())));

    private static readonly Lazy<Task<NavigationMesh>> Ways = new(static () => Task.Run(static async () =>
    {
        var plan = await GetPlanAsync();
        return _stock.Get(WaysAddress, () => CityWays.Build(plan));
    }));

    private static readonly Lazy<Task<Footways>> Pavements = new(static () => Task.Run(static async () => new Footways(await GetPlanAsync())));
    private static readonly Lazy<Task<Lanes>> Roads = new(static () => Task.Run(static async () => new Lanes(await GetPlanAsync())));

    /// <summary>For what nobody has asked for yet. It is the same city from wherever it comes.</summary>
    public static void DrawFrom(Stock stock) => _stock = stock;

    public static Task<CityPlan> GetPlanAsync() => Plan.Value;

    public static Task<NavigationMesh> GetWaysAsync() => Ways.Value;

    public static Task<Footways> GetFootwaysAsync() => Pavements.Value;

    public static Task<Lanes> GetLanesAsync() => Roads.Value;

    /// <summary>Ends when all of it is there.</summary>
    public static Task PrepareAsync() => Task.WhenAll(Ways.Value, Pavements.Value, Roads.Value);

    internal static void Pack(Stock stock)
    {
        var ways = GetWaysAsync();
        stock.Get(PlanAddress, static () => GetPlanAsync().Result);
        stock.Get(WaysAddress, () => ways.Result);
    }
}

using Korvane.Content.Storage;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Puts up the houses of the <see cref="CityPlan"/> and furnishes its streets.</summary>
internal static class CityPlanner
{
    private const string Address = "plan/plan", ContentsAddress = "plan/contents";

    /// <summary>Takes seconds.</summary>
    public static CityPlan Draw()
    {
        var plan = CityPlan.WithoutHouses();
        var (terrain, blocks, bridges) = (plan.Terrain, plan.Streets.Blocks, plan.Streets.Bridges);
        var layouts = new Layouts(terrain);
        var houses = new List<Building>[blocks.Count];
        var props = new List<Prop>[blocks.Count];
        Parallel.For(0, blocks.Count, i =>
        {
            var shape = plan.ShapeOf(i);
            houses[i] = layouts.Build(shape);
            props[i] = [];
            StreetProps.Add(props[i], shape);
            QuayProps.Add(props[i], shape);
            PlaceProps.Clear(props[i], houses[i]);
            Passages.Clear(props[i], houses[i]);
            LandProps.Add(props[i], shape, houses[i]);
            PlaceProps.AddFair(props[i], blocks[i]);
            FerryLayout.Furnish(props[i], shape);
            StreetProps.ClearRoads(props[i], houses[i], blocks[i], bridges);
            Banks.Add(props[i], shape, terrain, bridges);
            Slopes.AddStairs(props[i], blocks[i], terrain);
        });
        StreetProps.SpreadLanterns(props, blocks);
        (plan.Houses, plan.Props) = (houses, props);
        Parallel.For(0, blocks.Count, i => StreetProps.AddWashing(props[i], plan, i));
        plan.Pack();
        return plan;
    }

    /// <summary>Out of a stock, where the contents of its blocks stay.</summary>
    /// <param name="draw">For what isn't there.</param>
    public static CityPlan From(Stock stock, Func<CityPlan> draw)
    {
        var drawn = new Lazy<CityPlan>(draw);
        var plan = stock.Get(Address, () => drawn.Value.WithoutContents());
        plan.Fill(stock.Read(ContentsAddress, () => drawn.Value.ReadContents()));
        return plan;
    }

    /// <summary>For a plan that was drawn here before the stock had it: the contents of its blocks leave memory.</summary>
    public static void LeaveContentsIn(this CityPlan plan, Stock stock)
    {
        if (plan.IsInMemory)
            plan.Fill(stock.Read(ContentsAddress, plan.ReadContents));
    }

    /// <summary>What is solid of the small things in a block, without those that can be run over.</summary>
    public static List<Obstacle> ObstaclesOf(this CityPlan plan, int block)
    {
        var sketch = Sketch.Blind(plan.Terrain);
        foreach (var prop in plan.Props[block].Where(static prop => !LooseProps.Has(prop.Kind)))
            PropShapes.Draw(sketch, prop, plan.FootOf(prop));
        return sketch.Obstacles;
    }
}

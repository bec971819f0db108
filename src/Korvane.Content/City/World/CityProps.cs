using Korvane.Game.Core.Props.Destructible;
using Quillon;

namespace Korvane.Content.City;

/// <summary>
/// Things around the target that move when somebody comes: benches, bins and fences can be run over, balls roll, glass
/// doors slide, and garden gates swing.
/// </summary>
public sealed class CityProps(CityArt art) : CityLayer(reach: 170)
{
    private readonly PropActivationService _knocked = new();
    private LooseProps _loose = null!; // set before the first cell

    protected override void OnCreated()
    {
        _loose = new(art.Materials, _knocked);
        base.OnCreated();
        Object.Add(_knocked);
    }

    protected override GameObject Build(int cell)
    {
        var things = new GameObject($"Loose things {cell}");
        foreach (var prop in art.Plan.BlocksIn(cell).SelectMany(block => art.Plan.Props[block])
            .Where(static prop => prop.Kind is PropKind.Goal or PropKind.GardenGate || LooseProps.Has(prop.Kind)))
        {
            var foot = art.Plan.FootOf(prop);
            things.Add(prop.Kind switch
            {
                PropKind.Goal => Balls.Build(foot, art.Materials),
                PropKind.GardenGate => SwingDoors.BuildGardenGate(foot, prop.Facing, art.Materials, _knocked),
                _ => _loose.Build(prop, foot, LooseProps.RiseOf(prop, art.Plan.Terrain)),
            });
        }

        foreach (var house in art.Plan.BlocksIn(cell).SelectMany(block => art.Plan.Houses[block]))
        {
            if (house.Place is not null && DoorShapes.Slides(house))
                things.Add(SlidingDoors.Build(house, art.Materials));
        }

        if (cell == CityPlan.CellAt(TinCanRange.Stand.Place))
        {
            foreach (var thing in TinCanRange.BuildLoose(art.Plan.Terrain, art.Materials, _knocked))
                things.Add(thing);
        }

        if (cell == CityPlan.CellAt(PlateWall.Booth.Position))
            things.Add(PlateWall.Build(art.Plan.Terrain, art.Materials, _knocked));

        return things;
    }
}

using System.Numerics;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Things around the target that move when somebody comes: benches, bins and fences can be run over, balls roll, glass
/// doors slide, and garden gates swing. A square in town has hundreds, so its cells are small.
/// </summary>
public sealed class CityProps(CityArt art) : CityLayer(reach: Sight + Headway, Parts), IUpdate
{
    private const int Parts = 5;

    /// <summary>Metres, with all details: as far as a fence is seen.</summary>
    private const float Sight = 165;

    /// <summary>Metres that somebody in a hurry covers until the next cells are there, and that who takes aim sees farther.</summary>
    private const float Headway = 30;

    private readonly PropActivationService _knocked = new();
    private LooseProps _loose = null!; // set before the first cell

    public void Update(float delta) => Reach = Sight * Math.Min(Host.Get<RenderWorld>().Quality.DetailBias, 1) + Headway;

    protected override void OnCreated()
    {
        _loose = new(art.Materials, _knocked);
        base.OnCreated();
        Object.Add(_knocked);
    }

    protected override GameObject Build(int cell)
    {
        var (things, corner) = (new GameObject($"Loose things {cell}"), CornerOf(cell));
        var blocks = art.Plan.BlocksNear(CityPlan.CellAt(corner + new Vector2(CellSize / 2)));
        foreach (var prop in blocks.SelectMany(block => art.Plan.Props[block])
            .Where(prop => (prop.Kind is PropKind.Goal or PropKind.GardenGate || LooseProps.Has(prop.Kind)) && IsInside(prop.Place)))
        {
            var foot = art.Plan.FootOf(prop);
            things.Add(prop.Kind switch
            {
                PropKind.Goal => Balls.Build(foot, art.Materials),
                PropKind.GardenGate => SwingDoors.BuildGardenGate(foot, prop.Facing, art.Materials, _knocked),
                _ => _loose.Build(prop, foot, LooseProps.RiseOf(prop, art.Plan.Terrain)),
            });
        }

        foreach (var house in blocks.SelectMany(block => art.Plan.Houses[block]))
        {
            if (house.Place is not null && DoorShapes.Slides(house) && IsInside(house.Doorway.Middle))
                things.Add(SlidingDoors.Build(house, art.Materials));
        }

        if (IsInside(TinCanRange.Stand.Place))
        {
            foreach (var thing in TinCanRange.BuildLoose(art.Plan.Terrain, art.Materials, _knocked))
                things.Add(thing);
        }

        if (IsInside(PlateWall.Booth.Position))
            things.Add(PlateWall.Build(art.Plan.Terrain, art.Materials, _knocked));

        return things;

        bool IsInside(Vector2 place) => place - corner is { X: >= 0, Y: >= 0 } at && at.X < CellSize && at.Y < CellSize;
    }
}

using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows sills, shutters and flowers on the walls around the target. They are many, so its cells are small.</summary>
public sealed class CityTrim(CityArt art) : CityLayer(reach: Sight + Headway, Parts), IUpdate
{
    private const int Parts = 5;
    private const float Size = CityPlan.CellSize / Parts;

    /// <summary>Metres. Small patches come into sight one by one, and not a whole street at once.</summary>
    private const float Sight = 80, PatchMetres = 16;

    /// <summary>Metres that somebody in a hurry covers until the next cells are there.</summary>
    private const float Headway = 15;

    public void Update(float delta) => Reach = Sight * Math.Min(Host.Get<RenderWorld>().Quality.DetailBias, 1) + Headway;

    internal static CellShapes Draw(CityPlan plan, int part)
    {
        var min = Terrain.Origin + new Vector2(part % (CityPlan.CellsAcross * Parts), part / (CityPlan.CellsAcross * Parts)) * Size;
        var (walls, ground) = (new Pen(), new Pen());
        var trim = new HouseTrim(new(walls, walls) { Land = plan.Terrain }, new(ground, ground) { Land = plan.Terrain });
        foreach (var (before, house) in plan.BlocksNear(CityPlan.CellAt(min + new Vector2(Size / 2))).SelectMany(block => plan.Houses[block].Index()))
        {
            for (var wall = 0; wall < house.Outline.Length; wall++)
            {
                if ((house.Outline[wall] + house.Outline[(wall + 1) % house.Outline.Length]) / 2 - min is { X: >= 0 and < Size, Y: >= 0 and < Size })
                    trim.Draw(house, wall, before + 1);
            }
        }

        var shapes = new CellShapes($"Trim {part}");
        shapes.Add(walls, "Walls", Sight, castsShadow: false, PatchMetres, CellShapes.Overhang);
        Undergrowth.Draw(ground, plan, min, Size);
        shapes.Add(ground, "Undergrowth", Sight, castsShadow: false, PatchMetres);
        return shapes;
    }

    protected override GameObject Build(int cell) => CellShapes.Repeatable(() => Draw(art.Plan, cell)).Show(art.Materials);
}

using System.Numerics;
using Korvane.Content.Storage;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows the simple cells as far as the camera draws, except where <see cref="CityScenery"/> shows the real ones.</summary>
internal sealed class CityDistance(CityArt art) : CityLayer(reach: 1, parts: 1f / Side), IUpdate
{
    /// <summary>Along a side of the city.</summary>
    public const int Squares = CityPlan.CellsAcross / Side;

    /// <summary>They come and go in squares of so many.</summary>
    private const int Side = 2;

    private readonly MeshRenderer?[] _shown = new MeshRenderer?[CityPlan.CellsAcross * CityPlan.CellsAcross];
    private readonly int[] _covers = new int[CityPlan.CellsAcross * CityPlan.CellsAcross];
    private readonly GameObject?[] _squares = new GameObject?[CityPlan.CellsAcross * CityPlan.CellsAcross]; // by cell

    protected override bool CanBeShort => false;

    /// <summary>One for each cell of the square; null where nothing is.</summary>
    public static Mesh?[] Get(CityPlan plan, Stock stock, int square) =>
        stock.Get($"distance/{square}", () => CellsOf(square).Select(cell => new FarShapes(plan).Build(cell)).ToArray());

    public bool IsCovered(int cell) => _covers[cell] > 0;

    public bool HasHoleAround(Vector2 place)
    {
        const float BeforeHaze = 0.9f;
        for (var cell = 0; cell < _shown.Length; cell++)
        {
            var corner = Terrain.Origin + new Vector2(cell % CityPlan.CellsAcross, cell / CityPlan.CellsAcross) * CityPlan.CellSize;
            if (Vector2.Distance(Vector2.Clamp(place, corner, corner + new Vector2(CityPlan.CellSize)), place) < Reach * BeforeHaze
                && !IsCovered(cell) && (_squares[cell] is not { IsDestroyed: false, Scene: not null } || _shown[cell] is { IsWaiting: true }))
                return true;
        }

        return false;
    }

    /// <summary>Counts, since a cell may be back before its old self has gone.</summary>
    public void Cover(int cell, bool isCovered)
    {
        _covers[cell] += isCovered ? 1 : -1;
        _shown[cell]?.Visible = !IsCovered(cell);
    }

    public void Update(float delta) => Reach = Host.Get<RenderWorld>().Quality.DrawDistance;

    protected override void OnCreated()
    {
        Update(0);
        base.OnCreated();
    }

    protected override GameObject Build(int square)
    {
        var meshes = Get(art.Plan, art.Stock, square);
        for (var i = 0; i < meshes.Length; i++)
        {
            var part = i;
            meshes[i]?.Remake = () => Get(art.Plan, art.Stock, square)[part]!;
        }

        var shown = new GameObject($"Distance {square}");
        MeshRenderer?[] parts = [.. meshes.Select(mesh => mesh is null ? null : shown.Add(new MeshRenderer(mesh, art.Materials) { IsStatic = true }))];
        shown.Add(new Square(this, [.. CellsOf(square)], parts));
        return shown;
    }

    private static IEnumerable<int> CellsOf(int square)
    {
        var first = (square % Squares + square / Squares * CityPlan.CellsAcross) * Side;
        return Enumerable.Range(0, Side * Side).Select(i => first + i % Side + i / Side * CityPlan.CellsAcross);
    }

    /// <summary>Makes itself known as soon as it is in its place.</summary>
    private sealed class Square(CityDistance distance, int[] cells, MeshRenderer?[] parts) : Component
    {
        protected override void OnCreated()
        {
            for (var i = 0; i < cells.Length; i++)
            {
                (distance._squares[cells[i]], distance._shown[cells[i]]) = (Object, parts[i]);
                parts[i]?.Visible = !distance.IsCovered(cells[i]);
            }
        }
    }
}

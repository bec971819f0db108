using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows the simple cells as far as the camera draws, except where <see cref="CityScenery"/> shows the real ones.</summary>
internal sealed class CityDistance(CityArt art) : CityLayer(reach: 1, parts: 1f / Side), IUpdate
{
    /// <summary>They come and go in squares of so many.</summary>
    private const int Side = 4;

    private readonly MeshRenderer?[] _shown = new MeshRenderer?[CityPlan.CellsAcross * CityPlan.CellsAcross];
    private readonly int[] _covers = new int[CityPlan.CellsAcross * CityPlan.CellsAcross];
    private readonly GameObject?[] _squares = new GameObject?[CityPlan.CellsAcross * CityPlan.CellsAcross]; // by cell

    protected override bool CanBeShort => false;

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

    protected override async Task<GameObject?> Build(int square, CancellationToken token)
    {
        const int Squares = CityPlan.CellsAcross / Side;
        var first = (square % Squares + square / Squares * CityPlan.CellsAcross) * Side;
        var cells = Enumerable.Range(0, Side * Side).Select(i => first + i % Side + i / Side * CityPlan.CellsAcross).ToArray();
        var meshes = await Host.Tasks.Run(() => Array.ConvertAll(cells, Draw), token);
        var shown = new GameObject($"Distance {square}");
        foreach (var (cell, mesh) in cells.Zip(meshes))
        {
            _shown[cell] = mesh is null ? null : shown.Add(new MeshRenderer(mesh, art.Materials) { IsStatic = true, Visible = !IsCovered(cell) });
            _squares[cell] = shown;
        }

        return shown;
    }

    private Mesh? Draw(int cell)
    {
        var mesh = new FarShapes(art.Plan).Build(cell);
        mesh?.Remake = () => Draw(cell)!;
        return mesh;
    }
}

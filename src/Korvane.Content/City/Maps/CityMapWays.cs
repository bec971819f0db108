/*
 * Answers where to walk in the city, and can lay the navigation mesh over the streets to be looked
 * at. Ways are sought by YardWays on the flat plan, where a Vector2 holds world X and Z, and the
 * corners are then lifted onto the land. Both searches run through Host.Tasks; a whole walk first
 * awaits the shared mesh, against which its places are tested. ShowMeshAsync keeps its one overlay
 * in _overlay and replaces it at each call.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.UI.Map.PathService;
using Korvane.Plan;
using Quillon;
using Quillon.Physics.Navigation;
using Quillon.Rendering;

namespace Korvane.Content.City.Maps;

/// <summary>Stands in the city and knows its ways for whoever is led somewhere.</summary>
public sealed class CityMapWays(CityPlan plan) : Component, IMapWays
{
    private const float ShownMetres = 200, AboveStreet = 0.35f, OnMesh = 0.7f;

    /// <summary>Each polygon is drawn a little smaller, so that its neighbours can be told from it.</summary>
    private const float Shrink = 0.04f;

    private readonly YardWays _yards = new(plan);
    private GameObject? _overlay; // null while it is hidden

    public Task<NavigationMesh> GetMeshAsync() => SharedCity.GetWaysAsync();

    public float HeightAt(Vector2 place) => plan.Terrain.LandAt(place);

    public Task<Vector3> FindNextAsync(Vector3 from, Vector3 goal) => Host.Tasks.Run(() =>
    {
        var (next, last) = (_yards.FindNext(new(from.X, from.Z), new(goal.X, goal.Z)), new Vector2(goal.X, goal.Z));
        // The goal is handed back as it came, with its own height, which may differ from that of
        // the land. The comparison is exact, so any other place gets the land's height.
        return next == last ? goal : new Vector3(next.X, HeightAt(next), next.Y);
    });

    public async Task<Vector3[]> FindWalkAsync(Vector3 from, Vector3? goal)
    {
        var mesh = await GetMeshAsync();
        return await Host.Tasks.Run(() =>
        {
            var corners = Array.ConvertAll(_yards.FindCorners(Flat(from), goal is { } end ? Flat(end) : null, IsOnMesh), OnLand);
            // No way was found; the indexing below needs at least one corner.
            if (corners is [])
                return corners;

            corners[0] = from;
            // The ends take back their true heights, which flattening had dropped. Without a goal
            // the last corner stays the one that the search chose.
            corners[^1] = goal ?? corners[^1];
            return corners;
        });

        bool IsOnMesh(Vector2 place) => mesh.Sample(OnLand(place), OnMesh, out _);

        Vector3 OnLand(Vector2 place) => new(place.X, HeightAt(place), place.Y);

        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
    }

    public async Task ShowMeshAsync(Vector3? around)
    {
        var mesh = await GetMeshAsync();
        _overlay?.Destroy();
        _overlay = null;
        // Null only hides the overlay. The component may also have been destroyed during the
        // await, and then nothing must be added to its object.
        if (around is not { } middle || IsDestroyed)
            return;

        var blue = Palette.Info.WithAlpha(0.45f);
        _overlay = new GameObject("Ways");
        _overlay.Add(new MeshRenderer(Cut(mesh, middle), [new Material("Ways") { Kind = SurfaceKind.Transparent, BaseColor = blue }]) { CastsShadow = false });
        Object.Add(_overlay);
    }

    private static Mesh Cut(NavigationMesh mesh, Vector3 around)
    {
        var builder = new MeshBuilder();
        for (var polygon = 0; polygon < mesh.Count; polygon++)
        {
            // Only the first corner is measured, so a large polygon at the rim can be left out
            // though part of it is nearer.
            if (Vector3.Distance(mesh.CornersOf(polygon)[0], around) > ShownMetres)
                continue;

            var corners = mesh.CornersOf(polygon).ToArray();
            var middle = corners.Aggregate(Vector3.Add) / corners.Length;
            var drawn = Array.ConvertAll(corners, corner =>
                builder.Vertex(Vector3.Lerp(corner, middle, Shrink) + Vector3.UnitY * AboveStreet, Vector3.UnitY, default));
            // A fan from the first corner, which needs convex polygons: five corners give three
            // triangles, each added twice.
            for (var i = 2; i < drawn.Length; i++)
            {
                builder.Triangle(drawn[0], drawn[i - 1], drawn[i]);
                builder.Triangle(drawn[0], drawn[i], drawn[i - 1]); // whichever way round its corners go
            }
        }

        return builder.ToMesh("Ways");
    }
}

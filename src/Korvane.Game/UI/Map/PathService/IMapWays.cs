using Quillon.Physics.Navigation;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>Knows where one can go in the world that it stands in.</summary>
public interface IMapWays
{
    Task<NavigationMesh> GetMeshAsync();

    /// <summary>Of the land, for a goal whose height nobody has said.</summary>
    /// <param name="place">x and z in metres.</param>
    float HeightAt(Vector2 place);

    /// <summary>For somebody on foot, round all that stands in a yard.</summary>
    /// <returns>As far as one can go straight on; the goal itself when nothing stands between.</returns>
    Task<Vector3> FindNextAsync(Vector3 from, Vector3 goal);

    /// <summary>The same as a line, which without a goal ends where the mesh begins.</summary>
    /// <returns>Its corners, from the start on; none when no way leads there.</returns>
    Task<Vector3[]> FindWalkAsync(Vector3 from, Vector3? goal);

    /// <summary>Lays the mesh over the streets around a place, for developers; null takes it away.</summary>
    Task ShowMeshAsync(Vector3? around);
}

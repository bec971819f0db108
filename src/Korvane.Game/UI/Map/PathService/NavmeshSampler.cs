using Quillon.Physics.Navigation;
using Way = Quillon.Physics.Navigation.NavigationPath;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>The ways of the city, shared by all routes. Until they have been read it finds nothing.</summary>
internal sealed class NavmeshSampler(MapPathServiceConfig config, Func<Vector3, float> heightAt)
{
    private readonly Lock _search = new();
    private readonly Way _way = new();
    private Navigator? _navigator;

    public bool IsReady => _navigator is not null;

    public void Use(NavigationMesh mesh) => _navigator = new Navigator(mesh) { Reach = 1 };

    public float GetSearchHeight(Vector3 place) => heightAt(place);

    /// <summary>The nearest point of any way, heights included. Works on any thread.</summary>
    public bool TrySample(Vector3 place, float radius, out Vector3 hit)
    {
        hit = default;
        return _navigator?.Sample(place, radius, out hit) == true;
    }

    /// <summary>Looks close by first, since a wide search takes longer.</summary>
    public bool TryFindStepwise(Vector3 place, float from, float to, out Vector3 hit)
    {
        for (var radius = Math.Min(from, to);; radius = Math.Min(radius * config.NavmeshSearchGrowth, to))
        {
            if (TrySample(place, radius, out hit))
                return true;
            if (radius >= to)
                return false;
        }
    }

    /// <summary>
    /// Works on any thread. Where no way leads all along, the result ends as near to the goal as one gets; who stands in a
    /// yard without a gate gets the way that begins outside.
    /// </summary>
    public Vector3[] Calculate(Vector3 from, Vector3 to)
    {
        lock (_search)
        {
            if (_navigator is not { } navigator || !navigator.CalculatePath(from, to, _way))
                return [];

            var corners = Corners();
            var isStuck = PathMath.FlatDistance(corners[^1], to) > PathMath.FlatDistance(from, to) - config.MinPartialProgress;
            if (_way.Status == PathStatus.Complete || !isStuck)
                return corners;

            navigator.CalculatePath(to, from, _way);
            corners = Corners();
            Array.Reverse(corners);
            return corners;
        }
    }

    private Vector3[] Corners()
    {
        var corners = new Vector3[_way.CornerCount];
        _way.GetCorners(corners);
        return corners;
    }
}

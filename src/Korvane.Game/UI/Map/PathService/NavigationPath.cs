using Way = Quillon.Physics.Navigation.NavigationPath;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>The way that is left to a place.</summary>
public sealed class NavigationPath(Vector3 targetPosition)
{
    private readonly List<Vector3> _points = [];

    public Vector3 TargetPosition => targetPosition;

    /// <summary>From the player on; empty while no street is near, as in a room.</summary>
    public IReadOnlyList<Vector3> Points => _points;

    internal void Follow(Way way)
    {
        _points.Clear();
        for (var i = 0; i < way.CornerCount; i++)
            _points.Add(way[i]);
    }
}

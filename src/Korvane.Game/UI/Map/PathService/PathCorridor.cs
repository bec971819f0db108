namespace Korvane.Game.UI.Map.PathService;

/// <summary>The way that was chosen, and how far along it the player has come.</summary>
internal sealed class PathCorridor(MapPathServiceConfig config)
{
    private Vector3[] _corners = [];
    private float[] _suffixLengths = []; // from each corner to the end
    private int _index; // the player is between this corner and the next

    public bool HasRoute => _corners.Length > 1;

    public void Set(Vector3[] corners)
    {
        (_corners, _suffixLengths, _index) = (corners, new float[corners.Length], 0);
        for (var i = corners.Length - 2; i >= 0; i--)
            _suffixLengths[i] = _suffixLengths[i + 1] + Vector3.Distance(corners[i], corners[i + 1]);
    }

    public void Clear() => (_corners, _index) = ([], 0);

    /// <summary>Returns how far off the way a place is.</summary>
    public float Project(Vector3 place, out Vector3 projection)
    {
        var (first, last) = (Math.Max(0, _index - config.CorridorBackScanSegments),
            Math.Min(_corners.Length - 2, _index + config.CorridorForwardScanSegments));
        var nearest = float.MaxValue;
        projection = place;
        for (var i = first; i <= last; i++)
        {
            var point = PathMath.GetClosestPointOnSegment(_corners[i], _corners[i + 1], place);
            var distance = Vector3.DistanceSquared(point, place);
            if (distance < nearest)
                (nearest, projection, _index) = (distance, point, i);
        }

        return MathF.Sqrt(nearest);
    }

    public float GetRemainingLength(Vector3 projection) =>
        Vector3.Distance(projection, _corners[_index + 1]) + _suffixLengths[_index + 1];

    public void FillPoints(Vector3 projection, List<Vector3> points)
    {
        points.Clear();
        points.Add(projection);
        points.AddRange(_corners.AsSpan(_index + 1));
    }
}

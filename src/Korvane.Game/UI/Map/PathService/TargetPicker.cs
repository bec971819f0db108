namespace Korvane.Game.UI.Map.PathService;

/// <summary>Finds where a way ends that leads to a place beside the ways: in a house, on a roof, in the sea.</summary>
internal sealed class TargetPicker(MapPathServiceConfig config, NavmeshSampler ways)
{
    private const float SamePlaceMetres = 0.1f;

    private bool _isChosen; // by a way that was found, not only by being near

    /// <summary>Null when there is no way anywhere near.</summary>
    public Vector3? NavmeshPosition { get; private set; }

    public void Seed(Vector3 target)
    {
        NavmeshPosition = ways.TryFindStepwise(target, config.PlayerSnapRadius, config.TargetNavmeshFallbackDistance, out var hit)
            ? hit
            : null;
        _isChosen = false;
    }

    /// <summary>The search takes some milliseconds and changes nothing here, so that it may run on another thread.</summary>
    public Func<RouteChoice?> PrepareSearch(Vector3 start, Vector3 target)
    {
        var (seed, isChosen) = (NavmeshPosition, _isChosen);
        return () => seed is { } end ? Pick(start, target, end, isChosen) : null;
    }

    /// <summary>False when the goal has moved since the choice was begun.</summary>
    public bool Accept(RouteChoice choice)
    {
        if (NavmeshPosition != choice.Seed)
            return false;

        (NavmeshPosition, _isChosen) = (choice.Corners[^1], true);
        return true;
    }

    private RouteChoice? Pick(Vector3 start, Vector3 target, Vector3 seed, bool isChosen)
    {
        var (best, bestCost) = (Array.Empty<Vector3>(), float.MaxValue);
        foreach (var candidate in CollectCandidates(seed, target))
        {
            var corners = ways.Calculate(start, candidate);
            if (corners.Length < 2)
                continue;

            // A way that can't reach its end pays for each metre that is missing, and so loses to any that does.
            var missing = Missing(corners[^1], candidate) + Missing(corners[0], start);
            var cost = PathMath.GetLength(corners) + config.BesideWaysCost * PathMath.FlatDistance(candidate, target) + missing * config.NavmeshMaxDistance;
            if (isChosen && Vector3.Distance(candidate, seed) <= SamePlaceMetres)
                cost -= config.TargetSwitchMargin;
            if (cost < bestCost)
                (best, bestCost) = (corners, cost);
        }

        return best.Length == 0 ? null : new(seed, best);
    }

    private static float Missing(Vector3 end, Vector3 wanted) => Math.Max(PathMath.FlatDistance(end, wanted) - SamePlaceMetres, 0);

    private List<Vector3> CollectCandidates(Vector3 seed, Vector3 target)
    {
        var found = new List<Vector3> { seed };
        var scale = Math.Clamp(PathMath.FlatDistance(seed, target) / config.ReviewSearchRadius, 1, config.MaxCandidateScale);
        for (var radius = scale * config.ReviewSearchStep; radius <= scale * config.ReviewSearchRadius; radius += scale * config.ReviewSearchStep)
        {
            for (var i = 0; i < config.ReviewDirections && found.Count < config.MaxTargetCandidates; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau / config.ReviewDirections * i);
                if (ways.TrySample(target + new Vector3(cos, 0, sin) * radius, scale * config.ReviewSampleRadius, out var hit)
                    && MathF.Abs(hit.Y - seed.Y) <= scale * config.ReviewMaxHeightDelta
                    && found.TrueForAll(other => Vector3.Distance(other, hit) > scale * config.ReviewDedupeDistance))
                    found.Add(hit);
            }
        }

        return found;
    }
}

/// <param name="Seed">The end of the way that was known before.</param>
internal sealed record RouteChoice(Vector3 Seed, Vector3[] Corners);

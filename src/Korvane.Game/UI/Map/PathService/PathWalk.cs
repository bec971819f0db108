namespace Korvane.Game.UI.Map.PathService;

/// <summary>
/// What no street has of a way on foot: from a yard to the first street, and the last metres up to the goal. It is looked for
/// beside the game, and again after each step.
/// </summary>
/// <param name="found">The line can be drawn.</param>
internal sealed class PathWalk(PathSurroundings around, Action found)
{
    private const float Stride = 1, StrideInVain = 10; // metres between two looks
    private const float OnStreet = 1; // metres beside it

    private Vector3 _from = new(float.MaxValue); // of the last look
    private Vector3? _goal; // likewise

    /// <summary>From the player on; empty on streets, at the wheel, and where nobody gets on foot.</summary>
    public Vector3[] Corners { get; private set; } = [];

    /// <summary>The line has to wait a moment.</summary>
    public bool IsLooking { get; private set; }

    public bool LeadsToGoal => _goal is not null && Corners is not [];

    /// <summary>One can't walk straight there.</summary>
    public bool IsGoalHidden => LeadsToGoal && Corners.Length > 2;

    /// <param name="goal">Null while it is far.</param>
    public void Follow(Vector3 player, Vector3? goal)
    {
        var ways = IsOnLand(player) ? around.FindWalks?.Invoke() : null;
        if (ways is null || (goal is null && IsOnStreet(player)))
            Forget();
        else if (!IsLooking && (goal != _goal || Vector3.Distance(player, _from) > (Corners is [] ? StrideInVain : Stride)))
            LookAsync(ways, player, goal).Forget();
    }

    /// <summary>Not on a bridge, a roof, or in a room, which lies far below its house.</summary>
    public bool IsOnLand(Vector3 place) => MathF.Abs(place.Y - around.Ways.GetSearchHeight(place)) <= around.Config.ArrivalHeightTolerance;

    private bool IsOnStreet(Vector3 player) =>
        around.Ways.TrySample(player, around.Config.PlayerLevelProbeRadius, out var street) && PathMath.FlatDistance(street, player) <= OnStreet;

    private void Forget() => (Corners, _goal, _from) = ([], null, new(float.MaxValue));

    private async Task LookAsync(IMapWays ways, Vector3 from, Vector3? goal)
    {
        IsLooking = true;
        var corners = await ways.FindWalkAsync(from, goal);
        (IsLooking, _from, _goal, Corners) = (false, from, goal, corners);
        found();
    }
}

using Korvane.Game.Infrastructure.Interiors;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>Leads the player to one place, from its creation until the player is there.</summary>
public abstract class Path : IDisposable
{
    private const float HasMoved = 0.0001f; // square metres

    private readonly PathSurroundings _around;
    private readonly MapPathServiceConfig _config;
    private readonly PlayerAnchor _anchor;
    private readonly TargetPicker _target;
    private readonly PathCorridor _corridor;
    private readonly PathWalk _walk;
    private readonly CancellationTokenSource _end = new();
    private readonly List<Vector3> _points = [];
    private Vector3[]? _shownWalk; // null while streets lead the player
    private TargetHeightState _heightState;
    private Vector3 _searchPosition; // the goal with the height at which ways are looked for
    private Vector3 _previousPlayerPosition;
    private float _lineLength;
    private double _lastHeightProbe = double.NegativeInfinity, _lastBuild = double.NegativeInfinity;
    private int _heightProbes;
    private bool _isSeeded, _isBuilding;
    private bool _canCalculatePathLine; // false while the player is too near to need a line

    private protected Path(PathSurroundings around, Vector3 target, TargetHeightState heightState)
    {
        (_around, _config, TargetPosition, _heightState) = (around, around.Config, target, heightState);
        (_anchor, _target, _corridor, _walk) = (new(_config, around.Ways), new(_config, around.Ways), new(_config), new(around, ShowLine));
        _searchPosition = heightState == TargetHeightState.Unknown ? target with { Y = around.Ways.GetSearchHeight(target) } : target;
        SetDistanceToArriving();
    }

    /// <summary>It has a new line.</summary>
    public event Action<Path>? Changed;

    /// <summary>The player is there.</summary>
    public event Action<Path>? Completed;

    /// <summary>The player is so near that the line has gone; the route itself goes on.</summary>
    public event Action<Path>? LineCompleted;

    /// <summary>Of two routes the higher one lies above, and its distance is shown.</summary>
    public abstract int Priority { get; }

    public Vector3 TargetPosition { get; private set; }

    /// <summary>Metres as the crow flies, as of the last look.</summary>
    public float DistanceToArriving { get; private set; }

    /// <summary>From the player on; empty while there is no line. The same list serves all lines.</summary>
    public IReadOnlyList<Vector3> Points => _points;

    public bool IsRoadExist => _points.Count > 0;

    /// <summary>The line shows the last metres, which are walked.</summary>
    public bool IsLastWalk => IsRoadExist && _shownWalk is not null;

    public bool IsCompleted { get; private set; }

    /// <summary>The player has asked for it, and may clear it.</summary>
    public bool IsChosen { get; set; }

    private Vector3 Player => _around.FindPlayer();
    private double Now => _around.Time.ScaledTime;

    public virtual void Begin()
    {
        Track();
        if (!IsCompleted)
            _around.Tasks.Every(_config.TrackPlayerPositionFrequency, Track, _end.Token);
    }

    public virtual void Dispose() => _end.Cancel();

    private void Track()
    {
        var player = Player;
        if (!_isSeeded && _around.Ways.IsReady)
        {
            _isSeeded = true;
            _target.Seed(_searchPosition);
            _canCalculatePathLine = _target.NavmeshPosition is not null && !IsAtTargetVicinity(_config.MaxDistanceToCalculatePath);
        }

        TryResolveTargetHeight();
        SetDistanceToArriving();
        if (_isSeeded)
            _walk.Follow(player, IsWalkToTarget() ? _searchPosition : null);
        if (IsAtTargetVicinity(_config.MaxDistanceToPathCompleting) && !_walk.IsGoalHidden)
        {
            IsCompleted = true;
            _end.Cancel();
            Completed?.Invoke(this);
            return;
        }

        if (!_walk.IsLooking)
            ShowLine();
    }

    private void ShowLine()
    {
        if (_end.IsCancellationRequested)
            return;

        if (_walk.LeadsToGoal)
            ShowWalk();
        else
            FollowStreets();
        _previousPlayerPosition = Player;
    }

    /// <summary>Streets don't know what stands before a door.</summary>
    private bool IsWalkToTarget()
    {
        var beside = _target.NavmeshPosition is { } end ? PathMath.FlatDistance(end, TargetPosition) : 0;
        return PathMath.FlatDistance(Player, TargetPosition) <= Math.Min(_config.WalkDistance + beside, _config.LongestWalk) && _walk.IsOnLand(_searchPosition);
    }

    /// <summary>The line goes only when one can walk straight there.</summary>
    private void ShowWalk()
    {
        if (_shownWalk == _walk.Corners)
            return;

        _shownWalk = _walk.Corners;
        _lineLength = PathMath.GetLength(_walk.Corners);
        _canCalculatePathLine = _walk.IsGoalHidden || _lineLength > _config.MaxLineLength;
        if (_canCalculatePathLine)
        {
            _points.Clear();
            _points.AddRange(_walk.Corners);
            Changed?.Invoke(this);
        }
        else if (IsRoadExist)
        {
            ClearPathLine();
        }
    }

    private void FollowStreets()
    {
        _shownWalk = null;
        if (IsRoadExist && IsLineCompleted())
            ClearPathLine();
        else if (!_canCalculatePathLine && IsLineNeededAgain())
            _canCalculatePathLine = true;
        if (_canCalculatePathLine && (Vector3.DistanceSquared(Player, _previousPlayerPosition) > HasMoved || !_corridor.HasRoute))
            UpdatePathLine();
    }

    /// <summary>Rooms lie far below their house, and are as far from the goal as that.</summary>
    private void SetDistanceToArriving()
    {
        var hasHeight = _heightState != TargetHeightState.Unknown && InteriorService.IsIndoors(Player) == InteriorService.IsIndoors(TargetPosition);
        DistanceToArriving = Vector3.Distance(Player, hasHeight ? TargetPosition : TargetPosition with { Y = Player.Y });
    }

    private void UpdatePathLine()
    {
        if (_walk.Corners is [.., var street] && _around.Ways.TrySample(street, _config.PlayerLevelProbeRadius, out var anchor))
            _anchor.Keep(anchor, Player);
        else if (!_anchor.TrySnap(Player, out anchor))
            return;
        if (!_corridor.HasRoute)
        {
            BuildCorridorAsync(anchor).Forget();
            return;
        }

        var deviation = _corridor.Project(anchor, out var projection);
        if (deviation > _config.CorridorRecalculateDeviation) // else the line stays, so that nobody is called back from half the way
            BuildCorridorAsync(anchor).Forget();

        _lineLength = _corridor.GetRemainingLength(projection) + deviation + PathMath.GetLength(_walk.Corners);
        if (IsRouteLeadingAway() || _lineLength <= _config.MaxLineLength)
        {
            ClearPathLine();
            return;
        }

        _corridor.FillPoints(projection, _points);
        _points.InsertRange(0, _walk.Corners);
        Changed?.Invoke(this);
    }

    /// <summary>A way through the whole city takes longer than a frame has, so it is looked for beside the game.</summary>
    private async Task BuildCorridorAsync(Vector3 anchor)
    {
        if (_isBuilding || Now - _lastBuild < _config.CorridorRebuildCooldown)
            return;

        (_isBuilding, _lastBuild) = (true, Now);
        var choice = await _around.Tasks.Run(_target.PrepareSearch(anchor, _searchPosition));
        _isBuilding = false;
        if (_end.IsCancellationRequested || !_canCalculatePathLine || choice is null)
            return;

        if (_target.Accept(choice))
            _corridor.Set(choice.Corners);
        if (!_walk.LeadsToGoal)
            UpdatePathLine();
    }

    private void ClearPathLine()
    {
        _points.Clear();
        _corridor.Clear();
        (_lineLength, _canCalculatePathLine) = (0, false);
        LineCompleted?.Invoke(this);
    }

    private bool IsLineCompleted()
    {
        if (_target.NavmeshPosition is not { } end || IsRouteLeadingAway())
            return true;
        if (!IsAtTargetLevel())
            return false;

        var toTarget = PathMath.FlatDistance(Player, TargetPosition);
        return _lineLength < _config.MaxLineLength
            || PathMath.FlatDistance(Player, end) <= _config.MaxDistanceToNavmeshTarget
            || (toTarget <= _config.OffsetToTarget && toTarget <= PathMath.FlatDistance(end, TargetPosition));
    }

    private bool IsLineNeededAgain() => _target.NavmeshPosition is { } end && !IsRouteLeadingAway()
        && PathMath.FlatDistance(Player, end) > _config.LineRestoreDistance;

    /// <summary>The player is nearer to the goal than the end of the way is.</summary>
    private bool IsRouteLeadingAway() => _target.NavmeshPosition is { } end
        && PathMath.FlatDistance(Player, TargetPosition) < PathMath.FlatDistance(end, TargetPosition)
            + (_anchor.TryGetFresh(Player, out var anchor) ? PathMath.FlatDistance(Player, anchor) : 0);

    private bool IsAtTargetVicinity(float distance) => PathMath.FlatDistance(Player, TargetPosition) <= distance && IsAtTargetLevel();

    private bool IsAtTargetLevel()
    {
        if (_heightState != TargetHeightState.Unknown)
            return MathF.Abs(Player.Y - TargetPosition.Y) <= _config.ArrivalHeightTolerance;

        return _target.NavmeshPosition is not { } end || !_around.Ways.TrySample(Player, _config.PlayerSnapRadius, out var below)
            || MathF.Abs(below.Y - end.Y) <= _config.ArrivalHeightTolerance;
    }

    private void TryResolveTargetHeight()
    {
        if (_heightState == TargetHeightState.Confirmed || _heightProbes >= _config.MaxHeightProbeAttempts
            || Now - _lastHeightProbe < _config.HeightProbeRetryDelay
            || PathMath.FlatDistance(Player, TargetPosition) > _config.HeightResolveDistance)
            return;

        (_lastHeightProbe, _heightProbes) = (Now, _heightProbes + 1);
        if (!_around.ProbeGround(TargetPosition, out var ground))
            return;

        var isAsPresumed = _heightState == TargetHeightState.Presumed
            && MathF.Abs(ground.Y - TargetPosition.Y) <= _config.HeightRefineTolerance;
        _heightState = TargetHeightState.Confirmed;
        if (isAsPresumed)
            return;

        TargetPosition = _searchPosition = ground;
        _target.Seed(ground);
        _corridor.Clear();
    }
}

/// <summary>The player has chosen it on the big map, so it counts more than what a feature asks for.</summary>
public sealed class AutoPath : Path
{
    internal AutoPath(PathSurroundings around, Vector3 target, TargetHeightState heightState) : base(around, target, heightState) => IsChosen = true;

    public override int Priority => 2;
}

using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>Leads the player along the streets: at most one route of each class.</summary>
public sealed class MapPathService(ILocalPlayerProvider players, DestinationPointerService pointers, GroundRaycastService rays,
    IVehicleInteractionService vehicles, SceneManager scenes, FrameTasks tasks, Clock time, GameConfig<MapPathServiceConfig> config) : IScopeStart, IDisposable
{
    private readonly List<Path> _paths = [];
    private IPlayer? _player; // null before the spawn and after the end
    private IMapWays? _ways; // null in a world without streets
    private NavmeshSampler? _sampler; // null until the first route

    public event Action<Path>? PathAdded;

    /// <summary>It has a new line. The first one may come before <see cref="PathAdded"/>.</summary>
    public event Action<Path>? PathChanged;

    /// <summary>The line has gone, the route hasn't.</summary>
    public event Action<Path>? PathLineCompleted;

    public event Action<Path>? PathRemoved;

    /// <summary>The one that counts most comes last.</summary>
    public IReadOnlyList<Path> Paths => _paths;

    public void OnScopeStart() => players.GetPlayerOnSpawned(player =>
    {
        _player = player;
        player.LocalPlayerStopped += OnPlayerStopped;
    });

    public void Dispose() => OnPlayerStopped();

    /// <summary>Instead of the one of this class before. Who is there already gets none.</summary>
    /// <param name="target">A height of 0 means that it isn't known.</param>
    /// <param name="isTask">Whoever leads there also says when the player is there.</param>
    /// <param name="hasSign">Whoever leads there has a sign of its own, across the yard.</param>
    public void CreatePath<T>(Vector3 target, bool isTask = false, bool hasSign = false) where T : Path
    {
        if (_player is not { } player)
            return;

        var tuning = isTask ? config.Value.ForTask : hasSign ? config.Value.ForYard : config.Value;
        var around = new PathSurroundings(tuning, LoadWays(), ProbeGround, () => player.Position, tasks, time, () => vehicles.InVehicle ? null : _ways);
        var height = TargetHeightState.Confirmed;
        if (target.Y == 0)
            height = ProbeGround(target, out target) ? TargetHeightState.Presumed : TargetHeightState.Unknown;
        var seen = height == TargetHeightState.Unknown ? target with { Y = player.Position.Y } : target;
        if (Vector3.Distance(player.Position, seen) <= tuning.DistanceToArriving)
            return;

        RemovePath<T>();
        Path path = typeof(T) == typeof(AutoPath)
            ? new AutoPath(around, target, height)
            : new NavigationPath(around, target, height, hasSign ? null : pointers);
        path.Changed += OnChanged;
        path.LineCompleted += OnLineCompleted;
        path.Begin();
        if (path.IsCompleted) // a step away, but not on the same stair
        {
            path.Dispose();
            return;
        }

        path.Completed += RemovePath;
        _paths.Add(path);
        _paths.Sort(static (one, other) => one.Priority.CompareTo(other.Priority));
        PathAdded?.Invoke(path);
    }

    public T? GetPath<T>() where T : Path => (T?)_paths.Find(static path => path is T);

    /// <summary>So far that a task leads there again after the player had arrived.</summary>
    public bool IsFarFrom(Vector3 place) => _player is { } player && PathMath.FlatDistance(player.Position, place) > 2 * config.Value.TaskDistance;

    /// <summary>So near that no way leads there any more.</summary>
    public bool IsAt(Vector3 place) => _player is { } player && Vector3.Distance(player.Position, place) <= config.Value.DistanceToArriving;

    public void RemovePath<T>() where T : Path
    {
        if (GetPath<T>() is { } path)
            RemovePath(path);
    }

    public void RemovePath(Path path)
    {
        if (!_paths.Remove(path))
            return;

        path.Changed -= OnChanged;
        path.LineCompleted -= OnLineCompleted;
        path.Completed -= RemovePath;
        path.Dispose();
        PathRemoved?.Invoke(path);
    }

    /// <summary>For developers: the ground on which ways are found, around where the player is now.</summary>
    public void ToggleNavMeshVisual(bool isShown) =>
        scenes.Find<IMapWays>()?.ShowMeshAsync(isShown ? players.Player?.Position : null).Forget();

    /// <summary>Seen from the sky. A roof that no way leads to counts as the land below it.</summary>
    public bool ProbeGround(Vector3 place, out Vector3 ground)
    {
        if (!rays.TryGetGroundFromSky(place, out ground))
            return false;

        var land = _ways?.HeightAt(new(place.X, place.Z)) ?? ground.Y;
        var isRoof = ground.Y - land > config.Value.ArrivalHeightTolerance
            && _sampler?.TrySample(ground, config.Value.PlayerLevelTolerance, out _) != true;
        if (isRoof)
            ground.Y = land;
        return true;
    }

    private NavmeshSampler LoadWays()
    {
        if (_sampler is not null)
            return _sampler;

        _ways = scenes.Find<IMapWays>();
        _sampler = new(config.Value, place => _ways?.HeightAt(new(place.X, place.Z)) ?? place.Y);
        if (_ways is not null)
            ReadWaysAsync(_ways, _sampler).Forget();
        return _sampler;
    }

    private static async Task ReadWaysAsync(IMapWays ways, NavmeshSampler sampler) => sampler.Use(await ways.GetMeshAsync());

    private void OnChanged(Path path) => PathChanged?.Invoke(path);

    private void OnLineCompleted(Path path) => PathLineCompleted?.Invoke(path);

    private void OnPlayerStopped()
    {
        _player?.LocalPlayerStopped -= OnPlayerStopped;
        _player = null;
        while (_paths.Count > 0)
            RemovePath(_paths[0]);
    }
}

using System.Numerics;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Quillon;
using Quillon.Physics.Navigation;
using Way = Quillon.Physics.Navigation.NavigationPath;

namespace Korvane.Game.UI.Map.PathService;

/// <summary>Leads the player to one place along the streets, and stops by itself on arrival.</summary>
public sealed class MapPathService(
    ILocalPlayerProvider players, DestinationPointerService pointers, SceneManager scenes,
    GameConfig<MapPathServiceConfig> config)
    : IUpdate
{
    private readonly Way _way = new();
    private Task<Navigator>? _navigator; // null until the first route
    private float _rest; // seconds until the next look

    /// <summary>It has a new line, or is gone.</summary>
    public event Action? PathChanged;

    /// <summary>Null while nobody is led anywhere.</summary>
    public NavigationPath? Path { get; private set; }

    /// <summary>Instead of the one before.</summary>
    /// <param name="target">A height of 0 means that it isn't known.</param>
    public void CreatePath(Vector3 target)
    {
        var ways = scenes.Find<IMapWays>();
        if (ways is not null)
        {
            _navigator ??= CreateNavigatorAsync(ways);
            if (target.Y == 0)
                target.Y = ways.HeightAt(new(target.X, target.Z));
        }

        (Path, _rest) = (new NavigationPath(target), 0);
        pointers.SetPointers(typeof(NavigationPath), target);
        PathChanged?.Invoke();
    }

    public void RemovePath()
    {
        Path = null;
        pointers.RemovePointers(typeof(NavigationPath));
        PathChanged?.Invoke();
    }

    /// <summary>For developers: the ground on which ways are found, around where the player is now.</summary>
    public void ToggleNavMeshVisual(bool isShown) =>
        scenes.Find<IMapWays>()?.ShowMeshAsync(isShown ? players.Player?.Position : null).Forget();

    public void Update(float delta)
    {
        if (Path is not { } path || (_rest -= delta) > 0 || players.Player is not { } player)
            return;

        _rest = config.Value.TrackPlayerPositionFrequency;
        var left = path.TargetPosition - player.Position;
        if (left.X0Z().Length() <= config.Value.DistanceToArriving && Math.Abs(left.Y) <= config.Value.ArrivalHeightTolerance)
        {
            RemovePath();
            return;
        }

        if (_navigator is not { IsCompletedSuccessfully: true })
            return;

        _navigator.Result.CalculatePath(player.Position, path.TargetPosition, _way);
        path.Follow(_way);
        PathChanged?.Invoke();
    }

    private static async Task<Navigator> CreateNavigatorAsync(IMapWays ways) => new(await ways.GetMeshAsync());
}

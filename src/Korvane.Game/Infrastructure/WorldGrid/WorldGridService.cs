/*
 * Builds a grid for each configured name and keeps them in step with the player. Initialize fills
 * the dictionary, announces that it is ready and then waits for the spawn, when each grid gets the
 * player's transform. From then on Update refreshes the grids together, no sooner than the
 * cooldown allows and only after enough ground has been covered since the last refresh.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Infrastructure.WorldGrid;

/// <summary>Tells features cheaply when the player comes into another part of the city.</summary>
public sealed class WorldGridService(
    GameConfig<WorldGridServiceConfig> config, ILocalPlayerProvider players)
    : IGameScopeInitializable, IInitializePublisher, IUpdate
{
    private readonly OrderedDictionary<EWorldGrid, WorldGrid> _grids = [];
    private Transform? _target; // null before the spawn
    private Vector3 _lastCheckPosition = Constants.GameWorld.WorldOrigin3d;
    private float _updateTime;

    public event Action? Initialized;

    public bool IsInitialized { get; private set; }

    public void Initialize()
    {
        // Add throws on a name that is already there, so a name may be configured only once.
        foreach (var configuration in config.Value.Configurations)
            _grids.Add(configuration.GridName, new(configuration));
        // The grids and the flag are in place before the event, so a listener can fetch its grid
        // at once.
        IsInitialized = true;
        Initialized?.Invoke();
        players.GetPlayerOnSpawned(player =>
        {
            _target = player.Transform;
            foreach (var grid in _grids.Values)
                grid.SetTarget(_target);
        });
    }

    public WorldGrid GetGrid(EWorldGrid name) => _grids[name];

    public bool TryGetGrid(EWorldGrid name, [NotNullWhen(true)] out WorldGrid? grid) => _grids.TryGetValue(name, out grid);

    public void Update(float delta)
    {
        _updateTime += delta;
        if (_target is not { Object.IsDestroyed: false } || _updateTime < config.Value.UpdateCooldownSeconds)
            return;

        // The cooldown starts again even when the distance then proves too short; the reference
        // position stays, so slow steps add up until they reach the threshold.
        _updateTime = 0;
        var position = _target.Position.X0Z();
        if (Vector3.Distance(position, _lastCheckPosition) < config.Value.CheckDistanceThreshold)
            return;

        _lastCheckPosition = position;
        foreach (var grid in _grids.Values)
            grid.UpdateIndex();
    }
}

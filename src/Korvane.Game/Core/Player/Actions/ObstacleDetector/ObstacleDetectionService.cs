/*
 * Casts three rows of rays ahead of the local player and keeps the number of hits in each, along
 * with the sum of the normals they met. The spawn callback stores the player and calls Start,
 * which registers the service for updates; each BatchedUpdate then replaces the counts and the
 * sum. The queries cast nothing themselves, so their answers are as old as the last update. Stop
 * unregisters the service and zeroes the results.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Update;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions.ObstacleDetector;

/// <summary>Feels ahead at three heights in every frame. Starts by itself when the player has spawned.</summary>
public sealed class ObstacleDetectionService : IObstacleDetectionService, IUpdatable
{
    private readonly PhysicsWorld _world;
    private readonly GameConfig<ObstacleDetectorConfig> _config;
    private IPlayer? _player; // null until the spawn
    private int _bodyHits, _hipsHits, _kneesHits;
    private Vector3 _normals;

    public ObstacleDetectionService(ILocalPlayerProvider players, GameConfig<ObstacleDetectorConfig> config, PhysicsWorld world)
    {
        (_world, _config) = (world, config);
        players.GetPlayerOnSpawned(player =>
        {
            _player = player;
            Start();
        });
    }

    /// <summary>
    /// Does nothing before the spawn, as there is no player to register with.
    /// </summary>
    public void Start() => _player?.LocalSystems.AddUpdatable(this);

    public void Stop()
    {
        _player?.LocalSystems.RemoveUpdatable(this);
        (_bodyHits, _hipsHits, _kneesHits, _normals) = (0, 0, 0, Vector3.Zero);
    }

    public bool HasBodyRaysHitAtLeastHalf() => IsHalf(_bodyHits, _config.Value.BodyRaycastData);
    public bool HasHipsRaysHitAtLeastHalf() => IsHalf(_hipsHits, _config.Value.HipsRaycastData);
    public bool HasKneesRaysHitAtLeastHalf() => IsHalf(_kneesHits, _config.Value.KneesRaycastData);

    /// <summary>
    /// The bound is for the squared length: a sum of 0.01 or shorter, as from normals that cancel
    /// out, counts as no wall.
    /// </summary>
    public Vector3 Facing => _normals.LengthSquared() > 1e-4f ? Vector3.Normalize(_normals) : Vector3.Zero;

    public void BatchedUpdate()
    {
        // CountHits adds to the sum, so it has to start from zero in each update.
        _normals = Vector3.Zero;
        _bodyHits = CountHits(_config.Value.BodyRaycastData);
        _hipsHits = CountHits(_config.Value.HipsRaycastData);
        _kneesHits = CountHits(_config.Value.KneesRaycastData);
        // Unless some row has hit with all its rays, the direction is dropped. The counts stay.
        if (_bodyHits < _config.Value.BodyRaycastData.Count && _hipsHits < _config.Value.HipsRaycastData.Count
            && _kneesHits < _config.Value.KneesRaycastData.Count)
            _normals = Vector3.Zero; // a post or a corner
    }

    /// <summary>
    /// Doubling the hits avoids a rounded division: of 3 rays, 1 is too few (2 &lt; 3) and 2 are
    /// enough (4 &gt;= 3).
    /// </summary>
    private static bool IsHalf(int hits, in ObstacleDetectorConfig.RaycastData row) => row.Count > 0 && hits * 2 >= row.Count;

    private int CountHits(in ObstacleDetectorConfig.RaycastData row)
    {
        var body = _player!.Transform;
        var (position, right, forward) = (body.Position + body.Up * row.YOffset, body.Right, body.Forward);
        var filter = new QueryFilter(_config.Value.DetectableLayers) { Ignore = body.Object };
        var hits = 0;
        for (var i = 0; i < row.Count; i++)
        {
            // Centres the row on the body: 3 rays with a step of 0.15 lie at -0.15, 0 and 0.15 m.
            var aside = (i - (row.Count - 1) / 2f) * row.Step;
            if (!_world.Ray(position + right * aside, forward, out var hit, row.Distance, filter))
                continue;
            if (hit.Normal.Y > _config.Value.MaxSlopeAngle)
                break;
            hits++;
            _normals += hit.Normal with { Y = 0 };
        }

        return hits;
    }
}

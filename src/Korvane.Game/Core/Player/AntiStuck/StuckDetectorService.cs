/*
 * Adds up how long the local player has had nothing that passes for ground, and sends the server a
 * request once the limit is reached. The constructor registers for the spawned player, Update
 * takes samples at intervals and HasGround judges them. One sample with ground sets the sum back
 * to zero. Forget drops the player when it is destroyed, and without a player Update only counts
 * time.
 */
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.Player.AntiStuck;

/// <summary>When somebody counts as fallen out of the world, in seconds and metres.</summary>
public sealed record StuckDetectorServiceConfig
{
    public float CheckIntervalSeconds { get; init; } = 0.25f;
    public float StuckSeconds { get; init; } = 6;
    public float GroundProbeDistance { get; init; } = 60;
    public LayerMask GroundMask { get; init; } = LayerMask.World;
    public float ReportCooldownSeconds { get; init; } = 10;
}

/// <summary>Asks the server for help when the local player hangs in the air with no ground below.</summary>
public sealed class StuckDetectorService : IUpdate, IDisposable
{
    /// <summary>
    /// Compared with the exact type of the current state, so a class derived from one of these
    /// would not match.
    /// </summary>
    private static readonly Type[] Flying = [typeof(VehicleState), typeof(GodModeState), typeof(PhysicGodModeState), typeof(SpectateState)];

    private readonly GroundRaycastService _ground;
    private readonly Clock _time;
    private readonly GameConfig<StuckDetectorServiceConfig> _config;
    private IPlayer? _player; // null while there is none
    private float _sinceCheck, _stuckSeconds;
    /// <summary>
    /// Lets the first report pass the cooldown, whatever the clock shows.
    /// </summary>
    private double _lastReport = double.NegativeInfinity;

    public StuckDetectorService(ILocalPlayerProvider players, GameConfig<StuckDetectorServiceConfig> config, GroundRaycastService ground, Clock time)
    {
        (_ground, _time, _config) = (ground, time, config);
        players.GetPlayerOnSpawned(player =>
        {
            _player = player;
            player.Destroying += Forget;
        });
    }

    public void Update(float delta)
    {
        _sinceCheck += delta;
        if (_player is null || _sinceCheck < _config.Value.CheckIntervalSeconds)
            return;

        // Adds the time that really passed, not the nominal interval, so long frames count in
        // full.
        _stuckSeconds = HasGround(_player) ? 0 : _stuckSeconds + _sinceCheck;
        _sinceCheck = 0;
        // The sum goes on growing during the cooldown. With the defaults, a player who keeps
        // falling is reported after about 6 seconds and again at about 16, not at 12.
        if (_stuckSeconds < _config.Value.StuckSeconds || _time.ScaledTime < _lastReport + _config.Value.ReportCooldownSeconds)
            return;

        (_lastReport, _stuckSeconds) = (_time.ScaledTime, 0);
        _player.NetworkProviders.Get<INetworkCommonProvider>()?.RequestUnstuck();
    }

    public void Dispose() => _player?.Destroying -= Forget;

    /// <summary>
    /// The ray is cast only when no cheaper test has answered. A body with both controller and
    /// ragdoll off counts as having ground.
    /// </summary>
    private bool HasGround(IPlayer player) =>
        player.ActionStateMachine!.TryGetCurrentState(out var state) && Flying.Contains(state.GetType())
        || !player.Controller.Enabled && !player.Ragdoll.Enabled || player.Controller is { Enabled: true, IsGrounded: true }
        || _ground.TryGetGround(player.Position, -Vector3.UnitY, _config.Value.GroundProbeDistance, _config.Value.GroundMask, out _);

    private void Forget(IPlayer player) => _player = null;
}

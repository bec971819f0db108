/*
 * Decides from the water triggers around the local player when swimming begins and ends. The spawn
 * hooks up the trigger detector; the first water entered turns tracking on, and each update then
 * measures the depth, moves the camera target and tries to start swimming. Success ends the
 * tracking, and leaving the last water ends the swimming.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.WaterSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Maths;
using SwimmingAction = Korvane.Game.Core.Player.Actions.SwimmingState;

namespace Korvane.Game.Core.Player;

/// <summary>Notices when the local player wades too deep to walk, and when a swimmer is back on land.</summary>
public sealed class SwimmingService : IUpdate, IDisposable
{
    private readonly List<WaterTrigger> _waterTriggers = [];
    private readonly GameConfig<SwimmingServiceConfig> _config;
    private IPlayer? _player; // null until the player has spawned, like the detector
    private ITriggersHandler? _zoneDetector;
    /// <summary>
    /// Read once at the spawn, before anything here moves the camera target; StopSwim puts it back.
    /// </summary>
    private float _defaultCameraTargetOffset;
    private bool _isTracking;

    public SwimmingService(ILocalPlayerProvider players, GameConfig<SwimmingServiceConfig> config)
    {
        _config = config;
        players.GetPlayerOnSpawned(OnPlayerSpawned);
    }

    public SwimmingServiceConfig Config => _config.Value;

    /// <summary>The height of the surface where the player is; minus infinity on land.</summary>
    public float CalculateWaterLevel()
    {
        // Where waters overlap the highest surface counts. With none the depth in Update is minus
        // infinity too, which can't exceed WalkDeep.
        var level = float.NegativeInfinity;
        foreach (var water in _waterTriggers)
            level = Math.Max(level, water.CalculateWaterLevel(_player!.Position));
        return level;
    }

    /// <summary>Watches how deep the player stands, until swimming begins.</summary>
    public void StartDeepTracking() => _isTracking = true;

    /// <summary>Back to walking.</summary>
    public void StopSwim()
    {
        _player!.ChangeCameraTargetOffset(_defaultCameraTargetOffset);
        // Somebody who only waded keeps the current action.
        if (_player.SyncClientData.IsSwimming)
            _player.ActionStateMachine!.TryEnterMotionStates();
    }

    /// <summary>False when the player can't swim now.</summary>
    public bool TryStartSwim()
    {
        var actions = _player!.ActionStateMachine!;
        if (!actions.CanEnter<SwimmingAction>())
            return false;

        actions.Enter<SwimmingAction, bool>(_player.Ragdoll.Enabled);
        return true;
    }

    void IUpdate.Update(float delta)
    {
        if (!_isTracking)
            return;

        var depth = CalculateWaterLevel() - _player!.Position.Y;
        // With the default config the offset is the usual one at a depth of 0.9 and the swimmer's
        // at 1.2, so the camera has risen before swimming begins beyond 1.4.
        _player.ChangeCameraTargetOffset(float.Lerp(_defaultCameraTargetOffset, Config.SwimmingCameraTargetOffset,
            Smooth.InverseLerp(Config.CameraOffsetChangeDeepStart, Config.CameraOffsetChangeDeepStop, depth)));
        // A refused start leaves tracking on, so the next update tries again.
        if (depth > Config.WalkDeep && TryStartSwim())
            _isTracking = false;
    }

    public void Dispose()
    {
        _zoneDetector?.Added -= OnWaterEntered;
        _zoneDetector?.Removed -= OnWaterLeft;
        _player?.LocalPlayerStopped -= OnLocalPlayerStopped;
    }

    private void OnPlayerSpawned(IPlayer player)
    {
        _player = player;
        _defaultCameraTargetOffset = player.CameraTarget.LocalPosition.Y;
        player.LocalPlayerStopped += OnLocalPlayerStopped;
        _zoneDetector = player.LocalSystems.Get<ITriggerDetector>()?.GetHandler(typeof(WaterTrigger));
        _zoneDetector?.Added += OnWaterEntered;
        _zoneDetector?.Removed += OnWaterLeft;
    }

    private void OnWaterEntered(ITriggerMarker marker)
    {
        _waterTriggers.Add((WaterTrigger)marker);
        // Only the first water starts tracking; entering an overlapping one must not restart it
        // for somebody who already swims.
        if (_waterTriggers.Count == 1)
            StartDeepTracking();
    }

    private void OnWaterLeft(ITriggerMarker marker)
    {
        _waterTriggers.Remove((WaterTrigger)marker);
        // Still inside another water, so swimming goes on.
        if (_waterTriggers.Count > 0)
            return;

        StopSwim();
        // After StopSwim, so that tracking ends up off even if the change of action turned it on.
        _isTracking = false;
    }

    private void OnLocalPlayerStopped()
    {
        _isTracking = false;
        _player!.SyncClientData.IsSwimming = false;
    }
}

using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldStreaming;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Teleport;

/// <summary>
/// Moves the player where the server wants them, behind the curtain, and lets them go when the city stands there. A
/// newer order takes the place of one that is still running.
/// </summary>
public sealed class TeleportService : IScopeStart, IDisposable
{
    private const float FallbackWaitProgress = 0.95f;

    private readonly ICurtainService _curtainService;
    private readonly StreamingAssetManagerService _streamingService;
    private readonly IVehicleInteractionService _vehicleService;
    private readonly PlayerStandstill _standstill;
    private readonly ILocalPlayerProvider _players;
    private readonly ICameraService _camera;
    private readonly FrameTasks _tasks;
    private TeleportServiceConfig _config = new();
    private INetworkCommonProvider? _commonProvider; // null before the spawn
    private int _teleportGeneration;

    public TeleportService(ICurtainService curtainService, IConfigService configs, ILocalPlayerProvider players,
        StreamingAssetManagerService streamingService, IVehicleInteractionService vehicleService,
        PlayerStandstill standstill, ICameraService camera, FrameTasks tasks)
    {
        (_curtainService, _streamingService, _vehicleService) = (curtainService, streamingService, vehicleService);
        (_standstill, _players, _camera, _tasks) = (standstill, players, camera, tasks);
        configs.GetOnGameScopeLoaded<TeleportServiceConfig>(config => _config = config);
    }

    public void OnScopeStart() => _players.GetPlayerOnSpawned(player =>
    {
        _commonProvider = player.NetworkProviders.Get<INetworkCommonProvider>()!;
        _commonProvider.TeleportStarted += OnTeleportStarted;
    });

    public void Dispose()
    {
        _commonProvider?.TeleportStarted -= OnTeleportStarted;
        _teleportGeneration++; // a running one must not touch the next curtain
        _streamingService.CancelTeleport();
    }

    private void OnTeleportStarted(PointData target, bool withVehicle) =>
        RunTeleportAsync(_players.Player!, target, withVehicle).Forget();

    private async Task RunTeleportAsync(IPlayer player, PointData target, bool withVehicle)
    {
        var generation = ++_teleportGeneration;
        _curtainService.Show();
        if (!withVehicle && _vehicleService.IsInTransition)
            _vehicleService.BreakInteraction();
        _standstill.Hold(this, keepsSeat: withVehicle);
        try
        {
            var moving = _streamingService.TryTeleportPlayerAndWaitForWorldAsync(target.Position, target.Rotation);
            var isInTime = await moving.Within(_config.LoadTimeoutSeconds);
            if (generation != _teleportGeneration)
                return;

            var isMoved = isInTime && await moving;
            if (withVehicle && VehicleTeleportUtils.TryGetVehicle(player, out var vehicle))
                VehicleTeleportUtils.SetPositionAndRotation(vehicle, target.Position, target.Rotation);
            else if (!isMoved)
                _standstill.Put(target.Position, target.Rotation);

            if (isInTime && !isMoved)
            {
                _curtainService.ReportProgressPoint(FallbackWaitProgress, _config.WaitForLoadTime);
                await _tasks.Delay(_config.WaitForLoadTime);
            }
        }
        finally
        {
            if (generation == _teleportGeneration)
                Finish();
        }
    }

    private void Finish()
    {
        _commonProvider!.TeleportEnded();
        _curtainService.Hide();
        _streamingService.CancelTeleport();
        _standstill.Release(this);
        _camera.LookAhead();
    }
}

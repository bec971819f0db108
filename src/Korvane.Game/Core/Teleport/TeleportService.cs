/*
 * Carries out a teleport from the server's order to the release of the player. The curtain goes
 * up, the player is held still, the streaming service moves them and waits for the world, and
 * Finish reports the end and lets go. An order does not wait for the run before it, so runs can
 * overlap; they share _teleportGeneration, and only the run whose number is still the current one
 * gets to Finish.
 */
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldStreaming;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Teleport;

/// <summary>
/// Moves the player where the server wants them, behind the curtain, and lets them go when the city stands there. A
/// newer order takes the place of one that is still running.
/// </summary>
public sealed class TeleportService(
    ICurtainService curtainService, GameConfig<TeleportServiceConfig> config, ILocalPlayerProvider players, Own<INetworkCommonProvider> common,
    StreamingAssetManagerService streamingService, IVehicleInteractionService vehicleService,
    PlayerStandstill standstill, ICameraService camera, FrameTasks tasks)
    : IScopeStart, IDisposable
{
    private const float FallbackWaitProgress = 0.95f;

    private int _teleportGeneration;

    public void OnScopeStart() => common.Follow(line => line.TeleportStarted += OnTeleportStarted, line => line.TeleportStarted -= OnTeleportStarted);

    public void Dispose()
    {
        _teleportGeneration++; // a running one must not touch the next curtain
        streamingService.CancelTeleport();
    }

    private void OnTeleportStarted(PointData target, bool withVehicle) =>
        RunTeleportAsync(players.Player!, target, withVehicle).Forget();

    private async Task RunTeleportAsync(IPlayer player, PointData target, bool withVehicle)
    {
        // After two quick orders the first run holds 1 and the second 2; when the first wakes it
        // finds 2 and leaves the curtain and the hold to the second.
        var generation = ++_teleportGeneration;
        curtainService.Show(isBrief: true);
        if (!withVehicle && vehicleService.IsInTransition)
            vehicleService.BreakInteraction();
        standstill.Hold(this, keepsSeat: withVehicle);
        try
        {
            var moving = streamingService.TryTeleportPlayerAndWaitForWorldAsync(target.Position, target.Rotation);
            var isInTime = await moving.Within(config.Value.LoadTimeoutSeconds);
            if (generation != _teleportGeneration)
                return;

            // A late move is not awaited again, since that would undo the timeout; it counts as
            // not moved, and the player is put there directly.
            var isMoved = isInTime && await moving;
            if (withVehicle && VehicleTeleportUtils.TryGetVehicle(player, out var vehicle))
                VehicleTeleportUtils.SetPositionAndRotation(vehicle, target.Position, target.Rotation);
            else if (!isMoved)
                standstill.Put(target.Position, target.Rotation);

            // The answer came in time but was no, so nothing tells when the surroundings are
            // loaded and a fixed wait covers it. After a timeout there is no second wait.
            if (isInTime && !isMoved)
            {
                curtainService.ReportProgressPoint(FallbackWaitProgress, config.Value.WaitForLoadTime);
                await tasks.Delay(config.Value.WaitForLoadTime);
            }
        }
        finally
        {
            // Reached after an exception too, so a failed run does not leave the player held
            // behind the curtain.
            if (generation == _teleportGeneration)
                Finish();
        }
    }

    private void Finish()
    {
        common.Value!.TeleportEnded();
        curtainService.Hide();
        streamingService.CancelTeleport();
        standstill.Release(this);
        camera.LookAhead();
    }
}

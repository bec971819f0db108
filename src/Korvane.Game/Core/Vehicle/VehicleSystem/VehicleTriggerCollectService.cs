/*
 * Adds the vehicle's detector to the driver's own as a source of the two marker types in
 * Collected, for as long as the player holds the driver's seat.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Whatever the driven vehicle touches counts as touched by its driver.</summary>
public sealed class VehicleTriggerCollectService(Own<ITriggerDetector> driver, IVehicleInteractionService vehicles)
    : IScopeStart, IDisposable
{
    private static readonly Type[] Collected = [typeof(TriggerPointMarker), typeof(LocalTriggerMarker)];

    private ITriggerDetector? _vehicle; // null unless the player drives

    public void OnScopeStart() => driver.Follow(_ =>
    {
        vehicles.Entered += Attach;
        vehicles.Exited += Detach;
    });

    public void Dispose()
    {
        vehicles.Entered -= Attach;
        vehicles.Exited -= Detach;
        Detach();
    }

    private void Attach()
    {
        // If Entered comes twice with no Exited between, the earlier source has to go first, even
        // when the new seat is a passenger's.
        Detach();
        if (vehicles.Seat is not { IsDriver: true })
            return;

        _vehicle = vehicles.Vehicle!.TriggerDetector;
        driver.Value!.AddSource(_vehicle, Collected);
    }

    private void Detach()
    {
        // With nothing attached driver.Value isn't touched, so Dispose can run before the driver's
        // detector is there.
        if (_vehicle is not null)
            driver.Value!.RemoveSource(_vehicle);
        _vehicle = null;
    }
}

using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.WaterSystem;
using Korvane.Game.Infrastructure.Extensions;
using Quillon;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Watches the water around a vehicle, as long as it is in any, and reports once when it goes under.</summary>
public sealed class VehicleDeepTracker : IDisposable
{
    private readonly BaseVehicle _vehicle;
    private readonly ITriggersHandler _waterTriggersHandler;
    private CancellationTokenSource? _tracking;

    public VehicleDeepTracker(BaseVehicle vehicle)
    {
        _vehicle = vehicle;
        _waterTriggersHandler = vehicle.TriggerDetector.GetHandler(typeof(WaterTrigger));
        _waterTriggersHandler.Added += OnWaterEntered;
        _waterTriggersHandler.Removed += OnWaterLeft;
        if (_waterTriggersHandler.DetectedCount > 0)
            StartDeepTracking();
    }

    public void StopDeepTracking() => _tracking = _tracking.CancelToNull();

    public void Dispose()
    {
        StopDeepTracking();
        _waterTriggersHandler.Added -= OnWaterEntered;
        _waterTriggersHandler.Removed -= OnWaterLeft;
    }

    private void OnWaterEntered(ITriggerMarker water)
    {
        if (_waterTriggersHandler.DetectedCount == 1)
            StartDeepTracking();
    }

    private void OnWaterLeft(ITriggerMarker water)
    {
        if (_waterTriggersHandler.DetectedCount > 0)
            return;

        StopDeepTracking();
        _vehicle.SetSink(false);
    }

    private void StartDeepTracking()
    {
        _tracking = _tracking.CancelToNew();
        Host.Current.Tasks.Detach(TrackAsync(_tracking.Token));
    }

    private async Task TrackAsync(CancellationToken token)
    {
        while (!IsDeep())
            await Host.Current.Tasks.NextFrame(token: token);
        _vehicle.SetSink(true);
    }

    private bool IsDeep()
    {
        var point = _vehicle.Model.GetSinkPoint();
        for (var i = 0; i < _waterTriggersHandler.DetectedCount; i++)
        {
            if (((WaterTrigger)_waterTriggersHandler.DetectedTriggers[i]).CalculateWaterLevel(point) >= point.Y)
                return true;
        }

        return false;
    }
}

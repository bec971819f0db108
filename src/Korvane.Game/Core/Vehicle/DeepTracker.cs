/*
 * Follows the water triggers that a detector reports and runs a check in each frame while there is
 * at least one. The first water entered starts the loop, which asks the subclass through
 * IsDeepReached and reports through OnDeepReached. Leaving the last water stops the loop and
 * raises WaterExited. The token source in _tracking is the only handle on the running loop.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.WaterSystem;
using Korvane.Game.Infrastructure.Extensions;

namespace Korvane.Game.Core.Vehicle;

/// <summary>Watches the water around something, once a frame and only as long as it is in any.</summary>
public abstract class DeepTracker : IDisposable
{
    private readonly ITriggersHandler _waterTriggersHandler;
    /// <summary>
    /// Null while nothing is tracked.
    /// </summary>
    private CancellationTokenSource? _tracking;

    protected DeepTracker(ITriggerDetector triggerDetector)
    {
        _waterTriggersHandler = triggerDetector.GetHandler(typeof(WaterTrigger));
        _waterTriggersHandler.Added += OnWaterEntered;
        _waterTriggersHandler.Removed += OnWaterLeft;
    }

    /// <summary>In every frame, until tracking is stopped.</summary>
    public event Action? DeepReached;

    public event Action? WaterExited;

    protected bool IsInWater => _waterTriggersHandler.DetectedCount > 0;

    public void StartDeepTracking()
    {
        // Replaces the token source before the loop starts, since each loop listens only to the
        // token it was given.
        _tracking = _tracking.CancelToNew();
        Host.Current.Tasks.Detach(TrackAsync(_tracking.Token));
    }

    public void StopDeepTracking() => _tracking = _tracking.CancelToNull();

    /// <summary>The highest surface above or below a place; minus infinity on dry land.</summary>
    public float CalculateWaterLevel(Vector3 worldPoint)
    {
        // Any surface is higher than this, and a test for being below the surface fails on dry
        // land without a special case.
        var level = float.NegativeInfinity;
        for (var i = 0; i < _waterTriggersHandler.DetectedCount; i++)
            level = Math.Max(level, ((WaterTrigger)_waterTriggersHandler.DetectedTriggers[i]).CalculateWaterLevel(worldPoint));

        return level;
    }

    public void Dispose()
    {
        // Ends the loop without raising WaterExited.
        StopDeepTracking();
        _waterTriggersHandler.Added -= OnWaterEntered;
        _waterTriggersHandler.Removed -= OnWaterLeft;
    }

    /// <summary>
    /// Asked once a frame while tracking runs, so keep it cheap.
    /// </summary>
    protected abstract bool IsDeepReached();
    /// <summary>
    /// An override must call the base, or DeepReached isn't raised.
    /// </summary>
    protected virtual void OnDeepReached() => DeepReached?.Invoke();

    /// <summary>
    /// The base also stops the loop, so an override that leaves it out keeps the loop running on
    /// land.
    /// </summary>
    protected virtual void OnWaterExited()
    {
        StopDeepTracking();
        WaterExited?.Invoke();
    }

    private void OnWaterEntered(ITriggerMarker water)
    {
        // Overlapping waters count separately; a second one finds the loop running and doesn't
        // restart it.
        if (_waterTriggersHandler.DetectedCount == 1)
            StartDeepTracking();
    }

    private void OnWaterLeft(ITriggerMarker water)
    {
        if (!IsInWater)
            OnWaterExited();
    }

    private async Task TrackAsync(CancellationToken token)
    {
        // Checks once right away, before the first wait.
        do
        {
            if (IsDeepReached())
                OnDeepReached();
        }
        while (await Host.Current.Tasks.NextFrame(token: token).Quietly());
    }
}

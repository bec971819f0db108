/*
 * Follows the beams of a lights listener and turns every flap found below this object to match.
 * Initialize has to run once the flaps exist, since it collects them only then.
 */
using Korvane.Game.Core.Vehicle.StateListener;

namespace Korvane.Game.Core.Vehicle.MovableLights;

public interface IMovableLightsController
{
    void Initialize(IVehicleLightsStateListener listener);
}

/// <summary>Keeps the flaps below it open while low or high beams are on.</summary>
public sealed class MovableLightsController : Component, IMovableLightsController
{
    private List<MovableLight> _lights = [];
    private IVehicleLightsStateListener? _listener; // null until the car stands

    public void Initialize(IVehicleLightsStateListener listener)
    {
        // Lets go of an earlier listener first, so a second call doesn't leave handlers on it.
        LetGo();
        (_listener, _lights) = (listener, Object.FindAllInChildren<MovableLight>());
        listener.LowBeamsChanged += OnBeamsChanged;
        listener.HighBeamsChanged += OnBeamsChanged;
        foreach (var light in _lights)
            light.EnableLight(false);

        // The beams may be on already, and no event would tell.
        OnBeamsChanged(default);
    }

    protected override void OnDestroyed() => LetGo();

    private void LetGo()
    {
        _listener?.LowBeamsChanged -= OnBeamsChanged;
        _listener?.HighBeamsChanged -= OnBeamsChanged;
    }

    /// <summary>
    /// The argument speaks for one beam only, so both are read anew: low going off leaves the flaps
    /// open while high is on.
    /// </summary>
    private void OnBeamsChanged(bool _)
    {
        foreach (var light in _lights)
            light.Turn(_listener!.IsLowBeamsActive || _listener.IsHighBeamsActive);
    }
}

using Korvane.Game.Core.Vehicle.StateListener;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>The light that a head lamp throws on the road. Stands on the light itself.</summary>
public sealed class VehicleHeadlight : Component
{
    private const float HighBeamGain = 2;

    private Light _light = null!; // set when the lamp is created
    private float _intensity;

    public float LowBeamRange { get; init; } = 28;
    public float HighBeamRange { get; init; } = 48;

    /// <summary>Follows the vehicle's switches from now on.</summary>
    public void Follow(IVehicleLightsStateListener listener)
    {
        listener.LowBeamsChanged += _ => UpdateLight(listener.IsLowBeamsActive, listener.IsHighBeamsActive);
        listener.HighBeamsChanged += _ => UpdateLight(listener.IsLowBeamsActive, listener.IsHighBeamsActive);
        UpdateLight(listener.IsLowBeamsActive, listener.IsHighBeamsActive);
    }

    protected override void OnCreated()
    {
        _light = Object.Get<Light>();
        _intensity = _light.Intensity;
    }

    private void UpdateLight(bool isLow, bool isHigh)
    {
        _light.Enabled = isLow || isHigh;
        (_light.Range, _light.Intensity) = isHigh ? (HighBeamRange, _intensity * HighBeamGain) : (LowBeamRange, _intensity);
    }
}

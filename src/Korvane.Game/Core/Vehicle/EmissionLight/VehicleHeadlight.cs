using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>The light that a head lamp throws on the road, or the shine around it. Stands on the light itself.</summary>
public sealed class VehicleHeadlight : Component
{
    private const float LeastIntensity = 0.05f;

    private Light _light = null!; // set when the lamp is created, like the next
    private float _defaultIntensity;
    private bool _isLow, _isHigh;

    /// <summary>Times the usual ranges of low and high beam. 0 for a mere shine, which keeps its shape.</summary>
    public float Reach { get; init; } = 1;

    /// <summary>Times as bright on high beam.</summary>
    public float HighBeamGain { get; init; } = 1;

    /// <summary>The glasses that it comes out of. Each broken one takes its share of the light.</summary>
    public IReadOnlyList<VehicleEmissionLight> Lamps { get; init; } = [];

    public bool IsBroken => Lamps.Count > 0 && WholeShare() == 0;

    /// <summary>On or off, whatever the switches say: behind a flap the light waits for it.</summary>
    public bool? IsHeldOn
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>Follows the vehicle's switches from now on.</summary>
    public void Follow(IVehicleLightsStateListener listener)
    {
        listener.LowBeamsChanged += Update;
        listener.HighBeamsChanged += Update;
        Update(default);

        void Update(bool _) => UpdateLight(listener.IsLowBeamsActive, listener.IsHighBeamsActive);
    }

    public void UpdateLight(bool isLow, bool isHigh)
    {
        (_isLow, _isHigh) = (isLow, isHigh);
        Show();
    }

    protected override void OnCreated()
    {
        _light = Object.Get<Light>();
        _defaultIntensity = _light.Intensity;
        foreach (var lamp in Lamps)
            lamp.BrokenChanged += Show;
    }

    private void Show()
    {
        _light.Intensity = _defaultIntensity * WholeShare() * (_isHigh ? HighBeamGain : 1);
        _light.Enabled = (IsHeldOn ?? (_isLow || _isHigh)) && _light.Intensity >= LeastIntensity;
        if (Reach <= 0)
            return;

        _light.Range = Reach * (_isHigh ? Constants.Vehicles.HighBeamRange : Constants.Vehicles.LowBeamRange);
        _light.Angle = _isHigh ? Constants.Vehicles.HighBeamSpotAngle : Constants.Vehicles.LowBeamSpotAngle;
        Transform.LocalEuler = _isHigh ? default : Constants.Vehicles.LowBeamLocalAngle;
    }

    private float WholeShare()
    {
        var broken = 0f;
        for (var i = 0; i < Lamps.Count; i++)
            broken += Lamps[i].IsBroken ? 1 : 0;

        return 1 - broken / Math.Max(Lamps.Count, 1);
    }
}

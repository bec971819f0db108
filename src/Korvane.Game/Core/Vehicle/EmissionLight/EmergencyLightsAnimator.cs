using Korvane.Game.Core.Vehicle.Network;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>The flicker on the roof, as long as the siren is on. Stands on the part that carries the lamps.</summary>
public sealed class EmergencyLightsAnimator : Component, IUpdate
{
    private const float FlickerSeconds = 0.18f, Intensity = 6;

    private VehicleEmissionLight[] _lamps = []; // both are set when the model is created
    private NetworkVehicle? _vehicle;
    private int _shown = -1; // which half flickers; −1 for none

    public void Update(float delta)
    {
        var now = _vehicle is { IsEmergencyLightsActive: true } ? (int)(Host.Time.ScaledTime / FlickerSeconds) % 2 : -1;
        if (now < 0)
            Rest();
        if (now == _shown)
            return;

        _shown = now;
        for (var i = 0; i < _lamps.Length; i++)
            _lamps[i].SetIntensity(now >= 0 && (i % 2 == now || _lamps.Length == 1 && now == 0) ? Intensity : 0);
    }

    protected override void OnCreated()
    {
        _vehicle = Object.FindInParent<NetworkVehicle>();
        _vehicle?.EmergencyStateChanged += OnStateChanged;
        _lamps = [.. Object.FindAll<VehicleEmissionLight>().Where(lamp => lamp.Serves(ELightType.External))];
    }

    protected override void OnDestroyed() => _vehicle?.EmergencyStateChanged -= OnStateChanged;

    private void OnStateChanged(bool isOn) => Resume();
}

/*
 * Presents a motorcycle's controller and lights in the same terms as a car's. Driving state is
 * read from the controller at each call. Lamp state and lamp events belong to the lights
 * component, so nothing has to be observed or raised here. OnCreated fetches both, and must run
 * before anything is read or subscribed.
 */
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;

namespace Korvane.Game.Core.Vehicle.StateListener;

public sealed class MotoStateListener : VehicleStateListener, IVehicleLightsStateListener, IVehicleIndicatorsStateListener
{
    /// <summary>Metres per second. A standing one trembles, and the camera would turn round each time.</summary>
    private const float LeastSpeed = 0.3f;

    private BaseMotoController _controller = null!; // both are set when the motorcycle is created
    private VehicleLightsInputController _lights = null!;

    public override float Speed => _controller.Speed;
    public override float MaxSpeed => _controller.MaxSpeed;
    public override bool BrakePressed => _controller.HasBrakeInput;
    /// <summary>
    /// Rolling back at 0.2 doesn't count as reversing, at 0.5 it does.
    /// </summary>
    public override bool DirectionReversed => _controller.VelocitySpeed < -LeastSpeed;
    public override bool IsChangingGear => false;
    public bool IsLowBeamsActive => _lights.IsLowBeamsActive;
    public bool IsHighBeamsActive => _lights.IsHighBeamsActive;
    public EIndicatorsState IndicatorsState => _lights.IndicatorsState;

    /// <summary>
    /// Listeners are stored in _lights, not here, so subscribing before OnCreated would fail on
    /// null. Removing must reach the same object.
    /// </summary>
    public event Action<bool>? LowBeamsChanged { add => _lights.LowBeamsChanged += value; remove => _lights.LowBeamsChanged -= value; }
    public event Action<bool>? HighBeamsChanged { add => _lights.HighBeamsChanged += value; remove => _lights.HighBeamsChanged -= value; }

    public event Action<EIndicatorsState>? IndicatorsStateChanged
    {
        add => _lights.IndicatorsStateChanged += value;
        remove => _lights.IndicatorsStateChanged -= value;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (_controller, _lights) = (Object.Get<BaseMotoController>(), Object.Get<VehicleLightsInputController>());
    }
}

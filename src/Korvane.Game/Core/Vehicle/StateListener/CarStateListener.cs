/*
 * Presents a car's controller and network vehicle as the state that sound, lamps and screens read.
 * Properties read their source at each call and store nothing. Initialize hands the lamp and
 * indicator getters to Observe with callbacks that raise the events. OnCreated has to fetch the
 * controller before any of these getters is read.
 */
using Korvane.Game.Core.Vehicle.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.StateListener;

public sealed class CarStateListener : VehicleStateListener, IVehicleLightsStateListener, IVehicleIndicatorsStateListener
{
    private const float LeastBrake = 0.1f;

    private CarController _controller = null!; // set when the car is created

    public override float Speed => _controller.SpeedKmh;
    public override float MaxSpeed => _controller.MaxSpeedKmh;
    /// <summary>
    /// A light touch doesn't count: 0.05 is no braking, 0.1 is.
    /// </summary>
    public override bool BrakePressed => _controller.Brake >= LeastBrake;
    public override bool DirectionReversed => _controller.Direction < 0;
    public override bool IsChangingGear => _controller.IsChangingGear;
    public bool IsEmergencyLightsActive => Object.Get<NetworkVehicle>().IsEmergencyLightsActive;
    public bool IsLowBeamsActive => _controller.LowBeam;
    public bool IsHighBeamsActive => _controller.HighBeam;
    /// <summary>
    /// A plain cast, so the controller's numbers must keep matching the enum's.
    /// </summary>
    public EIndicatorsState IndicatorsState => (EIndicatorsState)_controller.Indicators;

    public event Action<bool>? EmergencyLightsChanged;
    public event Action<bool>? LowBeamsChanged;
    public event Action<bool>? HighBeamsChanged;
    public event Action<EIndicatorsState>? IndicatorsStateChanged;

    public override void Initialize()
    {
        base.Initialize();
        // The network vehicle announces this change itself, so it is passed on rather than
        // observed.
        Object.Get<NetworkVehicle>().EmergencyStateChanged += isOn => EmergencyLightsChanged?.Invoke(isOn);
        Observe(() => IsLowBeamsActive, isOn => LowBeamsChanged?.Invoke(isOn));
        Observe(() => IsHighBeamsActive, isOn => HighBeamsChanged?.Invoke(isOn));
        Observe(() => IndicatorsState, state => IndicatorsStateChanged?.Invoke(state));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _controller = Object.Get<CarController>();
    }
}

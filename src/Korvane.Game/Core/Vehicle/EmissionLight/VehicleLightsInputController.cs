using Korvane.Game.Core.Vehicle.StateListener;
using Quillon;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>A motorcycle's switches for lamps and indicators. They stay as the last rider left them.</summary>
public sealed class VehicleLightsInputController : Component, IVehicleLightsStateListener, IVehicleIndicatorsStateListener
{
    private CarInputManager _input = null!; // comes by injection
    private bool _isInputEnabled;

    public bool IsLowBeamsActive { get; private set; }
    public bool IsHighBeamsActive { get; private set; }
    public EIndicatorsState IndicatorsState { get; private set; }

    public event Action<bool>? LowBeamsChanged;
    public event Action<bool>? HighBeamsChanged;
    public event Action<EIndicatorsState>? IndicatorsStateChanged;

    public void Construct(CarInputManager input) => _input = input;

    /// <summary>The local player's keys count.</summary>
    public void SetCanControl(bool canControl)
    {
        if (_isInputEnabled == canControl)
            return;

        _isInputEnabled = canControl;
        if (canControl)
        {
            _input.LowBeam += OnLowBeam;
            _input.HighBeam += OnHighBeam;
            _input.LeftIndicator += OnLeft;
            _input.RightIndicator += OnRight;
            _input.HazardLights += OnHazard;
        }
        else
        {
            _input.LowBeam -= OnLowBeam;
            _input.HighBeam -= OnHighBeam;
            _input.LeftIndicator -= OnLeft;
            _input.RightIndicator -= OnRight;
            _input.HazardLights -= OnHazard;
        }
    }

    /// <summary>Off, low, low and high.</summary>
    public void TurnLight() =>
        ApplyReplicatedState(IndicatorsState, !IsHighBeamsActive, !IsHighBeamsActive && IsLowBeamsActive);

    /// <summary>Tells only what is different.</summary>
    public void ApplyReplicatedState(EIndicatorsState indicators, bool lowBeams, bool highBeams)
    {
        if (IsLowBeamsActive != lowBeams)
            LowBeamsChanged?.Invoke(IsLowBeamsActive = lowBeams);
        if (IsHighBeamsActive != highBeams)
            HighBeamsChanged?.Invoke(IsHighBeamsActive = highBeams);
        if (IndicatorsState != indicators)
            IndicatorsStateChanged?.Invoke(IndicatorsState = indicators);
    }

    protected override void OnDisabled() => SetCanControl(false);

    private void OnLowBeam() => ApplyReplicatedState(IndicatorsState, !IsLowBeamsActive, IsHighBeamsActive);
    private void OnHighBeam() => ApplyReplicatedState(IndicatorsState, IsLowBeamsActive, !IsHighBeamsActive);
    private void OnLeft() => Indicate(EIndicatorsState.Left);
    private void OnRight() => Indicate(EIndicatorsState.Right);
    private void OnHazard() => Indicate(EIndicatorsState.All);

    private void Indicate(EIndicatorsState state) => ApplyReplicatedState(
        IndicatorsState == state ? EIndicatorsState.Off : state, IsLowBeamsActive, IsHighBeamsActive);
}

/*
 * Holds a motorcycle's beam and indicator switches and raises an event for each that changes. The
 * rider's keys, TurnLight and TurnHazard work out the wanted combination and hand it to
 * ApplyReplicatedState, which compares it with the present one. Construct must run before
 * SetCanControl or OnDisabled, since both use the keys it makes.
 */
using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>A motorcycle's switches for lamps and indicators. They stay as the last rider left them.</summary>
public sealed class VehicleLightsInputController : Component, IVehicleLightsStateListener, IVehicleIndicatorsStateListener
{
    private LampKeys _keys = null!; // set by injection

    public bool IsLowBeamsActive { get; private set; }
    public bool IsHighBeamsActive { get; private set; }
    public EIndicatorsState IndicatorsState { get; private set; }

    public event Action<bool>? LowBeamsChanged;
    public event Action<bool>? HighBeamsChanged;
    public event Action<EIndicatorsState>? IndicatorsStateChanged;

    public void Construct(CarInputManager input) => _keys = new(input,
        () => ApplyReplicatedState(IndicatorsState, !IsLowBeamsActive, IsHighBeamsActive),
        () => ApplyReplicatedState(IndicatorsState, IsLowBeamsActive, !IsHighBeamsActive), Indicate);

    /// <summary>The local player's keys count.</summary>
    public void SetCanControl(bool canControl) => _keys.IsHeld = canControl;

    /// <summary>Off, low, low and high.</summary>
    public void TurnLight() =>
        ApplyReplicatedState(IndicatorsState, !IsHighBeamsActive, !IsHighBeamsActive && IsLowBeamsActive);

    public void TurnHazard() => Indicate(EIndicatorsState.All);

    /// <summary>Tells only what is different.</summary>
    public void ApplyReplicatedState(EIndicatorsState indicators, bool lowBeams, bool highBeams)
    {
        // The assignment is in the argument, so handlers find the new value in the property. The
        // low beam goes first: when both go off, its handlers still see the high beam on until the
        // next event.
        if (IsLowBeamsActive != lowBeams)
            LowBeamsChanged?.Invoke(IsLowBeamsActive = lowBeams);
        if (IsHighBeamsActive != highBeams)
            HighBeamsChanged?.Invoke(IsHighBeamsActive = highBeams);
        if (IndicatorsState != indicators)
            IndicatorsStateChanged?.Invoke(IndicatorsState = indicators);
    }

    protected override void OnDisabled() => SetCanControl(false);

    /// <summary>
    /// The same state again turns the indicators off; Left during All changes to Left.
    /// </summary>
    private void Indicate(EIndicatorsState state) => ApplyReplicatedState(
        IndicatorsState == state ? EIndicatorsState.Off : state, IsLowBeamsActive, IsHighBeamsActive);
}

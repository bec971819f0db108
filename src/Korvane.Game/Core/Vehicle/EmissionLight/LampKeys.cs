/*
 * Ties the driver's lamp and indicator inputs to the given callbacks. Setting IsHeld to true
 * subscribes them, setting it to false takes the same ones off again, and the three indicator keys
 * share one callback that gets the state asked for.
 */
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

/// <summary>The local driver's keys for lamps and indicators, which act on a vehicle only while its driver holds it.</summary>
internal sealed class LampKeys(CarInputManager input, Action lowBeam, Action highBeam, Action<EIndicatorsState> indicate)
{
    private bool _isHeld;

    public bool IsHeld
    {
        get => _isHeld;
        set
        {
            // Without this check a second true would subscribe twice, and one press would toggle a
            // beam on and off again.
            if (_isHeld == value)
                return;

            _isHeld = value;
            if (value)
            {
                input.LowBeam += lowBeam;
                input.HighBeam += highBeam;
                input.LeftIndicator += Left;
                input.RightIndicator += Right;
                input.HazardLights += All;
            }
            else
            {
                input.LowBeam -= lowBeam;
                input.HighBeam -= highBeam;
                input.LeftIndicator -= Left;
                input.RightIndicator -= Right;
                input.HazardLights -= All;
            }
        }
    }

    private void Left() => indicate(EIndicatorsState.Left);
    private void Right() => indicate(EIndicatorsState.Right);
    private void All() => indicate(EIndicatorsState.All);
}

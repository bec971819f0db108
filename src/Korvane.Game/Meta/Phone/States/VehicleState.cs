using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>The player's vehicles at a glance. The home screen's sign opens their window instead.</summary>
/// <param name="ownership">Null in a city without owned vehicles.</param>
public sealed class VehicleState(BasePhoneStateContainer container, VehicleOwnershipService? ownership)
    : BasePhoneState<VehicleView>(container)
{
    public override void Enter()
    {
        base.Enter();
        ShowReturnButton(OnReturnPerformed);
        ScreenView.SetItems([]);
        ownership?.CreateMyVehiclesViewData(ScreenView.SetItems);
    }

    public override void Exit()
    {
        base.Exit();
        ScreenView.Clear();
        HideReturnButton();
    }
}

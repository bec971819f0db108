/*
 * Offers a trade, fixed sums of money or a banishment to one passenger of the vehicle the player
 * sits in. SetContext must be called before the ring opens, as every action works on the vehicle
 * and passenger it stored. The private Add wraps each action in a check at the press that both
 * players are still in that vehicle, and reports the seat as left if they aren't.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.RadialMenu;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Meta.Trade;
using static Korvane.Game.Core.RadialMenu.ButtonHandlers.EPassengerTradeRadialButton;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>What can be done with somebody in the same vehicle.</summary>
public sealed class VehiclePassengerTradeRadialMenuButtonsHandler(IVehicleInteractionService vehicles) : BaseRadialMenuButtonsHandler
{
    private IVehicle? _vehicle; // both are set before the ring opens
    private IPlayer? _passenger;

    public void SetContext(IVehicle vehicle, IPlayer passenger) => (_vehicle, _passenger) = (vehicle, passenger);

    protected override void AddActions()
    {
        // The button's id is 0, so the sum is written out in each action and isn't derived from
        // the enum.
        Add(Money100, passenger => Ask<TradeService>(trade => trade.FastMoneyTrade(passenger, 100)));
        Add(Money250, passenger => Ask<TradeService>(trade => trade.FastMoneyTrade(passenger, 250)));
        Add(Money500, passenger => Ask<TradeService>(trade => trade.FastMoneyTrade(passenger, 500)));
        Add(Money1000, passenger => Ask<TradeService>(trade => trade.FastMoneyTrade(passenger, 1000)));
        Add(Trade, passenger => Ask<TradeService>(trade => trade.StartTrade(passenger)));
        Add(Banish, passenger => Ask<IVehicleInteractionService>(service => service.RequestBanish(passenger)));
    }

    protected override void OnHandleOpen()
    {
        // Covers a null seat as well, so Banish stays on just for a player known to be at the
        // wheel.
        if (vehicles is not { InVehicle: true, Seat.IsDriver: true })
            Presenter.DeactivateViewButton((int)Banish);
    }

    /// <summary>
    /// The inner call has a lambda without parameters, so it goes to the base class and not back to
    /// this overload.
    /// </summary>
    private void Add(EPassengerTradeRadialButton button, Action<IPlayer> action) => Add(button, () =>
    {
        // The vehicle is compared too, since the player may have changed to another one while the
        // ring was open. Before SetContext both fields are null, which ends in the report.
        if (_vehicle is { Transform.Object.IsDestroyed: false } vehicle && vehicles.InVehicle && vehicles.Vehicle == vehicle
            && _passenger is { IsLocalPlayer: false, Transform.Object.IsDestroyed: false } passenger && vehicle.NetworkSeats.ContainsPlayer(passenger))
            action(passenger);
        else
            Get<VehicleRadialMenuService>().ReportSeatLeft();
    });
}

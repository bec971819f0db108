using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>How the local player gets into vehicles and out of them.</summary>
public interface IVehicleInteractionService
{
    /// <summary>The player sits. <see cref="InVehicle"/> follows right after.</summary>
    event Action? Entered;

    /// <summary>The player leaves the seat; the way out only begins.</summary>
    event Action? Exited;

    /// <summary>The next step of getting in or out, before it does anything.</summary>
    event Action<IState>? StateChanged;

    bool InVehicle { get; }

    /// <summary>On the way in or out.</summary>
    bool IsInTransition { get; }

    /// <summary>The vehicle asked for last. It stays after getting out, so look at <see cref="InVehicle"/> first.</summary>
    IVehicle? Vehicle { get; }

    IVehicleSeat? Seat { get; }

    void GetIn(bool isDriver);
    void GetOut();

    /// <summary>Puts the player on foot at once, whatever was going on.</summary>
    void BreakInteraction();

    void TurnEngine();
    void RequestBanish(IPlayer passenger);
    void RequestPutOutHandcuffed(uint vehicleNetId, uint targetNetId);

    /// <summary>The passengers in handcuffs.</summary>
    bool ContainsHandcuffed(IVehicle vehicle, out List<IPlayer> handcuffed);
}

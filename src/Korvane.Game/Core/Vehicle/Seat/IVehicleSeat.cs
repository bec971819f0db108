using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon;

namespace Korvane.Game.Core.Vehicle.Seat;

/// <summary>The side of the vehicle from which somebody gets in.</summary>
public enum ESitSide
{
    Left = 0,
    Right = 1,
    Both = 2,
}

/// <summary>A place in a vehicle, and the way there.</summary>
public interface IVehicleSeat
{
    /// <summary>Its number in the vehicle, known to the server.</summary>
    int Index { get; }

    /// <summary>Where the sitter is attached.</summary>
    Transform Transform { get; }

    ESitSide SitSide { get; }
    bool IsUsed { get; }
    bool IsDriver { get; }
    bool HasDoor { get; }

    void ChangeUsedState(bool isUsed);

    /// <summary>Which animation of the player shows this step; false when the seat has none for it.</summary>
    bool TryGetAnimationId(EVehicleAnimationState animationType, out string animationId);

    ESitSide GetSitSide(Vector3 playerPosition);
    void EnableAnimator(IPlayer player);
    void DisableAnimator(IPlayer player);
}

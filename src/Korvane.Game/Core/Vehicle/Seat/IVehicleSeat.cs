using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States.VehicleState;
using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Core.Vehicle.VehicleSystem;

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

    /// <summary>Null when one simply sits down, like the next.</summary>
    IVehicleDoor? Door { get; }

    int? DoorIndex { get; }

    /// <summary>The number of the one past which the way from the door leads; null for none.</summary>
    int? SeatBefore { get; }

    bool HasDoor => Door is not null;

    void ChangeUsedState(bool isUsed);

    /// <summary>False when this step is skipped.</summary>
    bool TryGetAnimation(EVehicleAnimationState animationType, [NotNullWhen(true)] out VehicleAnimation? animation);

    /// <summary>Left or right, whichever is nearer when both will do.</summary>
    ESitSide GetSitSide(Vector3 playerPosition);

    bool TryGetKeyPoint(ESitSide sitSide, [NotNullWhen(true)] out BoardingKeyPoint? point);

    /// <summary>The first point with room for somebody who gets out.</summary>
    bool TryGetEmptyPoint(PlayerColliderData colliderData, GameObject player, [NotNullWhen(true)] out BoardingKeyPoint? point);

    /// <summary>Of exactly this class.</summary>
    bool TryGetAnimator<T>([NotNullWhen(true)] out T? animator) where T : class, IVehiclePlayerAnimator;

    void EnableAnimator(IPlayer player);
    void DisableAnimator(IPlayer player);
}

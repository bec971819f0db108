using Korvane.Game.Core.Weapon.System;
using VehicleState = Korvane.Game.Core.Player.States.VehicleState.VehicleState;

namespace Korvane.Game.Core.Player.Network;

/// <summary>What another machine may claim about a player. The rest becomes the nearest harmless value.</summary>
public sealed partial class SyncDataFromClient
{
    private const float MaxForwardSpeed = 100;
    private const float MaxVerticalSpeed = 200;
    private const int MaxAnimationIdLength = 64;
    private const byte MaxMeleeCombatAnimationId = 31;

    private static Vector3 CheckDirection(Vector3 direction)
    {
        if (!float.IsFinite(direction.X) || !float.IsFinite(direction.Y) || !float.IsFinite(direction.Z))
            return Vector3.Zero;

        // The length first, since huge numbers have no finite square.
        var largest = Math.Max(Math.Abs(direction.X), Math.Max(Math.Abs(direction.Y), Math.Abs(direction.Z)));
        return largest <= 1 && direction.LengthSquared() <= 1 ? direction : Vector3.Normalize(direction / largest);
    }

    private static float CheckForwardSpeed(float speed) => float.IsFinite(speed) ? Math.Clamp(speed, 0, MaxForwardSpeed) : 0;

    private static float CheckVerticalSpeed(float speed) =>
        float.IsFinite(speed) ? Math.Clamp(speed, -MaxVerticalSpeed, MaxVerticalSpeed) : 0;

    private static int CheckTurn(int direction) => Math.Clamp(direction, -1, 1);

    private static byte CheckMeleeCombat(byte id) => id <= MaxMeleeCombatAnimationId ? id : (byte)0;

    private static string CheckId(string? id) => id is { Length: <= MaxAnimationIdLength } ? id : "";

    private static T CheckEnum<T>(T value) where T : struct, Enum => Defined<T>.Values.Contains(value) ? value : default;

    private static VehicleState.SyncData CheckVehicle(VehicleState.SyncData data) =>
        data with { State = CheckEnum(data.State), AnimationId = CheckId(data.AnimationId) };

    /// <summary>Shots and the raising of a weapon are reported in another way.</summary>
    private static EWeaponAnimationStateType CheckWeapon(EWeaponAnimationStateType state) =>
        state is >= EWeaponAnimationStateType.None and <= EWeaponAnimationStateType.Reload ? state : EWeaponAnimationStateType.None;

    /// <summary>The runtime's own list is made anew after each collection.</summary>
    private static class Defined<T> where T : struct, Enum
    {
        public static readonly HashSet<T> Values = [.. Enum.GetValues<T>()];
    }
}

using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.PlayerEffects;

/// <summary>What an electric shock does.</summary>
public sealed record ShockEffectConfig
{
    /// <summary>What nobody can do meanwhile.</summary>
    public IReadOnlyList<EPossibility> BlockedPossibilities { get; init; } =
    [
        EPossibility.Move, EPossibility.Run, EPossibility.Jump, EPossibility.MeleeCombat, EPossibility.WeaponHandle,
        EPossibility.VehicleGetIn, EPossibility.Carry, EPossibility.Fishing, EPossibility.UseInventory, EPossibility.PlayActionAnimation,
        EPossibility.Shop, EPossibility.EnterToInterior,
        EPossibility.GodMode, EPossibility.Spectate, // or staff would hang in the air
    ];

    /// <summary>Seconds, for a shock that names no time of its own.</summary>
    public float DefaultDuration { get; init; } = 3;
}

/// <summary>Something that a weapon does besides the damage.</summary>
public interface IEffectData;

/// <param name="Duration">Seconds; 0 is the usual time.</param>
public readonly record struct ShockEffectData(float Duration) : IEffectData;

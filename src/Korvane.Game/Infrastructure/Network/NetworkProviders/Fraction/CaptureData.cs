using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>A fight of two gangs for a territory, as its screen shows it.</summary>
public readonly record struct CaptureData(EFraction AttackerId, EFraction DefenderId, uint CaptureSeconds, uint KillsCap);

/// <summary>
/// Which fight somebody is in, and on whose side. Two are == when the fight is the same; Equals, by which news are told from
/// what is known, also looks at the side.
/// </summary>
public readonly struct CaptureSides(EFraction playerFractionId, EFraction attackerFractionId, EFraction defenderFractionId) : IEquatable<CaptureSides>
{
    public readonly EFraction PlayerFractionId = playerFractionId;
    public readonly EFraction AttackerFractionId = attackerFractionId;
    public readonly EFraction DefenderFractionId = defenderFractionId;

    public bool IsFight => this != default;

    public static bool operator ==(CaptureSides one, CaptureSides other) =>
        one.AttackerFractionId == other.AttackerFractionId && one.DefenderFractionId == other.DefenderFractionId;

    public static bool operator !=(CaptureSides one, CaptureSides other) => !(one == other);

    public bool Equals(CaptureSides other) => this == other && PlayerFractionId == other.PlayerFractionId;

    public override bool Equals(object? obj) => obj is CaptureSides other && Equals(other);

    public override int GetHashCode() => HashCode.Combine(PlayerFractionId, AttackerFractionId, DefenderFractionId);
}

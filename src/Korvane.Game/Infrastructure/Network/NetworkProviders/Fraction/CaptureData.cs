using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>A fight of two gangs for a territory, as its screen shows it.</summary>
public readonly record struct CaptureData(EFraction AttackerId, EFraction DefenderId, uint CaptureSeconds, uint KillsCap);

/// <summary>Which fight somebody is in, and on whose side. Two are equal when the fight is the same.</summary>
public readonly record struct CaptureSides(
    EFraction PlayerFractionId, EFraction AttackerFractionId, EFraction DefenderFractionId)
{
    public bool IsFight => AttackerFractionId != EFraction.None || DefenderFractionId != EFraction.None;

    public bool Equals(CaptureSides other) =>
        AttackerFractionId == other.AttackerFractionId && DefenderFractionId == other.DefenderFractionId;

    public override int GetHashCode() => HashCode.Combine(AttackerFractionId, DefenderFractionId);
}

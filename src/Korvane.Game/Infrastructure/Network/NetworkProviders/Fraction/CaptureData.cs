using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>A fight of two gangs for a territory, as its screen shows it.</summary>
public readonly record struct CaptureData(EFraction AttackerId, EFraction DefenderId, uint CaptureSeconds, uint KillsCap);

public readonly record struct CaptureSides(
    EFraction PlayerFractionId, EFraction AttackerFractionId, EFraction DefenderFractionId);

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>A square of the city around a position, and the gang that holds it.</summary>
public sealed record GangRegion(uint Id, EFraction Code, Vector3 Position, float Size)
{
    public string NameKey => $"_territory{Id}";
}

/// <summary>One that is being fought for.</summary>
public readonly record struct CaptureGangRegion(uint Id);

public readonly record struct PlayerCaptureStats(uint KillCount, uint DeathCount);

namespace Korvane.Game.Core.AdminNametags;

/// <summary>What admins read above a head. The armour goes from 0 to 1.</summary>
public readonly record struct AdminNametagData(
    string? Nick, bool HasFraction, string? FractionNameKey, int Rank, float ArmorPercent);

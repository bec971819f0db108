namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

public readonly record struct AchievementData(string? AchievementId, uint TotalProgress, long CurrentProgress, bool IsUnlocked);

/// <summary>A level, and how much of the way to the next one is done.</summary>
public readonly record struct ExperienceData(uint Level, uint Experience, uint MaxExperience);

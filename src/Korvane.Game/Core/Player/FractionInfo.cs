using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Work;

namespace Korvane.Game.Core.Player;

/// <summary>The faction that a player belongs to; ranks count from 1.</summary>
public readonly record struct FractionInfo(
    bool HasFraction, uint Id, EFraction Code, string? NameKey, uint Rank, EFractionFeature[]? Features, EWorkType WorkType);

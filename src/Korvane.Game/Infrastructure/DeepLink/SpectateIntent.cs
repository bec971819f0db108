namespace Korvane.Game.Infrastructure.DeepLink;

/// <summary>Somebody who looks after the city wants to watch a player, perhaps because of a report.</summary>
/// <param name="OrderId">The player's number in the city.</param>
/// <param name="ReportId">0 without a report.</param>
public readonly record struct SpectateIntent(int ServerId, uint OrderId, uint ReportId)
{
    public bool IsValid => ServerId >= 1 && OrderId != 0;
}

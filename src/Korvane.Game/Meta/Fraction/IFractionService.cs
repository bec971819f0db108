using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Membership in the player's faction. The server decides all of it.</summary>
public interface IFractionService
{
    void InvitePlayer(IPlayer player);
    void RemovePlayer(IPlayer player);
    void LeaveFraction();
    bool IsPlayerInFraction();

    /// <param name="callback">Gets the ranks from the first on.</param>
    void RequestAvailableChangeRanks(Action<FractionRankData[]> callback);

    /// <param name="rankIndex">Counts from 0, unlike ranks.</param>
    void ChangePlayerRank(IPlayer player, uint rankIndex);

    void OpenFractionView();
    bool IsPlayerHasFeature(EFractionFeature feature);

    /// <summary>On duty for the own faction.</summary>
    bool IsPlayerWorking();
}

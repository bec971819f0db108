using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Fraction;

/// <summary>Membership in the player's faction.</summary>
public interface IFractionService
{
    void OpenFractionView();
    void InvitePlayer(IPlayer player);
    void RemovePlayer(IPlayer player);
    void LeaveFraction();
}

/*
 * Lets other code open the medics' call list and suggest a pill to a player.
 */
using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Fraction.Medic;

public interface IMedicFractionService
{
    void OpenCallsView();
    void SuggestPill(IPlayer player);
}

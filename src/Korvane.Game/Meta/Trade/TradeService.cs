using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Trade;

/// <summary>A swap between two people who stand together.</summary>
public abstract class TradeService
{
    public abstract void StartTrade(IPlayer partner);

    /// <summary>Cash from hand to hand.</summary>
    public abstract void FastMoneyTrade(IPlayer partner, uint amount);
}

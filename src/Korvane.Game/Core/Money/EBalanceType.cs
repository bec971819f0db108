/*
 * Picks one of the three balances in BalanceData.
 */
namespace Korvane.Game.Core.Money;

public enum EBalanceType
{
    Cash = 0,
    Bank = 1,
    Phone = 2,
}

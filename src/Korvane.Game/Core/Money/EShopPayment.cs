/*
 * Lists the ways to pay in a shop, one byte each.
 */
namespace Korvane.Game.Core.Money;

public enum EShopPayment : byte
{
    Cash = 0,
    Bank = 1,
    HardCurrency = 2,
}

namespace Korvane.Game.Core.Money;

/// <summary>What a cash machine keeps: one percent, rounded up, or many small amounts would be free.</summary>
public static class CashMachineFee
{
    public static ulong Of(ulong amount) => amount / 100 + (amount % 100 > 0 ? 1UL : 0);
}

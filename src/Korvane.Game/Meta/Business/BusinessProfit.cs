namespace Korvane.Game.Meta.Business;

/// <summary>What a business leaves its owner, as a share of its first bid.</summary>
public static class BusinessProfit
{
    /// <summary>Hours a day in which its owner's being in the city brings customers.</summary>
    public const int MostBusyHours = 8;

    /// <summary>Dollars that players leave at its counter in an hour; the city gets the rest.</summary>
    public const ulong MostFromPlayers = 30_000;

    private const double Busy = 0.02, Quiet = 0.0025; // each hour

    public static double For(ulong firstBid, double busyHours, double quietHours) => firstBid * (busyHours * Busy + quietHours * Quiet);
}

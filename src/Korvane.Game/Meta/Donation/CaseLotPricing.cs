namespace Korvane.Game.Meta.Donation;

/// <summary>What a prize brings when its winner sells it.</summary>
public static class CaseLotPricing
{
    private const int SellPriceStep = 5;
    private const int RateDigits = 4; // or 0.3, which is a little more than that, would cost a whole step

    public static int GetSellPrice(int valueKv, float sellRate) =>
        (int)Math.Ceiling(Math.Round(valueKv * (double)sellRate, RateDigits, MidpointRounding.ToEven) / SellPriceStep) * SellPriceStep;
}

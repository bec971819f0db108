namespace Korvane.Game.UI.DonationShop;

/// <summary>Pages of the KV shop, from left to right.</summary>
public enum EDonationTab : byte
{
    Main = 0,
    Case = 1,
    Services = 4,
    CurrencyPacks = 5,
    Premium = 6,
}

namespace Korvane.Game.UI.DonationShop;

/// <summary>Tabs of the KV shop.</summary>
public enum EDonationTab : byte
{
    Main = 0,
    Case = 1,
    Services = 4,
    CurrencyPacks = 5,
    Premium = 6,
}

/// <summary>The KV shop. Whoever leads there asks for it as a service that may be missing.</summary>
public abstract class DonationService
{
    public abstract void ShowDonationView(EDonationTab tab);
}

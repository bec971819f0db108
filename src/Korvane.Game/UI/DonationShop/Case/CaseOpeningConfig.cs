using Korvane.Game.Meta.Donation;

namespace Korvane.Game.UI.DonationShop.Case;

public sealed record CaseOpeningConfig
{
    /// <summary>From the sound of the falling case to its blow.</summary>
    public float ImpactDelaySeconds { get; init; } = 0.33f;

    /// <summary>From the blow to the reel.</summary>
    public float LandedDelaySeconds { get; init; } = 2;

    public string OpenEvent { get; init; } = "event:/Case/Drop";
    public MaterialIconKind HardCurrencyIcon { get; init; } = MaterialIconKind.DiamondStone;
    public MaterialIconKind MoneyIcon { get; init; } = MaterialIconKind.CashMultiple;

    /// <summary>How much of the reel each rarity takes. It only makes the show livelier: the prize has been drawn before.</summary>
    public IReadOnlyDictionary<ELotRarity, float> ReelShares { get; init; } = new Dictionary<ELotRarity, float>();
}

using Quillon.Maths;

namespace Korvane.Game.Meta.Donation;

/// <summary>Draws prizes by the weights that players can read, and helps whoever got back too little.</summary>
public sealed class CaseRollService(RandomSource random)
{
    /// <summary>Written beside each draw, so that it can be checked by the rules of its day.</summary>
    public const uint FormulaVersion = 2;

    public CaseRollResult Roll(CaseData caseData, CaseStats stats, CaseEconomySettings settings)
    {
        settings.Validate();
        var lots = caseData.Lots ?? [];
        var deficit = settings.TargetRtp * stats.Spent - stats.Returned;
        if (settings.IsGuaranteeEnabled && deficit >= settings.GuaranteeThreshold && FindCompensations(lots, deficit, settings) is { Length: > 0 } compensations)
            return new(PickWeighted(compensations), deficit, true);

        return new(PickWeighted(lots), deficit, false);
    }

    /// <summary>The big prizes stay a matter of luck.</summary>
    private static CaseLotData[] FindCompensations(CaseLotData[] lots, double deficit, CaseEconomySettings settings)
    {
        var capped = Math.Min(deficit, settings.CompensationCap);
        return Array.FindAll(lots, lot => lot.Rarity is not (ELotRarity.Epic or ELotRarity.Legendary)
            && lot.ValueKv >= capped * settings.BandMin && lot.ValueKv <= capped * settings.BandMax);
    }

    private CaseLotData PickWeighted(CaseLotData[] lots)
    {
        var total = lots.Sum(static lot => (double)lot.Weight);
        if (!(total > 0))
            throw new InvalidOperationException(FormattableString.Invariant($"Case pool of {lots.Length} lots has a total weight of {total}"));

        var rest = random.Value * total;
        foreach (var lot in lots)
        {
            rest -= lot.Weight;
            if (rest <= 0 && lot.Weight > 0)
                return lot;
        }

        return lots[^1];
    }
}

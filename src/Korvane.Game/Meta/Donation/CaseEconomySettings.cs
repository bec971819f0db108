using System.Globalization;

namespace Korvane.Game.Meta.Donation;

/// <summary>How much of what players spend on cases comes back to them, and when luck gets a little help.</summary>
/// <param name="TargetRtp">The share of the spending that should come back as prizes.</param>
/// <param name="WindowSize">Over so many openings.</param>
/// <param name="GuaranteeThreshold">From this much that is missing on.</param>
/// <param name="BandMin">The least worth of a prize that helps, as a share of what is missing.</param>
/// <param name="CompensationCap">More than this is never made up at once.</param>
public readonly record struct CaseEconomySettings(
    double TargetRtp, uint WindowSize, int GuaranteeThreshold, float BandMin, float BandMax, int CompensationCap, bool IsGuaranteeEnabled)
{
    public void Validate()
    {
        if (!(TargetRtp > 0))
            throw Invalid($"Case economy has a target rtp of {TargetRtp}");
        if (WindowSize == 0)
            throw Invalid($"Case economy has an empty statistics window");
        if (!(BandMin > 0 && BandMin <= BandMax))
            throw Invalid($"Case economy has the compensation band {BandMin}..{BandMax}");
        if (CompensationCap <= 0)
            throw Invalid($"Case economy has a compensation cap of {CompensationCap}");
    }

    private static InvalidOperationException Invalid(FormattableString message) => new(message.ToString(CultureInfo.InvariantCulture));
}

/// <summary>What somebody has paid for cases lately, and what the prizes were worth.</summary>
public readonly record struct CaseStats(long Spent, long Returned, uint OpensCount);

/// <param name="Deficit">What was missing before this draw; below 0 for the lucky.</param>
/// <param name="IsGuaranteed">It was drawn among the prizes that make up for bad luck.</param>
public readonly record struct CaseRollResult(CaseLotData Lot, double Deficit, bool IsGuaranteed);

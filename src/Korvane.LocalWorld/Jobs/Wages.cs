using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;

namespace Korvane.LocalWorld.Jobs;

/// <summary>Pays any work: in cash, and a little more to those who have it easier.</summary>
public sealed class Wages(Deals deals, Purses purses, Perks perks)
{
    /// <summary>What they get for it.</summary>
    public ulong For(Holder who, ulong pay) => (ulong)MathF.Round(pay * perks.Of(who).JobPay);

    /// <param name="done">What has been worked. The money is added here.</param>
    /// <param name="steps">What changes hands beside the money, such as a harvest.</param>
    public Task<Refusal?> PayAsync(Fact done, ulong pay, params IEnumerable<Step> steps) => PayOutAsync(done, For(done.Who, pay), steps);

    /// <summary>For money that has been worked out before by <see cref="For"/>, as at the end of a shift.</summary>
    public Task<Refusal?> PayOutAsync(Fact done, ulong wage, params IEnumerable<Step> steps) =>
        deals.CloseAsync(done with { Money = (long)wage }, [purses.Earn(done.Who, wage), .. steps]);
}

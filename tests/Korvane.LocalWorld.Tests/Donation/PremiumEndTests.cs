/*
 * Moves the end of one character's premium back and forth through deals and checks which notices
 * her client hears as the city runs. The list keeps growing through the test, so each assertion
 * also shows that no earlier notice came a second time.
 */
using Korvane.LocalWorld.Donation;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Donation;

public sealed class PremiumEndTests : IDisposable
{
    private const double Hour = 1 / 24.0; // of a day
    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Premium_tells_some_hours_before_it_ends_and_when_it_has_ended_each_once()
    {
        var heard = _city.Enter(1).HearNotices();
        Extend(2 * Hour);
        _city.Run(130);
        Assert.Equal(["_premiumEndsSoon"], heard);

        // Takes back the two hours just given, so the premium is over; extending it afterwards has
        // to bring the warning anew.
        Extend(-2 * Hour);
        _city.Run(130);
        Assert.Equal(["_premiumEndsSoon", "_premiumEnded"], heard);

        Extend(2 * Hour);
        _city.Run(70);
        Assert.Equal(["_premiumEndsSoon", "_premiumEnded", "_premiumEndsSoon"], heard);
    }

    private void Extend(double days)
    {
        using (_city.World.Host.Enter())
            _city.World.Host.Tasks.Detach(_city.Resolve<Deals>().CloseAsync(new(Ada, Verb.Given, "premium"), _city.Resolve<PremiumKeeper>().Extend(Ada, days)));
    }
}

/*
 * Checks what a character gains over time: experience and levels, paydays, and premium with its
 * currency. Facts told to the chronicle, commands and the moving of the world's time set things
 * off on the server; the results are read from what the client was sent and from the purses and
 * the character book. The tests use one character, and some restart the city or block its save
 * file to see what lasts.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Premium;
using Korvane.Game.UI.DonationShop.Tabs;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Experience;

public sealed class ProgressTests : IDisposable
{
    private static readonly Holder Ada = Holder.Character(7);
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Work_raises_levels_that_last_and_what_never_happened_counts_back()
    {
        var seen = Enter();
        Assert.Equal(new ExperienceData(1, 0, 60), seen.Experience);

        Tell(new(Ada, Verb.Landed, Count: 4));
        Assert.Equal(0u, seen.Experience.Experience);
        Tell(new(Ada, Verb.Harvested));
        Assert.Equal(1u, seen.Experience.Experience);
        Tell(new(Ada, Verb.Carried, Count: 62));
        // One point from before and 62 new ones make 63: 60 complete the first level, 3 are left,
        // and the next level needs 120.
        Assert.Equal(new ExperienceData(2, 3, 120), seen.Experience);

        using (_city.World.Host.Enter())
            _city.Resolve<Chronicle>().TakeBack(new(Ada, Verb.Carried, Count: 5));
        _city.Run(0.5);
        // Taking back 5 from 3 goes below the level's start, so the level falls to 1 with 58 of
        // its 60 points.
        Assert.Equal(new ExperienceData(1, 58, 60), seen.Experience);

        Tell(new(Ada, Verb.Carried, Count: 3));
        _city.Restart();
        Assert.Equal(2, _city.Resolve<ICharacterBook>().Find(7)!.Lvl);
        Assert.Equal(1u, Enter().Experience.Experience);
    }

    [Fact]
    public void Newcomers_are_paid_and_others_are_not()
    {
        var seen = Enter();
        Assert.InRange(seen.PaydayTimeRemaining, 3590u, 3600u);
        _city.Say("payday");
        _city.RunUntil(() => Bank == 500);
        _city.Run(60);
        // A new hour has begun with the payday, and a minute of it is gone.
        Assert.InRange(seen.PaydayTimeRemaining, 3530u, 3541u);
        Assert.Equal(1u, seen.Experience.Experience);

        // Sets the level directly, without experience. At level 4 the character is no newcomer any
        // more: the command pays nothing, and the countdown ends at 0.
        _city.Resolve<ICharacterBook>().Find(7)!.Lvl = 4;
        _city.Say("payday");
        _city.Run(1);
        Assert.Equal(500ul, Bank);

        _city.Run(60);
        Assert.Equal(0u, seen.PaydayTimeRemaining);
    }

    [Fact]
    public void A_payday_that_the_disk_refuses_comes_a_minute_later_with_all_that_is_due()
    {
        Enter();
        _city.Say("join medic");
        _city.Say("shift");
        Tell(new(Ada, Verb.TalkedTo, "person 2")); // nobody is paid for standing about
        Live(300);
        var file = Path.Combine(_city.World.Host.Options.DataFolder, "world.json.1");
        // The file has to go first, as no directory can be created under a name that is taken.
        File.Delete(file);
        Directory.CreateDirectory(file); // nothing can be written there
        // With the 300 seconds before, this makes the full hour, so the payday falls due while
        // nothing can be written.
        Live(3300);
        Assert.Equal(0ul, Bank);

        Directory.Delete(file);
        // More than the 500 of a newcomer, so the wage for the shift must be in it as well. The
        // longer run afterwards shows that it is not paid twice.
        _city.RunUntil(() => Bank > 500, 62);
        var paid = Bank;
        _city.Run(70);
        Assert.Equal(paid, Bank);

        void Live(float seconds)
        {
            using (_city.World.Host.Enter())
                _city.Resolve<WorldTime>().Update(seconds);
            _city.Run(1);
        }
    }

    [Fact]
    public void New_levels_and_the_first_supper_bring_premium_once()
    {
        PremiumStateData premium = default;
        Enter().Object.Get<NetworkPremiumProvider>().CatalogChanged += catalog => premium = catalog.State;
        var character = _city.Resolve<ICharacterBook>().Find(7)!;
        // Level 3 brings four days and 100. Falling to 2 and climbing back to 3 adds nothing;
        // level 4 adds two days and 50.
        foreach (var (level, days, kv) in (ReadOnlySpan<(int, int, long)>)[(3, 4, 100), (2, 4, 100), (3, 4, 100), (4, 6, 150)])
        {
            character.Lvl = level;
            _city.Run(6);
            Assert.Equal((days, kv), (DaysLeft(), _city.Resolve<Purses>().KvOf(Ada)));
        }

        _city.Say("quest soup");
        _city.Say("quest done");
        // Seven days on top of the six from the levels.
        _city.RunUntil(() => DaysLeft() == 13);
        _city.Run(6);
        Assert.Equal(13, DaysLeft());

        int DaysLeft() => PremiumTabPageView.GetDaysLeft(premium, _city.World.Host.Time.UtcNow);
    }

    private ulong Bank => _city.Resolve<Purses>().Get(Ada, EBalanceType.Bank);

    private NetworkExperienceProvider Enter() => _city.Enter(7).Client.LocalPlayer!.Object.Find<NetworkExperienceProvider>()!;

    private void Tell(Fact fact)
    {
        using (_city.World.Host.Enter())
            _city.Resolve<Chronicle>().Tell(fact);
        _city.Run(0.5);
    }
}

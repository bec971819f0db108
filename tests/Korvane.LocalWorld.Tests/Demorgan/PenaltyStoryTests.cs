/*
 * These tests check that situations, penalties and waiting times survive or end properly when a
 * player falls, leaves or comes back, or when the city restarts. They work mostly on the world's
 * own services, entering the host first where they change its state directly, and then run the
 * city so that tasks and timers move on. A refusal is returned as an object and null means that
 * nothing stands in the way, so many assertions ask for null. Players and services taken before a
 * departure or a restart belong to the time before it and have to be fetched again afterwards.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Demorgan;

/// <summary>What becomes of work, trades and waiting times when something comes between.</summary>
public sealed class PenaltyStoryTests : IDisposable
{
    private readonly TestCity _city = new();
    /// <summary>
    /// Characters 7 and 8 during their first stay. Once somebody has left, Object is null and the
    /// new stay has to be asked for with Player.
    /// </summary>
    private readonly WorldPlayer _ada, _ben;
    private readonly Situations _situations;

    public PenaltyStoryTests()
    {
        _city.Enter(7);
        _city.Enter(8);
        (_ada, _ben) = (Player(7), Player(8));
        _situations = _city.Resolve<Situations>();
    }

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData("falls")]
    [InlineData("leaves")]
    public void A_trade_ends_for_both_when_one_of_them(string what)
    {
        using var entered = _city.World.Host.Enter();
        // The handler below refers to the trade itself, which has a value only after Add has
        // returned.
        Situation trade = null!;
        // Ended is given whoever dropped out and ends the trade for the other: when Ada falls, it
        // ends for Ben.
        trade = _situations.Add(new("test trade", "_busyTrading")
        {
            Needs = [EPossibility.UseInventory], Group = "business", Ended = who => _situations.End(who == _ada ? _ben : _ada, trade),
        });
        // Ben begins only if Ada was not refused, so null means that both are trading.
        Assert.Null(_situations.Begin(_ada, trade) ?? _situations.Begin(_ben, trade));

        // Either way it is Ada who drops out, and Ben has to be released without doing anything.
        if (what == "falls")
            _city.Resolve<Bodies>().Hurt(_ada, int.MaxValue, EHitType.Environment);
        else
            _city.World.Host.Get<NetworkServer>().Dismiss(_ada.Connection, EDisconnectReason.ServerRestarting);
        _city.RunUntil(() => !_situations.Has(_ben, trade), 60);
        Assert.False(_situations.Has(_ada, trade));
        Assert.Null(_situations.Check(_ben, EPossibility.UseInventory));
    }

    [Fact]
    public void An_officer_seizes_and_jails_and_nobody_slips_out_by_leaving()
    {
        var (deals, stores, purses) = (_city.Resolve<Deals>(), _city.Resolve<Stores>(), _city.Resolve<Purses>());
        var duty = _situations.Add(new("test duty", "_onDuty") { Group = "work" });
        using (_city.World.Host.Enter())
        {
            // Nobody waits for this deal here; the short run below gives it time to hand over two
            // of item 4 and 100 in money.
            _city.World.Host.Tasks.Detach(deals.CloseAsync(new(_ada.Holder, Verb.Given), stores.Move(Holder.City, _ada.Holder, 4, 2), purses.Pay(Holder.City, _ada.Holder, 100)));
            Assert.Null(_situations.Begin(_ada, duty));
        }

        _city.Run(0.1);
        using (_city.World.Host.Enter())
        {
            // The task is kept and not awaited, so that the jail comes in while the seizure may
            // still be under way. She owns 100 and is billed 300: the deal still succeeds and her
            // purse ends at 0.
            var seizure = deals.CloseAsync(new(_ben.Holder, Verb.Seized, "item 4", 2, With: _ada.Holder),
                stores.Move(_ada.Holder, Holder.City, 4, 2), purses.Bill(_ada.Holder, Holder.City, 300));
            _city.Resolve<Jail>().Send(_ada, 30, "Edda", "parking");
            // The city runs until the task is done before Result is read. Otherwise Result would
            // block the very thread that keeps the city going.
            _city.RunUntil(() => seizure.IsCompleted);
            Assert.Null(seizure.Result);
        }

        Assert.Equal((0u, 0ul), (stores.Of(_ada.Holder).GetCount(4), purses.Get(_ada.Holder)));
        // Going to jail ends the duty as well, not only the freedom to shop.
        Assert.False(_situations.Has(_ada, duty));
        Assert.Equal("_inJail", _situations.Check(_ada, EPossibility.Shop)?.Key);
        _city.Run(5);

        using (_city.World.Host.Enter())
            _city.World.Host.Get<NetworkServer>().Dismiss(_ada.Connection, EDisconnectReason.ServerRestarting);
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(7) is null, 60);
        // Longer than the whole sentence, so time that counted while she was away would have set
        // her free.
        _city.Run(40);
        Assert.Single(_city.Enter(7).Offer!); // any other place would lead into the cell too
        var prisoner = Player(7);
        Assert.Equal("_inJail", _situations.Check(prisoner, EPossibility.Shop)?.Key);
        var cell = prisoner.Get<NetworkCommonProvider>();
        // About 5 of the 30 seconds were served before she left, which leaves 25 at most. The
        // lower end allows for the seconds until she is really gone from the world.
        Assert.InRange(cell.Demorgan.EndNetworkTime - _city.World.Host.Time.RealTime, 15, 26);
        _city.RunUntil(() => !cell.Demorgan.IsActive, 30);
        Assert.Null(_situations.Check(prisoner, EPossibility.Shop));
    }

    [Fact]
    public void Whoever_types_a_reason_that_would_be_cut_is_told_before_anything_happens()
    {
        // 34 words of five letters with 33 spaces between them make 203 letters, just over the
        // 200.
        Assert.Contains("at most 200 letters", _city.Say($"kick {_ben.OrderedId} {string.Join(' ', Enumerable.Repeat("noise", 34))}"));
        _city.Run(1);
        // A kick would have taken Ben's object away within this second.
        Assert.NotNull(_ben.Object);
    }

    [Theory]
    [InlineData("mute {0} 60 rude", EPossibility.ChatWrite, false)]
    [InlineData("mute {0} 60 rude", EPossibility.ChatWrite, true)]
    [InlineData("vehicleban {0} 60 rude", EPossibility.VehicleDriver, true)]
    [InlineData("weaponban {0} 60 rude", EPossibility.WeaponHandle, true)]
    [InlineData("prison {0} 60 rude", EPossibility.Shop, false)]
    [InlineData("prison {0} 60 rude", EPossibility.Shop, true)]
    [InlineData("as {0} knock", EPossibility.UseInventory, true)]
    [InlineData("as {0} cuffs on", EPossibility.UseInventory, false)]
    [InlineData("as {0} cuffs on", EPossibility.UseInventory, true)]
    [InlineData("as {0} cuffs on", EPossibility.UseInventory, true, true)]
    [InlineData("as {0} knock", EPossibility.UseInventory, true, true)]
    public void Neither_a_broken_line_nor_a_restart_sets_anybody_free(string penalty, EPossibility forbidden, bool isRestart, bool isKilled = false)
    {
        // The save is asked for before the penalty is given, so a penalty younger than the last
        // full save has to outlive the restart too.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<WorldState>().Save();
        _city.Say(string.Format(CultureInfo.InvariantCulture, penalty, _ben.OrderedId));
        _city.Run(1);
        // Without this a command that did nothing would only show at the very end.
        Assert.NotNull(_situations.Check(_ben, forbidden));

        if (isRestart)
            _city.Restart(isKilled);
        else
        {
            using (_city.World.Host.Enter())
                _city.World.Host.Get<NetworkServer>().Dismiss(_ben.Connection, EDisconnectReason.ServerRestarting);
            // The old stay has to be over, so that entering again is a real return.
            _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(8) is null, 60);
        }

        _city.Enter(8);
        // Resolved anew, because after a restart the field still holds the service of the city
        // before.
        Assert.NotNull(_city.Resolve<Situations>().Check(Player(8), forbidden));
    }

    [Fact]
    public void Whoever_is_banned_from_driving_has_to_leave_the_wheel()
    {
        var seating = _city.Resolve<Seating>();
        using (_city.World.Host.Enter())
        {
            var car = _city.Resolve<WorldVehicles>().Spawn(2, _ben.Position + Vector3.UnitX * 3, Quaternion.Identity);
            Assert.Null(seating.TryKeep(_ben, car, car.Config.Layout.DriverSeat));
            seating.Follow(_ben, EVehicleSeatState.GotIn);
        }

        // No time runs between the ban and the check: the wheel has to be free at once.
        _city.Say($"vehicleban {_ben.OrderedId} 60 rude");
        Assert.Null(seating.DrivenBy(_ben));
    }

    [Fact]
    public void Whoever_comes_back_in_handcuffs_is_free_only_when_nobody_answers_for_them()
    {
        var custody = _city.Resolve<Custody>();
        _city.Say("join police 2");
        _city.Say("shift");
        using (_city.World.Host.Enter())
            Assert.Null(custody.Cuff(_ben, _ada));
        // In the first round Ben leaves and the officer stays; in the second both leave and Ben
        // comes back alone.
        foreach (var isOfficerThere in (bool[])[true, false])
        {
            using (_city.World.Host.Enter())
            {
                // Ben is looked up in each round, since by the second one _ben is somebody who has
                // left.
                _city.World.Host.Get<NetworkServer>().Dismiss(Player(8).Connection, EDisconnectReason.ServerRestarting);
                if (!isOfficerThere)
                    _city.World.Host.Get<NetworkServer>().Dismiss(_ada.Connection, EDisconnectReason.ServerRestarting);
            }

            _city.RunUntil(() => _city.Resolve<WorldPlayers>().All.Count == (isOfficerThere ? 1 : 0), 60);
            _city.Enter(8);
            // Thirty seconds in the city are not enough to lose the handcuffs, whether the officer
            // is there or not.
            _city.Run(30);
            Assert.True(custody.IsCuffed(Player(8)));
        }

        _city.Enter(7); // the officer, who has to go on duty again first
        _city.Run(5);
        // Her return alone does not free him at once; that may take up to 60 seconds more.
        Assert.True(custody.IsCuffed(Player(8)));
        _city.RunUntil(() => !custody.IsCuffed(Player(8)), 60);
        Assert.Null(_city.Resolve<Situations>().Check(Player(8), EPossibility.UseInventory));
    }

    [Fact]
    public void Reward_and_payday_count_the_time_that_somebody_spends_in_the_city()
    {
        var (time, paid, due) = (_city.Resolve<WorldTime>(), new List<WorldPlayer>(), 0);
        // The payday calls its action for each player, the rent once for the whole city.
        time.Every("test payday", 5, paid.Add);
        time.Every("test rent", 4, () => due++);
        _city.Run(3);
        // After 3 of the 5 seconds about 2 are left.
        Assert.InRange(time.SecondsTo("test payday", _ada), 1.5, 2.1);
        _city.Run(2.5);
        // At 5.5 seconds each was paid once. The order of payment does not matter, so the list is
        // sorted by id, with 8 before 7. The rent came at 4 and is not due again before 8.
        Assert.Equal([_ben, _ada], paid.OrderByDescending(static player => player.CharacterId));
        Assert.Equal(1, due);

        // The first question is granted and starts the wait of ten seconds. The second comes with
        // no time between, so it is told the full ten. Ben has a wait of his own.
        Assert.Null(time.Again(_ada.Holder, "test", 10));
        Assert.Equal(["00:10"], time.Again(_ada.Holder, "test", 10)!.Parameters);
        Assert.Null(time.Again(_ben.Holder, "test", 10));
    }

    [Fact]
    public void What_comes_late_for_somebody_who_has_left_is_harmless()
    {
        using var entered = _city.World.Host.Enter();
        // Taken while she is still there, to be used after she has gone.
        var money = _ada.Get<Game.Infrastructure.Network.NetworkProviders.NetworkMoneyProvider>();
        _city.World.Host.Get<NetworkServer>().Dismiss(_ada.Connection, EDisconnectReason.ServerRestarting);
        _city.RunUntil(() => _ada.Object is null, 60);
        var log = new List<string>();
        // Listens only from here on, so that what is written while she leaves does not count.
        _city.World.Host.Log.Written += entry => log.Add(entry.Text);

        money.Server.TargetTransferResult(true, 0, 0);
        _ada.Notify(Game.Infrastructure.Network.NetworkProviders.ENotificationType.Log, "_x");
        Assert.Equal(Game.Core.Money.EResult.Canceled, _ada.Answer(new Refusal("_x")));
        // Even a reach of 1,000 does not help: somebody without an object is out of reach.
        Assert.NotNull(_ada.CheckReach(_ben, 1_000));
        Assert.NotNull(_situations.Check(_ada, EPossibility.Shop));
        Assert.Empty(log);
    }

    /// <summary>
    /// Gives null, in spite of the mark, while the character is not in the city.
    /// </summary>
    private WorldPlayer Player(uint id) => _city.Resolve<WorldPlayers>().FindCharacter(id)!;
}

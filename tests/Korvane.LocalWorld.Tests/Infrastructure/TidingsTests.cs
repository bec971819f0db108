/*
 * Checks that notices for somebody who is away, or whose line is broken, are kept and told once on
 * their return. The tests speak through Tidings, ReportDesk or the ends of a lease and a parking,
 * and gather the keys that a client hears. Return plays one whole visit, so calling it twice shows
 * both what was waiting and that nothing is left.
 */
using Korvane.Content.Enterprise;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Enterprise;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Infrastructure;

public sealed class TidingsTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// The same key is told twice, with $40 and $80, yet heard once and after the towed car: the
    /// later one counts, in its later place. The restart in between shows that waiting notices are
    /// stored.
    /// </summary>
    [Fact]
    public void What_happened_meanwhile_is_told_once_on_coming_back()
    {
        _city.Enter(1).Client.Disconnect();
        _city.Run(60);
        using (_city.World.Host.Enter())
        {
            var tidings = _city.Resolve<Tidings>();
            tidings.Tell(Holder.Character(1), ENotificationType.Warning, "_homeDebtNotice", "$40");
            tidings.Tell(Holder.Character(1), ENotificationType.Warning, "_carTowed");
            tidings.Tell(Holder.Character(1), ENotificationType.Warning, "_homeDebtNotice", "$80");
        }

        _city.Restart();
        Assert.Equal(["_carTowed", "_homeDebtNotice"], Return());
        Assert.Empty(Return());
    }

    /// <summary>
    /// The towed car is told while the line still works, so it must not come again. The other two
    /// are sent after the crash but before the server drops the connection, and must therefore
    /// wait.
    /// </summary>
    [Fact]
    public void What_is_told_to_a_line_that_has_broken_waits_too()
    {
        var ada = _city.Enter(1);
        _city.Enter(2);
        var (players, desk, tidings) = (_city.Resolve<WorldPlayers>(), _city.Resolve<ReportDesk>(), _city.Resolve<Tidings>());
        var (adaHere, staff) = (players.FindCharacter(1)!, players.FindCharacter(2)!);
        using (_city.World.Host.Enter())
        {
            desk.File(adaHere, "Where is my car?");
            tidings.Tell(adaHere.Holder, ENotificationType.Warning, "_carTowed");
        }

        _city.Run(1);
        ada.HasCrashed = true;
        _city.Run(3);
        using (_city.World.Host.Enter())
        {
            tidings.Tell(adaHere.Holder, ENotificationType.Warning, "_auctionOutbid", "$40");
            Assert.True(desk.Reply(staff, 1, "At the impound lot"));
            _city.World.Host.Get<NetworkServer>().Disconnect(adaHere.Connection); // some seconds later, when it is noticed
        }

        _city.Run(2);
        // Sorted, because the order in which the two arrive is not part of the rule.
        Assert.Equal(["_auctionOutbid", "_staffAnswer"], Return().Order());
        Assert.Empty(Return());
    }

    /// <summary>
    /// Lets a lease and a parking run out while a world file is locked. Nothing may be announced
    /// until the end of each has been stored, and then each only once.
    /// </summary>
    [Fact]
    public void What_ends_while_the_disk_is_full_is_told_once_and_only_when_it_has_ended()
    {
        string[] ends = ["_businessSeized", "_parkingOver"];
        var (heard, business) = (_city.Enter(1).HearNotices(), BusinessTable.All[0]);
        _city.Say("money 5000");
        _city.Say("park parking_1");
        using (_city.World.Host.Enter())
        {
            _ = _city.Resolve<Deals>().CloseAsync(new(Holder.Character(1), default),
                [.. _city.Resolve<Titles>().HandOver(Holder.Business(business.Id), Holder.City, Holder.Character(1)), _city.Resolve<Leases>().Begin(business, 1)]);
        }

        _city.Run(1);
        // Opened without sharing, so that other attempts to open it fail until the block ends. The
        // file has to exist by now, which is why the city runs beforehand.
        using (File.Open(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.1"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // One leap past the whole lease, in seconds of 86,400 a day; the two short ones after
            // it give room for further tries.
            Live(BusinessTable.LeaseDays * 86_400);
            Live(60);
            Live(60);
            Assert.Empty(heard.Intersect(ends));
        }

        Live(60);
        Live(60);
        // A notice told twice would make this list longer than the two expected keys.
        Assert.Equal(ends, heard.Where(ends.Contains).Order());

        void Live(float seconds)
        {
            using (_city.World.Host.Enter())
                _city.Resolve<WorldTime>().Update(seconds);
            _city.Run(1);
        }
    }

    /// <summary>
    /// The listener is attached before the client reports its world as loaded, so that nothing sent
    /// at that moment is missed. The minute after disconnecting lets the visit end before the next
    /// one begins.
    /// </summary>
    private List<string> Return()
    {
        var client = _city.Enter(1, hasLoaded: false);
        var heard = client.HearNotices();
        client.Client.Send(new PlayerWorldLoadedMessage());
        _city.Run(1);
        client.Client.Disconnect();
        _city.Run(60);
        return heard;
    }
}

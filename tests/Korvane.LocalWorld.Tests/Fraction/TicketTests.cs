/*
 * Follows police tickets from the officer who writes them to the citizen who pays, refuses or
 * leaves. xUnit creates the class anew for each test, so every one starts with a fresh city in
 * which Ada is a policewoman on duty and Ben a citizen without her rights. Tickets go out through
 * Ada's client and are answered through Ben's, while purses, custody and wanted levels are read or
 * changed on the server. The last test calls the server's Tickets directly, because its citizen is
 * an extra and no client.
 */
using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants.Extras;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class TicketTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _ada, _ben;
    private readonly IPlayer _seen; // Ben, as Ada sees him
    private readonly NetworkPoliceFractionProvider _police;

    public TicketTests()
    {
        _ada = _city.Enter(1);
        _city.Say("join police 2");
        _city.Say("shift");
        _ben = _city.Enter(2, isOwner: false);
        // A NetId is the same on all clients, so Ben's own id finds the copy of him in Ada's
        // client.
        _seen = _ada.Client.Objects[_ben.Client.LocalPlayer!.NetId].Object.Get<IPlayer>();
        _police = Body(_ada).Get<NetworkPoliceFractionProvider>();
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_ticket_is_paid_once_by_whoever_agrees()
    {
        var asked = new List<uint>();
        // Ben answers from within the notification itself and decides by the cause: he agrees to
        // Parking and refuses the rest.
        Body(_ben).Get<NetworkPoliceFractionProvider>().NotifyTicket += ticket =>
        {
            asked.Add(ticket.Price);
            Body(_ben).Get<NetworkPoliceFractionProvider>().SetTicketPaymentStatus(
                new(ticket.Cause == "Parking" ? ETicketPaymentStatus.Complete : ETicketPaymentStatus.Refuse, EBalanceType.Cash));
        };
        _city.Say("money 2000");
        Give(2000);
        // Ben begins with 2000. The first 500 is paid and leaves 1500, Whistling is refused, the
        // ticket for 5 never reaches him, and 3000 is shown but is more than he has. Ada's account
        // gets 50, a tenth of the one ticket paid.
        foreach (var (cause, price) in (ReadOnlySpan<(string, uint)>)[("Parking", 500), ("Whistling", 500), ("Parking", 5), ("Parking", 3000)])
        {
            _police.IssueTicket(new(cause, price, 0, _seen.NetworkIdentity.NetId, ""));
            _city.Run(0.5);
        }

        var purses = _city.Resolve<Purses>();
        Assert.Equal((1500ul, 50ul), (purses.Get(Holder.Character(2)), purses.Get(Holder.Character(1), EBalanceType.Bank)));
        Assert.Equal([500, 500, 3000], asked); // nobody is asked again for what no pocket holds
    }

    /// <summary>
    /// Three tickets end in three ways: the first is paid, the second is over when Ben is cuffed,
    /// the third stays unpaid when he leaves.
    /// </summary>
    [Fact]
    public void A_ticket_waits_until_it_is_answered_or_one_of_the_two_leaves_or_is_taken_away()
    {
        var heard = _ada.HearNotices();
        _city.Say("money 500");
        Give(500);
        Write("Parking");
        // A hundred seconds without an answer must not close the ticket.
        _city.Run(100);
        // Two attempts with the empty account fail and leave the ticket open, so that the third,
        // in cash, can still pay it with exactly the 500 Ben was given.
        foreach (var pocket in (ReadOnlySpan<EBalanceType>)[EBalanceType.Bank, EBalanceType.Bank, EBalanceType.Cash]) // nothing is in the account
        {
            Body(_ben).Get<NetworkPoliceFractionProvider>().SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, pocket));
            _city.Run(0.5);
        }

        _city.RunUntil(() => heard.Contains("_ticketPaid"));

        Write("Whistling");
        Assert.DoesNotContain("_ticketUnpaid", heard);
        using (_city.World.Host.Enter())
            Assert.Null(_city.Resolve<Custody>().Cuff(Two.Item2, Two.Item1));
        _city.RunUntil(() => heard.Contains("_ticketOver"));

        Write("Humming"); // also to somebody in handcuffs
        Assert.DoesNotContain("_ticketUnpaid", heard);
        _ben.Client.Disconnect();
        _city.RunUntil(() => heard.Contains("_ticketUnpaid"));

        void Write(string cause)
        {
            _police.IssueTicket(new(cause, 500, 0, _seen.NetworkIdentity.NetId, ""));
            _city.Run(0.5);
        }
    }

    /// <summary>
    /// Ben agrees to the 500 he still has on his screen while a ticket for 3000 has taken its
    /// place. That first answer costs nothing, so he keeps 3000, and the new ticket is shown once
    /// more, which is why 3000 appears twice. Only the second answer pays it and leaves 0.
    /// </summary>
    [Fact]
    public void Whoever_still_reads_a_ticket_that_is_over_pays_for_no_other()
    {
        var (citizen, shown) = (Body(_ben).Get<NetworkPoliceFractionProvider>(), new List<uint>());
        citizen.NotifyTicket += ticket => shown.Add(ticket.Price);
        _city.Say("money 3000");
        Give(3000);
        Write(500);
        using (_city.World.Host.Enter())
            Assert.Null(_city.Resolve<Custody>().Cuff(Two.Item2, Two.Item1));
        _city.Run(0.5);
        Write(3000);
        Assert.Equal(3000ul, Pay());
        Assert.Equal([500, 3000, 3000], shown);
        Assert.Equal(0ul, Pay());

        void Write(uint price)
        {
            _police.IssueTicket(new("Parking", price, 0, _seen.NetworkIdentity.NetId, ""));
            _city.Run(0.5);
        }

        ulong Pay()
        {
            citizen.SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, EBalanceType.Cash));
            _city.Run(0.5);
            return _city.Resolve<Purses>().Get(Holder.Character(2));
        }
    }

    [Fact]
    public void Nobody_has_to_refuse_a_ticket_because_the_disk_is_full()
    {
        var (citizen, shown) = (Body(_ben).Get<NetworkPoliceFractionProvider>(), 0);
        citizen.NotifyTicket += _ => shown++;
        _city.Say("money 1000");
        Give(1000);
        var obstacle = Directory.CreateDirectory(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there after the first save
        // A minute gives the city time to run into the obstacle before anybody pays.
        _city.Run(60);
        // The ticket was shown, but no money moved because the payment could not be written down.
        // It must not stay open either, or the next one could not be shown below: second ticket,
        // 1000 - 500 = 500 left.
        Assert.Equal((1, 1000ul), Pay());
        obstacle.Delete();
        _city.Run(60);
        Assert.Equal((2, 500ul), Pay());

        (int Shown, ulong Left) Pay()
        {
            _police.IssueTicket(new("Parking", 500, 0, _seen.NetworkIdentity.NetId, ""));
            _city.Run(0.5);
            citizen.SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, EBalanceType.Cash));
            _city.Run(0.5);
            return (shown, _city.Resolve<Purses>().Get(Holder.Character(2)));
        }
    }

    [Fact]
    public void Nobody_lives_on_tickets()
    {
        var heard = _ada.HearNotices();
        Extra neighbour;
        using (_city.World.Host.Enter())
            neighbour = _city.Resolve<Errands>().Call(Two.Item1.Position + Vector3.UnitX);
        // Write expects a certain notice for each state of the neighbour: innocent without stars,
        // innocent after an officer's charge, innocent with one star left of it, and liable once
        // the level is raised to 2.
        Write("_ticketInnocent");
        var wanted = _city.Resolve<Wanted>();
        using (_city.World.Host.Enter())
            wanted.Charge(neighbour.Person!, 7, byRank: 2);
        Write("_ticketInnocent"); // an officer's word is no deed
        using (_city.World.Host.Enter())
            wanted.Set(neighbour.Person!, 1);
        Write("_ticketInnocent"); // nor does it become one when a star fades
        using (_city.World.Host.Enter())
            wanted.Set(neighbour.Person!, 2);
        // The sixth ticket is written about 25 minutes after the first (5 x 301 seconds), so all
        // six fall into one hour. Five are paid, the sixth is answered with _jobPaidHour, and the
        // account ends at 1500.
        for (var i = 0; i < 6; i++)
        {
            Write(i < 5 ? "_ticketPaid" : "_jobPaidHour");
            _city.Run(301); // their patience
        }

        Assert.Equal(1_500ul, _city.Resolve<Purses>().Get(Holder.Character(1), EBalanceType.Bank));

        void Write(string answer)
        {
            // Older notices have to go first, or RunUntil would be content with the answer to the
            // previous ticket.
            heard.Clear();
            var citizen = neighbour.Person!;
            using (_city.World.Host.Enter())
                _city.World.Host.Tasks.Detach(_city.Resolve<Tickets>().IssueAsync(Two.Item1, citizen, "", LawBook.HighestTicket));
            _city.RunUntil(() => heard.Contains(answer));
        }
    }

    /// <summary>
    /// Ada and Ben as the server knows them, looked up anew on each use. Both have to be in the
    /// city, as a missing one would come back as null.
    /// </summary>
    private (WorldPlayer, WorldPlayer) Two => (_city.Resolve<WorldPlayers>().FindCharacter(1)!, _city.Resolve<WorldPlayers>().FindCharacter(2)!);

    /// <summary>To Ben.</summary>
    private void Give(ulong cash)
    {
        // The cash comes out of Ada's purse, so she needs it first, which is why callers say
        // "money" before. The deal is detached and not awaited, and the short run afterwards lets
        // it finish.
        var (from, to) = (Holder.Character(1), Holder.Character(2));
        using (_city.World.Host.Enter())
            _city.World.Host.Tasks.Detach(_city.Resolve<Deals>().CloseAsync(new(from, Verb.Given), _city.Resolve<Purses>().Pay(from, to, cash)));

        _city.Run(0.3);
    }

    private static Quillon.GameObject Body(Citizen who) => who.Client.LocalPlayer!.Object;
}

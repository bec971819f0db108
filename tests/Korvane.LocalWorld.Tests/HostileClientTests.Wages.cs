/*
 * Checks that wages, salaries and pay for walls cannot be drawn again and again by two friends who
 * help each other. Character 1 works and character 2 lets things be done to them; Earn plays one
 * job from start to end, and the tests compare the worker's wealth before and after. The friends
 * may leave and come back in between, so Earn looks both up by number, and the clients that have
 * just entered must be handed to it. Other tests cover a shift without work, pay that is still due
 * when the line breaks, and two painters at one wall.
 */
using System.Numerics;
using System.Reflection;
using Korvane.Content.Fraction.Police;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Fraction.Gang;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.Plan;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests;

/// <summary>What two friends get out of the city's purse.</summary>
public sealed partial class HostileClientTests
{
    /// <summary>Two friends help each other to the same wage for some minutes, and leave and come back in between.</summary>
    [Theory]
    [InlineData("arrest", "police 2", 0, "_arrestUnseen")]
    [InlineData("arrest on Ferry Square", "police 2", 0, "_policeSafeZone")]
    [InlineData("arrest of an attacker", "police 2", 500, "_jobPaidAlready", Label = "an honest officer's work, once an hour for the same one")]
    [InlineData("arrest of a smuggler", "police 2", 500, "_jobPaidAlready")]
    [InlineData("arrest of a passer-by", "police 2", 0, "_arrestUnseen")]
    [InlineData("ticket", "police 2", 1_500, "_jobPaidHour")]
    [InlineData("revival", "medic", 400, "_jobPaidAlready")]
    [InlineData("pill", "medic", 150, "_jobPaidAlready")]
    [InlineData("pill for a passer-by", "medic", 0, "_medicHealthy")]
    [InlineData("drawing", "gang1", 300, "_jobPaidAlready")]
    public void Friends_are_paid_once_for_the_same(string work, string faction, int wage, string told)
    {
        const uint Pill = 53;
        var players = _city.Resolve<WorldPlayers>();
        // Wealth is taken once, before the first visit, so the wage in a row is the sum of all
        // three visits and not of one.
        var (worker, friend, before) = (_thief, _victim, WealthOf(_thiefHere));
        foreach (var word in (string[])[$"join {faction}", $"give {Pill} 30", $"give {SprayPaint} 30"])
            _city.Say($"as {_thiefHere.OrderedId} {word}");
        _city.Say($"as {_victimHere.OrderedId} join gang2");
        _city.Say($"as {_victimHere.OrderedId} give {SprayPaint} 30");
        // Three visits of six jobs each make 18 attempts; a row of 500 allows 500 for the lot.
        for (var visit = 0; visit < 3; visit++)
        {
            if (visit > 0)
            {
                worker.Client.Disconnect();
                friend.Client.Disconnect();
                // Both have to be gone from the world before they enter again, or the next visit
                // would not be a fresh one.
                _city.RunUntil(() => players.All.Count == 0, 60);
                // A quarter of an hour before the second and the third visit. Together that is
                // 1,800 seconds, still within the hour in which the same arrest is paid once.
                if (work.StartsWith("arrest", StringComparison.Ordinal))
                    LetPass(900);
                (worker, friend) = (_city.Enter(1, isOwner: false), _city.Enter(2, isOwner: false));
            }

            // Found by number, because _thiefHere belongs to the first visit and is out of date
            // after a new entry.
            _city.Say($"as {players.FindCharacter(1)!.OrderedId} shift");
            var (line, heard) = (friend.Client.LocalPlayer!.Object.Get<NetworkPoliceFractionProvider>(), worker.HearNotices());
            // The friend's client pays tickets at once from the bank. Without this handler nobody
            // would answer the ticket that Earn issues.
            line.NotifyTicket += _ => line.SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, EBalanceType.Bank));
            for (var i = 0; i < 6; i++)
                Earn(work, worker, friend);
            // The list of notices is new for each visit, so the refusal has to be heard in every
            // one of them.
            Assert.Contains(told, heard);
        }

        Assert.Equal(wage, WealthOf(players.FindCharacter(1)!) - before);
        // Works in both directions: the plain arrest, where the officer gave the stars without
        // anything seen, must stand in the record, and the other jobs must leave no such line.
        Assert.Equal(work == "arrest", _city.Resolve<AuditLog>().Read().Any(static line => line.Message?.Contains("stars of an officer", StringComparison.Ordinal) == true));
    }

    /// <summary>Twenty minutes on duty.</summary>
    [Theory]
    [InlineData("a step each nine minutes", 540, 2, 0)]
    [InlineData("a metre to and fro", 5, 1, 0)]
    [InlineData("up and down the corridor", 15, 8, 19)]
    [InlineData("a deed each nine minutes", 540, 0, 19)]
    public void A_shift_is_paid_to_those_who_do_something(string way, double seconds, float metres, int minutes)
    {
        _city.Say($"as {_thiefHere.OrderedId} join medic");
        _city.Run(6);
        // Only the corridor row starts away from the place where the medic joined.
        if (way.Contains("corridor"))
            Step(100); // to work
        _city.Run(6);
        _city.Say($"as {_thiefHere.OrderedId} shift");
        // A row of 540 seconds acts at 0, 540 and 1080, and its last stretch is cut to 120 so that
        // the shift lasts 1,200 in every row.
        for (var time = 0.0; time < 1200; time += seconds)
        {
            // The sign changes each time, so the medic goes to and fro and ends no further away
            // than one step.
            Step(metres = -metres);
            _city.Run(Math.Min(seconds, 1200 - time));
        }

        var (faction, before) = (_city.Resolve<Memberships>().Of(1)!.Config, WealthOf(_thiefHere));
        // The salary is asked for directly, and the short run afterwards lets the detached task
        // finish before wealth is read.
        using (_city.World.Host.Enter())
            _city.World.Host.Tasks.Detach(_city.Resolve<Duties>().PaySalaryAsync(_thiefHere, faction));
        _city.Run(0.5);
        var salary = (decimal)faction.GetRankSalary(_city.Resolve<Memberships>().RankOf(1));
        // Whoever worked gets between 19 and 21 minutes' worth: with a salary of 600 that is 190
        // to 210. With 0 minutes both bounds are 0, so not even a rounding remainder is paid.
        Assert.InRange(WealthOf(_thiefHere) - before, Math.Floor(salary * minutes / 60), Math.Ceiling(salary * (minutes > 0 ? 21 : 0) / 60));

        void Step(float east)
        {
            using var entered = _city.World.Host.Enter();
            _city.Resolve<Travels>().Put(_thiefHere, _thiefHere.Position + Vector3.UnitX * east);
            // A deed is only told to the chronicle. With 0 metres the medic stays on the spot, so
            // the deed alone has to keep the shift alive.
            if (way.Contains("deed"))
                _city.Resolve<Chronicle>().Tell(new(_thiefHere.Holder, Verb.Healed));
        }
    }

    /// <summary>
    /// The wall is drawn, nothing is paid yet, and then the painter's line or the whole city breaks
    /// off. The 300 have to arrive after the next entry.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "by a kill")]
    public void A_wall_is_paid_also_when_the_line_breaks_before_the_round_is_over(bool isKilled)
    {
        var before = WealthOf(_thiefHere);
        foreach (var (player, gang) in ((WorldPlayer, string)[])[(_thiefHere, "gang1"), (_victimHere, "gang2")])
        {
            _city.Say($"as {player.OrderedId} join {gang}");
            _city.Say($"as {player.OrderedId} give {SprayPaint} 2");
        }

        // Written before anybody draws, so this save cannot know of the wall or of what is owed
        // for it.
        using (_city.World.Host.Enter())
            _ = _city.Resolve<WorldState>().Save();
        for (var i = 0; i < 2; i++) // one's own wall has to be another gang's first
            Earn("drawing", _thief, _victim);
        // Makes sure that the pay is still outstanding; otherwise the break that follows would
        // prove nothing.
        Assert.Equal(before, WealthOf(_thiefHere));
        if (isKilled)
            _city.Restart(isKilled);
        else
        {
            _thief.Client.Disconnect();
            // The victim stays, so one player is left.
            _city.RunUntil(() => _city.Resolve<WorldPlayers>().All.Count == 1, 60);
        }

        _city.Enter(1, isOwner: false);
        _city.RunUntil(() => WealthOf(_city.Resolve<WorldPlayers>().FindCharacter(1)!) == before + 300, 60);
    }

    /// <summary>
    /// Both friends draw on one wall with one can each, and the thief finishes first. The victim's
    /// can must not be used up by that, which shows when the same can still wins the second wall.
    /// </summary>
    [Fact]
    public void Who_is_slower_than_a_friend_at_a_wall_draws_on_the_next_one_with_the_same_can()
    {
        NetworkGraffiti[] walls = [];
        // Walls come into being while the city runs, so the list is built anew at each look until
        // there are two that Gang2 does not hold yet.
        _city.RunUntil(() => (walls = [.. _city.World.Host.Get<NetworkServer>().Objects.Values.Select(static seen => seen.Object.Find<NetworkGraffiti>()).OfType<NetworkGraffiti>()
            .Where(static wall => wall.OwnerCode != EFraction.Gang2)]).Length > 1, 60);
        foreach (var friend in (WorldPlayer[])[_thiefHere, _victimHere])
        {
            _city.Say($"as {friend.OrderedId} join gang2");
            _city.Say($"as {friend.OrderedId} give {SprayPaint} 1");
        }

        Draw(walls[0], (_thief, _thiefHere), (_victim, _victimHere));
        Draw(walls[1], (_victim, _victimHere));
        Assert.Equal(EFraction.Gang2, walls[1].OwnerCode);

        void Draw(NetworkGraffiti wall, params (Citizen Client, WorldPlayer Here)[] painters)
        {
            // One unit in front of the wall, on the side it faces.
            using (_city.World.Host.Enter())
                Array.ForEach(painters, painter => _city.Resolve<Travels>().Put(painter.Here, wall.Transform.Position + wall.Transform.Forward));
            _city.Run(0.5);
            using (_city.World.Host.Enter())
                Array.ForEach(painters, painter => painter.Client.Client.Objects[wall.NetId].Object.Get<NetworkGraffiti>().CmdTriggered());
            _city.Run(6);
            // Finishes in the order of the array, so the first painter named is the faster one.
            using (_city.World.Host.Enter())
                Array.ForEach(painters, painter => _city.Resolve<Drawings>().Finish(painter.Here, wall.GraffitiId));
        }
    }

    /// <summary>
    /// Numbers of items for the word "give"; Coffee is what the smuggler is caught with.
    /// </summary>
    private const uint Coffee = 334, SprayPaint = 309;

    /// <summary>
    /// Plays one job. The first word of work picks the branch, and the words after it change the
    /// place, the other person or what they have done. Nothing is returned: callers read wealth and
    /// notices afterwards.
    /// </summary>
    private void Earn(string work, Citizen worker, Citizen friend)
    {
        var (players, travels) = (_city.Resolve<WorldPlayers>(), _city.Resolve<Travels>());
        var (own, other) = (players.FindCharacter(1)!, (Person)players.FindCharacter(2)!);
        var (wall, objects) = (default(NetworkGraffiti), _city.World.Host.Get<NetworkServer>().Objects);
        // Only a drawing needs a wall, and for the other jobs it stays null, which later decides
        // where the two are put.
        if (work == "drawing")
            _city.RunUntil(() => (wall = objects.Values.Select(static seen => seen.Object.Find<NetworkGraffiti>()).FirstOrDefault(static seen => seen is not null)) is not null, 60);
        Do(() =>
        {
            var place = wall is null ? travels.FindStreet(Places.Named(work.Contains("Ferry Square") ? "spawn_1" : "police_1").Position) : wall.Transform.Position + wall.Transform.Forward;
            travels.Put(own, place);
            travels.Put((WorldPlayer)other, place + Vector3.UnitX * 0.5f);
            // The passer-by takes the friend's role from here on. The friend still stands nearby,
            // and the checks for WorldPlayer below skip what only a player can undergo.
            if (work.Contains("passer-by"))
                other = _city.Resolve<Errands>().Call(place + Vector3.UnitZ).Person;
        }, 0.5);

        // Read only after the half second above, because the worker's client must have heard of
        // the other person before it can look them up.
        var (body, seen) = (worker.Client.LocalPlayer!.Object, worker.Client.Objects[other.Object!.NetId].Object.Get<IPlayer>());
        var (police, revive) = (body.Get<NetworkPoliceFractionProvider>(), body.Get<NetworkReviveProvider>());
        switch (work.Split(' ')[0])
        {
            case "arrest":
                Do(() => body.Get<NetworkWantedProvider>().WantedGivePlayerRequest(LawBook.Find(7)!, seen.OrderedPlayerId));
                // The friend strikes the officer first, which gives the arrest an honest reason.
                if (work.Contains("attacker"))
                    Do(() => _city.Resolve<Bodies>().Hurt(own, new(other.Object.NetId, own.Object!.NetId, EHitAction.Damage, EHitType.Melee, 1, own.Position, Vector3.UnitZ)));
                Do(() => police.HandcuffsRequest(seen));
                // Searched after the handcuffs and before the arrest, so the goods are found while
                // the arrest can still count them.
                if (work.Contains("smuggler"))
                {
                    _city.Say($"as {other.OrderedId} give {Coffee} 1");
                    Do(() => police.SearchForIllegalRequest(seen));
                }

                Do(() => police.SetArrestInfo(seen.NetworkIdentity.NetId, new("", null)), 2);
                // Set free at once, so that the next round can arrest the same friend again.
                if (other is WorldPlayer)
                    _city.Say($"release {other.OrderedId}");
                _city.Run(3);
                break;
            case "ticket":
                // Ten seconds leave time for the friend's client to answer with its payment.
                Do(() => police.IssueTicket(new("", LawBook.HighestTicket, 0, seen.NetworkIdentity.NetId, "")), 10);
                break;
            case "revival":
                _city.Say($"as {other.OrderedId} knock");
                // The work has to last as long as the hospitals' own setting before TryRevive is
                // sent.
                Do(() => revive.ReviveAvailableRequest(seen, static _ => { }), Hospitals.Config.ReanimationDuration);
                Do(() => revive.TryRevive(seen), 5);
                break;
            case "pill":
                // Hurt first, so that the pill is of use. A passer-by stays healthy, which is why
                // that row expects "_medicHealthy".
                if (other is WorldPlayer)
                    _city.Say($"as {other.OrderedId} health 50");
                Do(() => body.Get<NetworkMedicFractionProvider>().SuggestPill(seen), 1);
                friend.Agree();
                _city.Run(10);
                break;
            default:
                // The worker draws first and the friend second. The friend's turn gives the wall
                // back to the other gang, so the worker can take it again in the next round.
                foreach (var painter in (Citizen[])[worker, friend])
                {
                    var spot = painter.Client.Objects[wall!.NetId].Object.Get<NetworkGraffiti>();
                    Do(spot.CmdTriggered);
                    var gang = painter.Client.LocalPlayer!.Object.Get<NetworkGangFractionProvider>();
                    // The command is not public, so it is called by reflection; if it were
                    // renamed, the lookup would give null and the test would throw.
                    for (var i = 0; i < 5; i++) // the first ones come too soon
                        Do(() => typeof(NetworkGangFractionProvider).GetMethod("CmdInteractGraffiti", BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(gang, [spot.GraffitiId]), 1);
                }

                break;
        }

        // Acts inside the host's scope and runs the city only after leaving it, so that each step
        // has had its effect before the next begins.
        void Do(Action act, double seconds = 0.3)
        {
            using (_city.World.Host.Enter())
                act();
            _city.Run(seconds);
        }
    }
}

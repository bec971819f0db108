/*
 * Plays through membership of the police and a gang in a local city: exams, joining, paid shifts,
 * ranks, member lists, store access and the workshop. Tests send requests from a client's provider
 * or say commands, let the city run so that answers arrive, and then compare what client and
 * server hold. Join and Provider enter a character and return its fraction provider; they also
 * remember character 7 in _ada, which Look needs, so Look works only after one of them has entered
 * her.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Content.Fraction;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.WrittenExam;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class MembershipTests : IDisposable
{
    private const uint Edda = 10;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no membership or stock carries
    /// over from one test to another.
    /// </summary>
    private readonly TestCity _city = new();
    private Citizen? _ada; // who came last as character 7

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Whoever_passes_too_fast_waits_for_the_result()
    {
        _city.ThrowsOnFault = false; // she has no screen for questions
        _city.Enter(7);
        var (exams, ada) = (_city.Resolve<Exams>(), _city.Resolve<WorldPlayers>().All[0]);
        _city.Say("exam gun"); // five questions
        using (_city.World.Host.Enter())
            exams.CmdOnFinished(null!, true, ada.Connection!);
        // Success was reported at once, yet it must not count after 4.5 seconds and must count
        // after 5.5, which brackets five seconds for the five questions.
        _city.Run(4.5);
        Assert.False(exams.HasPassed(ada, ELicenseExamType.Gun));
        _city.Run(1);
        Assert.True(exams.HasPassed(ada, ELicenseExamType.Gun));
    }

    [Fact]
    public void Somebody_becomes_an_officer_works_an_hour_and_is_paid_and_promoted()
    {
        _city.ThrowsOnFault = false; // she has no screen for questions
        var ada = _city.Enter(7);
        var body = ada.Client.LocalPlayer!.Object;
        var (membership, work, talks) = (body.Get<NetworkFractionProvider>(), body.Get<NetworkCommonProvider>(), body.Get<NetworkNpcInteractionProvider>());
        body.Transform.Position = _city.Resolve<Hosts>().Find(Edda)!.Transform.Position + Vector3.UnitX;
        _city.Run(0.5);

        Ask("join");
        Assert.False(membership.Fraction.HasFraction); // who has just arrived is no officer
        // Lifts one obstacle only, so that the second refusal must come from what is still
        // missing.
        _city.Resolve<ICharacterBook>().Find(7)!.Lvl = 4;
        Ask("join");
        Assert.False(membership.Fraction.HasFraction); // nor who may not drive
        _city.Say("agl 2");
        // Replaces the exam with a task that is already completed, so no question has to be
        // answered; an exam other than Police would come out as failed.
        _city.Resolve<Memberships>().Examine = static (_, exam) => Task.FromResult(exam == ELicenseExamType.Police); // she knows the answers
        Ask("join");
        Assert.Equal((EFraction.Police, 1u), (membership.Fraction.Code, membership.Fraction.Rank));
        Assert.True(membership.HasFeature(EFractionFeature.Officer) && body.Get<PossibilitySyncData>().HasPossibility(EPossibility.Handcuff));

        Ask("shift");
        Assert.True(work.IsWorking);
        // Seven legs of 515 seconds make 3605, five more than an hour. She moves before each leg,
        // 120 out when i is even and 120 back when it is odd.
        for (var i = 0; i < 7; i++) // down the street and back now and then
        {
            body.Transform.Position += Vector3.UnitX * (i % 2 == 0 ? 120 : -120);
            _city.Run(515);
        }

        Assert.Equal(7000ul, _city.Resolve<Purses>().Get(Holder.Character(7), Game.Core.Money.EBalanceType.Bank)); // with premium, a present for her levels
        // Nobody called ChangeRank, so the step from 1 to 2 has to come from the hour worked.
        Assert.Equal(2u, membership.Fraction.Rank);

        // Leaving only asks. The request needs time to arrive before the pop-up can be confirmed
        // in her name, and the membership ends after that.
        membership.LeaveFraction();
        _city.Run(0.3);
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, _city.Resolve<WorldPlayers>().All[0].Connection);
        _city.Run(0.3);
        // The three are joined by "or" inside Assert.False, so a shift, a membership or a right to
        // handcuff that is left over fails the test by itself.
        Assert.False(work.IsWorking || membership.Fraction.HasFraction || body.Get<PossibilitySyncData>().HasPossibility(EPossibility.Handcuff));

        // Opens the host's dialog before choosing an answer in it, then gives the answer 0.3
        // seconds to take effect.
        void Ask(string answer)
        {
            talks.RequestDialog(Edda, static _ => { });
            talks.RequestAction(Edda, answer);
            _city.Run(0.3);
        }
    }

    [Fact]
    public void Members_who_are_away_were_last_here_at_a_time_that_stays()
    {
        var ada = Join(7, "join police 6");
        var before = Read();
        _city.Run(150);
        // Growth can be measured only for those who were away at both readings; whoever left in
        // between has no earlier value.
        var away = Read().Where(member => before.ContainsKey(member.Key)).ToArray();

        // Assert.All passes on an empty collection, so without this line the test could succeed
        // with nobody compared.
        Assert.NotEmpty(away);
        // The time since the last visit has to grow with the 150 seconds that the city ran, give
        // or take 30, so a growth from 120 to 180 passes.
        Assert.All(away, member => Assert.Equal(150, member.Value - before[member.Key], 30.0));

        // Seconds since then, of those who are away.
        Dictionary<uint, double> Read()
        {
            Dictionary<uint, double>? seconds = null;
            ada.RequestFractionMembers(1, "", page => seconds = page!.Value.Members!.Where(static member => !member.IsOnline)
                .ToDictionary(static member => member.PlayerId, static member => (DateTime.UtcNow - DateTime.Parse(member.LastSeen!, CultureInfo.InvariantCulture)).TotalSeconds));
            _city.RunUntil(() => seconds is not null);
            return seconds!;
        }
    }

    [Fact]
    public void Ranks_decide_who_is_listed_promoted_and_dismissed()
    {
        // Tuple elements are evaluated from left to right, so Ada is in the police before Ben
        // enters. He starts in another fraction, which makes the next invitation replace a
        // membership.
        var (ada, ben) = (Join(7, "join police 6"), Join(8, "ainvite 4 2"));
        _city.Say("ainvite 2 2"); // Ben changes sides
        _city.Run(0.3);
        Assert.Equal((EFraction.Police, 1u), (ben.Fraction.Code, ben.Fraction.Rank));

        var pages = new List<FractionMembersPageData?>();
        ada.RequestFractionMembers(1, "", pages.Add);
        _city.Run(0.3);
        ada.RequestFractionMembers(2, "", pages.Add);
        ada.RequestFractionMembers(2, "", pages.Add); // too soon
        _city.Run(0.3);
        Assert.Equal((20, true, 40u), (pages[0]!.Value.Members!.Length, pages[0]!.Value.HasNextPage, pages[0]!.Value.TotalCount));
        // 40 members at 20 a page fill two pages exactly, so the second one is full and still has
        // no next page.
        Assert.Equal((20, false), (pages[1]!.Value.Members!.Length, pages[1]!.Value.HasNextPage));
        Assert.Null(pages[2]);
        // Rank 7 stands above Ada's 6, so the change of this member's rank further down is tried
        // from below.
        var chief = pages[0]!.Value.Members!.First(static member => !member.IsPlayerSelf);
        Assert.Equal(7, chief.Rank);

        // Counts replies, not successes: all four requests are answered, but Ben keeps the 5 from
        // the first, as neither 6, Ada's own rank, nor 0 is accepted after it.
        var answers = 0;
        ada.ChangeRank(8, 5, () => answers++);
        ada.ChangeRank(8, 6, () => answers++); // nobody makes an equal
        ada.ChangeRank(8, 0, () => answers++);
        ada.ChangeRank(chief.PlayerId, 1, () => answers++);
        _city.Run(0.3);
        Assert.Equal((4, 5u), (answers, ben.Fraction.Rank));

        // Assert.False rejects null as well as true, so an answer that never came cannot pass for
        // a refusal.
        bool? may = null;
        ben.RequestCanRemovePlayer(7, answer => may = answer);
        _city.Run(0.3);
        Assert.False(may);
        ada.RemovePlayer(8, "Too fond of wool", () => answers++);
        _city.Run(0.3);
        Assert.Equal((5, false), (answers, ben.Fraction.HasFraction));

        // The store stands beside the door, and a cadet gets in only while it is open.
        var point = _city.World.Host.Get<NetworkServer>().Objects.Values.Select(static thing => thing.Object.Find<NetworkTriggerPoint>())
            .First(static point => point?.Id == "faction_store_police_1")!;
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_city.Resolve<WorldPlayers>().All[0], point.Transform.Position + Vector3.UnitX);
        _city.Run(1);
        var looks = new List<EExternalInventoryType>();
        ada.Object.Get<NetworkExternalInventoryProvider>().ServerOpened += (_, kind) => looks.Add(kind);
        // The same point is triggered at rank 6 and again at rank 2, and just one opening is
        // expected from the two.
        Look();
        _city.Say("join police 2");
        Look();
        Assert.Equal([EExternalInventoryType.Fraction], looks);
        _city.Say("join police 6");

        // Provider enters character 7 again but says no command, unlike Join, so the rank 6 found
        // afterwards has to be what was stored before the restart.
        _city.Restart();
        Assert.Equal((EFraction.Police, 6u), (Provider(7).Fraction.Code, Provider(7).Fraction.Rank));
    }

    [Fact]
    public void A_rank_changes_nobodys_level()
    {
        var ada = Join(7, "join police 7");
        var before = Read("", rank: 5);
        foreach (var rank in (int[])[4, 3, 2])
        {
            ada.ChangeRank(before.PlayerId, rank, static () => { });
            _city.Run(1);
        }

        // Asking for rank 2 also checks that the three changes went through, since First throws
        // when the name brings no member of that rank.
        Assert.Equal(before.PlayerLevel, Read(before.PlayerName!, rank: 2).PlayerLevel);

        FractionMemberData Read(string name, int rank)
        {
            // Stays null while no page has come or the page is null, and RunUntil waits for as
            // long as that lasts.
            FractionMemberData[]? members = null;
            ada.RequestFractionMembers(1, name, page => members = page?.Members);
            _city.RunUntil(() => members is not null);
            return members!.First(member => member.Rank == rank);
        }
    }

    [Fact]
    public void A_workshop_opens_only_the_crates_that_it_needs()
    {
        const uint Crate = 332, BoltCutter = 311; // of 23 pieces, and a crate holds 20
        var ada = Join(7, "join gang2 5");
        var (stores, store) = (_city.Resolve<Stores>(), Holder.Faction((uint)EFraction.Gang2));
        // The sums below start from a stock of 60, so the test waits until the store holds it;
        // taking 58 then leaves 2.
        _city.RunUntil(() => Left(WorkshopTable.Material) == 60);
        var workshop = _city.World.Host.Get<NetworkServer>().Objects.Values.Select(static thing => thing.Object.Find<NetworkTriggerPoint>())
            .First(static point => point?.Id == Workshops.PointStart + FactionTable.Find(EFraction.Gang2)!.Base.Id)!;
        using (_city.World.Host.Enter())
        {
            _city.Resolve<Travels>().Put(_city.Resolve<WorldPlayers>().All[0], workshop.Transform.Position);
            stores.Change(store, static things => things.TryRemoveItem(Array.FindIndex(things.Data.Cells!, static cell => cell.MatchesId(WorkshopTable.Material)), 58, out _));
            stores.Change(store, static things => things.TryAddItem(new ItemData(Crate, 1, default, null)));
        }

        _city.Run(0.5);
        // 2 loose pieces and a crate of 20 make 22, one short of 23, so nothing is made and the
        // crate stays closed.
        Assert.Equal((0u, 2u, 1u), Make()); // a piece too few, and the crate can still be sold
        stores.Change(store, static things => things.TryAddItem(new ItemData(Crate, 1, default, null)));
        stores.Change(store, static things => things.TryAddItem(new ItemData(Crate, 1, default, null)));
        // With three crates, two are opened: 2 + 40 - 23 leaves 19 pieces, and the third crate is
        // left alone.
        Assert.Equal((1u, 19u, 1u), Make());

        (uint Made, uint Material, uint Crates) Make()
        {
            ada.WorkshopCreateRequest(EFraction.Gang2, isSelf: true, "tools", BoltCutter);
            _city.Run(1);
            // The finished tool is counted in the character's own store, material and crates in
            // the faction's.
            return (stores.Of(Holder.Character(7)).GetCount(BoltCutter), Left(WorkshopTable.Material), Left(Crate));
        }

        uint Left(uint item) => stores.Of(store).GetCount(item);
    }

    /// <summary>
    /// Triggers the police store's point from Ada's client. The server's NetId is the key to the
    /// same object among the client's Objects.
    /// </summary>
    private void Look()
    {
        var server = _city.World.Host.Get<NetworkServer>();
        var id = server.Objects.Values.First(static thing => thing.Object.Find<NetworkTriggerPoint>()?.Id == "faction_store_police_1").NetId;
        _ada!.Client.Objects[id].Object.Get<NetworkTriggerPoint>().CmdTriggered();
        _city.Run(1);
    }

    /// <summary>
    /// The character has to be in the city before the word is said, and the pause lets the command
    /// take effect before the caller reads the provider.
    /// </summary>
    private NetworkFractionProvider Join(uint character, string word)
    {
        var provider = Provider(character);
        _city.Say(word);
        _city.Run(0.3);
        return provider;
    }

    /// <summary>
    /// Only character 7 replaces _ada, so Look still acts for her after Ben has entered.
    /// </summary>
    private NetworkFractionProvider Provider(uint character)
    {
        var citizen = _city.Enter(character);
        _ada = character == 7 ? citizen : _ada;
        return citizen.Client.LocalPlayer!.Object.Get<NetworkFractionProvider>();
    }
}

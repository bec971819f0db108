/*
 * Covers what happens to a body: hunger, blows, armour, being knocked out, and the ways back up by
 * a friend, a medic or the hospital. Ada enters a fresh city for each test, and the helpers at the
 * end act through the clients, as players would, to move, strike or revive. Health, Death and
 * State read Ada's first client, so tests in which she leaves and returns have to take their parts
 * from the new Citizen. After each action the city must run for a moment, as the effect travels to
 * the server and back.
 */
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.Notification;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Quillon.Messaging;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Health;

public sealed class BodyLifeTests : IDisposable
{
    private readonly TestCity _city = new();
    private readonly Citizen _ada;

    public BodyLifeTests() => _ada = _city.Enter(1);

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Hunger_weakens_until_somebody_eats()
    {
        var hunger = _city.Resolve<Hunger>();
        var ada = _city.Resolve<WorldPlayers>().All[0];
        // This leaves 1 of 100 satiety. The first Starve uses it up and the next two each cost a
        // point of health, 100 to 98. With 30 given back, another Starve takes satiety to 29 and
        // leaves health alone.
        _city.Say("hunger 99");
        for (var minute = 0; minute < 3; minute++)
            hunger.Starve(ada);
        _city.Run(0.2);
        Assert.Equal((98, 0), (Health.CurrentHealth, Health.CurrentSatiety));

        _city.Say("hunger -30");
        hunger.Starve(ada);
        _city.Run(0.2);
        Assert.Equal((98, 29), (Health.CurrentHealth, Health.CurrentSatiety));

        _ada.Client.Disconnect(); // feeds nobody
        _city.Run(1);
        // The old client is gone, so satiety is read from the one that has just entered. Neither
        // leaving nor coming back may change it.
        Assert.Equal(29, Part<NetworkHealth>(_city.Enter(1)).CurrentSatiety);
    }

    [Fact]
    public void A_friend_helps_somebody_up()
    {
        var tom = _city.Enter(2);
        bool? isBackAtOnce = null;
        // Stays null if no revival is reported at all. A friend's help gives false, while waking
        // up in hospital gives true.
        Death.Revived += isInstant => isBackAtOnce = isInstant;
        _city.Say("knock");
        _city.Run(0.2);
        Assert.True(State.IsKnocked);
        Assert.False(Part<PossibilitySyncData>(_ada).HasPossibility(EPossibility.Jump));
        Assert.True(Part<PossibilitySyncData>(_ada).HasPossibility(EPossibility.Ragdoll));

        StandTogether(tom, 20);
        Help(tom);
        Assert.True(State.IsKnocked); // too far away

        StandTogether(tom, 1);
        // One second between asking and reviving is not enough, the default five are. Distance is
        // already right here, so only the haste can be the reason.
        Help(tom, seconds: 1);
        Assert.True(State.IsKnocked); // too quick
        Help(tom);
        Assert.False(State.IsKnocked);
        Assert.False(isBackAtOnce);
        Assert.True(Part<PossibilitySyncData>(_ada).HasPossibility(EPossibility.Jump));
    }

    /// <summary>
    /// Both orders matter: a cell has to raise somebody who already lies there, and a knock in the
    /// cell must not keep them down.
    /// </summary>
    [Theory]
    [InlineData("knock", "jail 60")]
    [InlineData("jail 60", "knock")]
    public void Nobody_lies_helpless_in_a_cell(string first, string then)
    {
        _city.Say(first);
        _city.Run(0.2);
        _city.Say(then);
        _city.Run(0.2);

        Assert.True(State.IsArrested);
        Assert.False(State.IsKnocked);
        Assert.True(Health.CurrentHealth > 0);
    }

    [Fact]
    public void Who_falls_by_the_hand_of_somebody_who_lives_here_is_told_by_whose()
    {
        var (told, number) = (0u, 0u);
        Death.Knocked += (_, instigator, _, _) => told = instigator;
        using (_city.World.Host.Enter())
        {
            var (brawler, ada) = (_city.Resolve<Townsfolk>().Invite(), _city.Resolve<WorldPlayers>().FindCharacter(1)!);
            // The client is told the number players see above a person, not the NetId by which the
            // blow names its attacker, so that number is noted for comparison.
            number = brawler.Object.Get<SyncDataFromServer>().OrderedPlayerId;
            _city.Resolve<Bodies>().Hurt(ada, new(brawler.NetId, ada.Object!.NetId, EHitAction.Damage, EHitType.Melee, 500, ada.Position, Vector3.UnitZ));
        }

        _city.Run(0.5);
        Assert.Equal(number, told);
    }

    [Fact]
    public void Whoever_falls_where_somebody_lies_is_pushed_to_the_side()
    {
        var tom = _city.Enter(2);
        // Tom stands 0.3 m from Ada along Z, so the pushes have to part them along the same axis.
        // Should either event not arrive, its zero vector would most likely leave the difference
        // too small.
        StandTogether(tom, 0.3f);
        var (hers, his) = (Vector3.Zero, Vector3.Zero);
        Death.Knocked += (push, _, _, _) => hers = push;
        Part<NetworkDeathProvider>(tom).Knocked += (push, _, _, _) => his = push;
        _city.Say("as 1 knock");
        _city.Say("as 2 knock");
        _city.Run(0.5);
        Assert.True((his - hers).Z > 100);
    }

    /// <summary>
    /// With a working disk the hospital takes 250 of the 1000 in the bank and leaves 750. When the
    /// payment cannot be saved, Ada still wakes up, but the bill says $0 and all 1000 remain.
    /// </summary>
    [Theory]
    [InlineData("$250", 750, false)]
    [InlineData("$0", 1000, true, Label = "for nothing while the disk is full")]
    public void Who_gives_up_wakes_in_hospital_with_a_bill(string bill, int left, bool isDiskFull)
    {
        var obstacle = new DirectoryInfo(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there after the first save
        if (isDiskFull)
            obstacle.Create();
        bool? isBackAtOnce = null;
        var wait = 0;
        Death.Revived += isInstant => isBackAtOnce = isInstant;
        Death.LeftTimeSet += seconds => wait = seconds;
        _city.Say("money 1000 bank");
        _city.Say("hit 500 environment");
        _city.Run(1);

        // Asked about a second after the fall, this must do nothing. The wait is 60 seconds, of
        // which about 1.5 have passed when the answer is checked, hence 57 to 59.
        Death.PassedOut(); // nobody may before the time is over
        Death.RequestLeftTime();
        _city.Run(0.5);
        Assert.True(State.IsKnocked);
        Assert.InRange(wait, 57, 59);

        _city.Run(60);
        var (notices, read) = (new Broker<NotificationMessage>(), "");
        // The provider gets brokers of the test's own, so that the bill can be read without any
        // user interface. The text is appended and not replaced, so a second bill would spoil the
        // comparison.
        notices.Subscribe(notice => read += notice.Data.Message == "_hospitalBill" ? notice.Data.Parameters![1] : "");
        Part<NetworkNotificationProvider>(_ada).Construct(notices, new Broker<AlertMessage>());
        Death.PassedOut();
        _city.Run(0.5);
        Assert.True(isBackAtOnce);
        Assert.Equal((false, 50, (ulong)left, bill), (State.IsKnocked, Health.CurrentHealth, Part<NetworkMoneyProvider>(_ada).GetMoney(EBalanceType.Bank), read));
        if (isDiskFull)
            obstacle.Delete();
    }

    [Fact]
    public void Whoever_leaves_and_comes_back_waits_no_longer_for_the_hospital()
    {
        _city.Say("knock");
        _city.Run(40);
        _ada.Client.Disconnect();
        _city.Run(1);
        var (death, left) = (_city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkDeathProvider>(), 0);
        death.LeftTimeSet += seconds => left = seconds;
        death.RequestLeftTime();
        // Of 60 seconds 40 passed before she left, so fewer than 20 may remain. A wait begun anew
        // would show nearly 60.
        _city.RunUntil(() => left is > 0 and < 20);
    }

    [Fact]
    public void An_ambulance_comes_once_and_takes_its_time()
    {
        var left = 0;
        Death.LeftTimeSet += seconds => left = seconds;
        _city.Say("knock");
        _city.Run(0.2);
        Death.CallAmbulance();
        // The second call must neither add to the wait, which is now about 180 seconds, nor send
        // another medic. FindStranger would throw if there were two.
        Death.CallAmbulance();
        _city.Run(0.5);
        Assert.InRange(left, 178, 180);

        _city.RunUntil(() => FindStranger()?.Object.Get<SyncDataFromClient>().ScriptedAnimationId == "reanimation", 25);
        _city.Run(1);
        var medic = FindStranger()!;
        // The animation has run for a second and the patient still lies there, so first aid is not
        // instant.
        Assert.True(State.IsKnocked);
        Assert.InRange(Vector3.Distance(medic.Transform.Position, _ada.Client.LocalPlayer!.Transform.Position), 0.4f, 1);
        Assert.Equal(1490u, medic.Object.Get<CustomizationBehaviour>().Clothes[EGeometry.Tors].Id);

        _city.RunUntil(() => !State.IsKnocked);
        _city.RunUntil(() => FindStranger() is null, 60);
    }

    [Fact]
    public void A_medic_who_is_not_needed_any_more_leaves_without_a_bill()
    {
        _city.Say("money 1000 bank");
        _city.Say("knock");
        _city.Run(0.2);
        Death.CallAmbulance();
        _city.RunUntil(() => FindStranger() is not null);
        // Ada gets up by command while the medic is on the way, so there is nothing left to treat
        // and nothing to pay for.
        _city.Say("revive");
        _city.RunUntil(() => FindStranger() is null, 60);

        Assert.Equal(1000ul, Part<NetworkMoneyProvider>(_ada).GetMoney(EBalanceType.Bank));
    }

    [Fact]
    public void A_stranger_who_has_collapsed_gets_up_after_first_aid()
    {
        _city.Say("casualty");
        _city.RunUntil(() => FindStranger()?.Object.Get<SyncDataFromServer>().IsKnocked == true);
        Help(_ada, whom: FindStranger());

        Assert.False(FindStranger()!.Object.Get<SyncDataFromServer>().IsKnocked);
    }

    [Fact]
    public void Blows_count_only_near_and_not_faster_than_arms_are()
    {
        var tom = _city.Enter(2);
        // Fights are not allowed where people enter, so both have to go elsewhere first, or no
        // blow would count at all.
        Leave(_ada, tom);
        StandTogether(tom, 1);
        // Five blows in the same moment count as one, and its 1000 points are cut to 10, so 100
        // becomes 90. From 8 m away nothing is added to that.
        for (var i = 0; i < 5; i++)
            Strike(tom, 1_000);
        _city.Run(0.3);
        Assert.Equal(90, Health.CurrentHealth);

        StandTogether(tom, 8);
        Strike(tom, 10);
        _city.Run(0.3);
        Assert.Equal(90, Health.CurrentHealth);
    }

    [Fact]
    public void Nobody_is_hurt_on_Ferry_Square()
    {
        var tom = _city.Enter(2);
        StandTogether(tom, 1);
        Strike(tom, 10);
        _city.Run(0.3);
        Assert.Equal(100, Health.CurrentHealth);
    }

    [Fact]
    public void A_vest_takes_blows_but_no_hunger()
    {
        var shown = 0f;
        Part<NetworkHealth>(_ada).ArmorPercentChanged += share => shown = share;
        // The vest takes all 20 of the first blow and keeps 10, shown as 0.1. Hunger goes past it,
        // 100 - 5 = 95. Of the next 50 it absorbs its last 10, the other 40 bring health to 55,
        // and the empty vest disappears from the clothes.
        _city.Say("armor 30");
        _city.Say("hit 20 melee");
        _city.Say("hit 5 hunger");
        _city.Run(0.2);
        Assert.Equal((95, 0.1f), (Health.CurrentHealth, shown));
        Assert.Contains(EGeometry.Armor, Part<CustomizationBehaviour>(_ada).Clothes);

        _city.Say("hit 50 melee");
        _city.Run(0.2);
        Assert.Equal((55, 0f), (Health.CurrentHealth, shown));
        Assert.DoesNotContain(EGeometry.Armor, Part<CustomizationBehaviour>(_ada).Clothes);
    }

    private NetworkHealth Health => Part<NetworkHealth>(_ada);
    private NetworkDeathProvider Death => Part<NetworkDeathProvider>(_ada);
    private SyncDataFromServer State => Part<SyncDataFromServer>(_ada);

    private static T Part<T>(Citizen citizen) where T : class => citizen.Client.LocalPlayer!.Object.Get<T>();

    /// <summary>
    /// Reviving takes two requests with a pause between them, and seconds is that pause. The
    /// patient is the helper's own view of Ada, or whoever is given as whom, who then has to come
    /// from the helper's client too.
    /// </summary>
    private void Help(Citizen helper, double seconds = 5, NetworkObject? whom = null)
    {
        var patient = (whom ?? helper.Client.Objects[_ada.Client.LocalPlayer!.NetId]).Object.Get<NetworkPlayerBehaviour>();
        using (helper.Client.Host.Enter())
            Part<NetworkReviveProvider>(helper).ReviveAvailableRequest(patient, static _ => { });
        _city.Run(seconds);
        using (helper.Client.Host.Enter())
            Part<NetworkReviveProvider>(helper).TryRevive(patient);
        _city.Run(0.3);
    }

    /// <summary>
    /// The only other character Ada's client sees, or null. It throws when there are several, so it
    /// is of no use once a second player is near her.
    /// </summary>
    private NetworkObject? FindStranger() =>
        _ada.Client.Objects.Values.SingleOrDefault(seen => seen != _ada.Client.LocalPlayer && seen.Object.Find<SyncDataFromServer>() is not null);

    private void Strike(Citizen attacker, int amount)
    {
        // The blow is sent by the attacker's client and not dealt with Bodies.Hurt, so that the
        // server's limits on reach, pace and strength apply.
        using var entered = attacker.Client.Host.Enter();
        Part<NetworkHitter>(attacker).SendMeleeHit(new NetworkHitData(
            0, _ada.Client.LocalPlayer!.NetId, EHitAction.Damage, EHitType.Melee, amount, Vector3.Zero, Vector3.UnitZ));
    }

    /// <summary>To where fights are allowed.</summary>
    private void Leave(params ReadOnlySpan<Citizen> citizens)
    {
        foreach (var citizen in citizens)
            citizen.Client.LocalPlayer!.Object.Transform.Position += new Vector3(150, 0, 0);
        _city.Run(0.5);
    }

    private void StandTogether(Citizen other, float metres)
    {
        // Only the other one is moved, along Z, so the distance is exactly the metres given. The
        // run lets the server learn of it.
        other.Client.LocalPlayer!.Object.Transform.Position =
            _ada.Client.LocalPlayer!.Object.Transform.Position + new Vector3(0, 0, metres);
        _city.Run(0.5);
    }
}

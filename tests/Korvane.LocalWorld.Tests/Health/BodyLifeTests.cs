using System.Numerics;
using Korvane.Game.Core.Player.Actions.Death;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Players;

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
        _city.Say("hunger 99");
        for (var minute = 0; minute < 3; minute++)
            hunger.Starve(ada);
        _city.Run(0.2);
        Assert.Equal((98, 0), (Health.CurrentHealth, Health.CurrentSatiety));

        _city.Say("hunger -30");
        hunger.Starve(ada);
        _city.Run(0.2);
        Assert.Equal((98, 29), (Health.CurrentHealth, Health.CurrentSatiety));
    }

    [Fact]
    public void A_friend_helps_somebody_up()
    {
        var tom = _city.Enter(2);
        bool? isBackAtOnce = null;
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
        Help(tom);
        Assert.False(State.IsKnocked);
        Assert.False(isBackAtOnce);
        Assert.True(Part<PossibilitySyncData>(_ada).HasPossibility(EPossibility.Jump));
    }

    [Fact]
    public void Who_gives_up_wakes_in_hospital_with_a_bill()
    {
        bool? isBackAtOnce = null;
        var left = 0;
        Death.Revived += isInstant => isBackAtOnce = isInstant;
        Death.LeftTimeSet += seconds => left = seconds;
        _city.Say("money 1000 bank");
        _city.Say("hit 500 environment");
        _city.Run(1);

        Death.PassedOut(); // nobody may before the time is over
        Death.RequestLeftTime();
        _city.Run(0.5);
        Assert.True(State.IsKnocked);
        Assert.InRange(left, 57, 59);

        _city.Run(60);
        Death.PassedOut();
        _city.Run(0.5);
        Assert.True(isBackAtOnce);
        Assert.Equal((false, 50, 750ul), (State.IsKnocked, Health.CurrentHealth, Part<NetworkMoneyProvider>(_ada).GetMoney(EBalanceType.Bank)));
    }

    [Fact]
    public void An_ambulance_comes_once_and_takes_its_time()
    {
        var left = 0;
        Death.LeftTimeSet += seconds => left = seconds;
        _city.Say("knock");
        _city.Run(0.2);
        Death.CallAmbulance();
        Death.CallAmbulance();
        _city.Run(0.5);
        Assert.InRange(left, 178, 180);

        _city.Run(21);
        Assert.False(State.IsKnocked);
    }

    [Fact]
    public void Blows_count_only_near_and_not_faster_than_arms_are()
    {
        var tom = _city.Enter(2);
        Leave(_ada, tom);
        StandTogether(tom, 1);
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
        _city.Say("armor 30");
        _city.Say("hit 20 melee");
        _city.Say("hit 5 hunger");
        _city.Run(0.2);
        Assert.Equal((95, 0.1f), (Health.CurrentHealth, shown));

        _city.Say("hit 50 melee");
        _city.Run(0.2);
        Assert.Equal((55, 0f), (Health.CurrentHealth, shown));
    }

    private NetworkHealth Health => Part<NetworkHealth>(_ada);
    private NetworkDeathProvider Death => Part<NetworkDeathProvider>(_ada);
    private SyncDataFromServer State => Part<SyncDataFromServer>(_ada);

    private static T Part<T>(Citizen citizen) where T : class => citizen.Client.LocalPlayer!.Object.Get<T>();

    private void Help(Citizen helper)
    {
        using (helper.Client.Host.Enter())
            Part<NetworkReviveProvider>(helper).TryRevive(helper.Client.Objects[_ada.Client.LocalPlayer!.NetId].Object.Get<NetworkPlayerBehaviour>());
        _city.Run(0.3);
    }

    private void Strike(Citizen attacker, int amount)
    {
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
        other.Client.LocalPlayer!.Object.Transform.Position =
            _ada.Client.LocalPlayer!.Object.Transform.Position + new Vector3(0, 0, metres);
        _city.Run(0.5);
    }
}

using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Inhabitants;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Inhabitants;

public sealed class StreetLifeTests : IDisposable
{
    private readonly TestCity _city = new(isInhabited: true);

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Somebody_who_arrives_is_among_people_who_live_their_lives()
    {
        var ada = _city.Enter(1);
        var me = ada.Client.LocalPlayer!;
        var others = ada.Client.Objects.Values.Where(seen => seen != me && seen.Object.Find<SyncDataFromClient>() is not null).ToArray();
        Assert.InRange(others.Length, 25, 50);

        var seen = new HashSet<EAnimationState>();
        var places = others.ToDictionary(other => other, other => other.Object.Transform.Position);
        for (var i = 0; i < 60; i++)
        {
            _city.Run(1);
            seen.UnionWith(others.Select(other => other.Object.Get<SyncDataFromClient>().AnimationState));
        }

        Assert.Superset(new HashSet<EAnimationState> { EAnimationState.Idle, EAnimationState.Locomotion, EAnimationState.ScriptedAnimation }, seen);
        Assert.True(others.Count(other => Vector3.Distance(places[other], other.Object.Transform.Position) > 10) > others.Length / 2);
        Assert.InRange(_city.World.Host.Get<NetworkServer>().Objects.Values.Count(static served => served.Object.Name == "Player"), others.Length, 56); // some of them drive
    }

    [Fact]
    public void They_are_where_the_players_are()
    {
        var ada = _city.Enter(1);
        ada.Client.LocalPlayer!.Object.Transform.Position = new Vector3(-2600, 12, -300); // Saltgate
        _city.Run(40);
        Assert.True(ada.Client.Objects.Values.Count(other => other.Object.Name == "Player"
            && Vector3.Distance(other.Object.Transform.Position, ada.Client.LocalPlayer.Object.Transform.Position) < 130) > 20);
    }

    [Fact]
    public void Who_is_hit_too_often_lies_there_for_a_while()
    {
        var ada = _city.Enter(1);
        var victim = ada.Client.Objects.Values.First(seen =>
            seen != ada.Client.LocalPlayer && seen.Object.Find<SyncDataFromClient>() is { AnimationState: EAnimationState.Locomotion });
        var shown = victim.Object.Get<SyncDataFromClient>();
        var street = _city.Resolve<StreetLife>();
        Strike();
        Assert.Equal(EAnimationState.Flinch, shown.AnimationState);

        Strike();
        Strike();
        Assert.Equal(EAnimationState.Ragdoll, shown.AnimationState);
        _city.Run(7);
        Assert.Equal(EAnimationState.StandUp, shown.AnimationState);
        _city.RunUntil(() => shown.AnimationState == EAnimationState.Locomotion);

        void Strike()
        {
            Assert.True(street.TryStrike(new NetworkHitData(
                ada.Client.LocalPlayer!.NetId, victim.NetId, EHitAction.Damage, EHitType.Melee, 10, default, Vector3.UnitZ)));
            _city.Run(0.3);
        }
    }

    [Fact]
    public void A_busy_street_makes_no_garbage()
    {
        const int Frames = 500;
        _city.Enter(1);
        _city.Run(10); // until all lists are long enough
        var life = _city.World.Host.Scopes.Newest.EntryPoints.OfType<IUpdate>().ToArray();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            foreach (var keeper in life)
                keeper.Update(0.02f);
        }

        // Whoever begins something new may need a little.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / Frames, 0, 200);
    }
}

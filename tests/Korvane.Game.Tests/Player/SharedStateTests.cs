/*
 * Runs a client and a server in one test network and compares two views of the same player. Values
 * are written to _owner on the client, travel over the network and are read from _seen on the
 * server, where they must arrive within their limits. Nothing arrives at once, so each test runs
 * the network until a sign of arrival shows.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Player.States.VehicleState;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Network;
using Quillon.Testing;

namespace Korvane.Game.Tests.Player;

/// <summary>What a hostile or broken client may tell others about its player.</summary>
public sealed class SharedStateTests : IDisposable
{
    private readonly TestNetwork _network = new(NetworkObjects.CreateTemplates());
    private readonly SyncDataFromClient _owner;
    private readonly SyncDataFromClient _seen;

    public SharedStateTests()
    {
        // The client has to join first, because the spawn needs its connection. Its own copy of
        // the player exists only after some steps of the network, hence the wait before _owner is
        // taken.
        var client = _network.AddClient();
        var player = _network.Server.SpawnPlayer(_network.Server.Connections[0], (uint)ENetworkObject.Player);
        _network.RunUntil(() => client.LocalPlayer is not null);
        (_owner, _seen) = (client.LocalPlayer!.Object.Get<SyncDataFromClient>(), player.Object.Get<SyncDataFromClient>());
    }

    public void Dispose() => _network.Dispose();

    /// <summary>
    /// Speeds are held between 0 and 100. Infinity becomes 0 and not 100, as it is no number to be
    /// limited.
    /// </summary>
    [Theory]
    [InlineData(250, 100)]
    [InlineData(-3, 0)]
    [InlineData(float.NaN, 0)]
    [InlineData(float.PositiveInfinity, 0)]
    [InlineData(7.5f, 7.5f)]
    public void Speed(float claimed, float seen)
    {
        (_owner.ForwardSpeed, _owner.IsJumping) = (claimed, true);
        // IsJumping is set together with the speed and marks its arrival. Waiting for the speed
        // itself would tell nothing in the cases that expect 0.
        _network.RunUntil(() => _seen.IsJumping);
        Assert.Equal(seen, _seen.ForwardSpeed);
    }

    /// <summary>
    /// Only vectors longer than 1 are shortened: (3, 4) has length 5 and becomes (0.6, 0.8), while
    /// (0.3, 0.4) stays. The square of 3e38 overflows a float, yet the direction must survive as
    /// (1, 0). One NaN clears both parts.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 0.6f, 0.8f, Label = "longer than possible")]
    [InlineData(0.3f, 0.4f, 0.3f, 0.4f, Label = "a slow step")]
    [InlineData(float.NaN, 1, 0, 0, Label = "no direction at all")]
    [InlineData(3e38f, 0, 1, 0, Label = "so long that its square is infinite")]
    public void Direction(float x, float z, float seenX, float seenZ)
    {
        (_owner.MovementDirection, _owner.IsJumping) = (new(x, 0, z), true);
        _network.RunUntil(() => _seen.IsJumping);
        // Normalizing rounds, so a small distance is allowed instead of exact equality.
        Assert.True(Vector3.Distance(new(seenX, 0, seenZ), _seen.MovementDirection) < 1e-5f, $"{_seen.MovementDirection}");
    }

    [Fact]
    public void Unknown_values_become_harmless_before_anybody_hears_of_them()
    {
        var heard = new List<string>();
        // Reads the other fields inside the handler, so the recorded text shows whether they were
        // already corrected when the event was raised.
        _seen.AnimationStateChanged += (_, state) => heard.Add($"{state} {_seen.ParkourType} {_seen.TurnDirection}");
        _seen.ScriptedAnimationChanged += id => heard.Add($"'{id}'");
        // A jump comes first so that the unknown state, which turns into Idle, is a change and
        // raises the event again.
        _owner.AnimationState = EAnimationState.Jump;
        _network.RunUntil(() => heard.Count == 1);

        // 17 becomes Idle, the parkour type None and the turn 1. Vertical speed stops at -200, and
        // melee id 32 becomes 0.
        _owner.AnimationState = (EAnimationState)17;
        _owner.ParkourType = (EParkourType)7;
        _owner.TurnDirection = 7;
        _owner.VerticalSpeed = -500;
        _owner.MeleeCombatAnimationId = 32;
        _owner.WeaponAnimationState = EWeaponAnimationStateType.Fire;
        // A name of 65 characters is dropped, not cut, and the unknown state becomes None; the
        // flag beside them is kept.
        _owner.VehicleStateData = new((EVehicleAnimationState)12, new string('x', 65), true);
        // A valid id passes unchanged. Its event is the third entry, which ends the wait below.
        _owner.ScriptedAnimationId = "wave";
        _network.RunUntil(() => heard.Count == 3);

        Assert.Equal(["Jump None 0", "Idle None 1", "'wave'"], heard);
        Assert.Equal((-200f, 0, EWeaponAnimationStateType.None), (_seen.VerticalSpeed, _seen.MeleeCombatAnimationId, _seen.WeaponAnimationState));
        Assert.Equal(new VehicleState.SyncData(EVehicleAnimationState.None, "", true), _seen.VehicleStateData);
    }
}

using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Infrastructure.RequestInject;
using Korvane.Game.Meta.Players;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Meta.Fraction.Mechanics.Convoy;

/// <summary>Where an officer takes hold of somebody.</summary>
public interface IConvoyBehaviour : ILocalSystem
{
    Transform IKConvoyTarget { get; }
    Transform IKConvoyHint { get; }

    /// <summary>Where the one who is led walks, seen from the officer.</summary>
    Vector3 ConvoyPointLocalPosition { get; }
}

/// <summary>
/// Shows on every machine what the server says about a player's handcuffs and escort. Whoever is led hangs on the officer, so
/// that both move as one. The officer's side does it all, as soon as both are in sight.
/// </summary>
public sealed class ConvoyBehaviour : Component, IConvoyBehaviour, IUpdate
{
    private const float GroundSearch = 1.2f, HighestStep = 0.5f; // metres up and down
    private const float Pace = 6; // metres a second for each metre of difference
    private const float ChestHeight = 1.1f, BodyRadius = 0.22f; // metres

    /// <summary>Where there is a wall, the one who is led walks farther back, at the same hand.</summary>
    private static readonly Quaternion[] Turns = [.. new[] { 0f, 45, 90, 135 }.Select(static degrees => Rotations.FromEuler(0, degrees, 0))];

    private IPlayer _player = null!; // the three are set when the object starts
    private ConvoyIKService _grip = null!;
    private HandcuffsView _handcuffs = null!;
    private NearbyPlayersService? _nearby; // the three are null until this player leads somebody
    private ILocalPlayerProvider? _players;
    private ConvoyReleasePositionService? _release;
    private IPlayer? _localCitizen; // null unless the local player is led by this one
    private EConvoyState? _state; // null before the start
    private EStartType _startType;

    public required Func<GameObject> Handcuffs { get; init; }
    public required Transform ConvoyPoint { get; init; }
    public required Transform IKConvoyTarget { get; init; }
    public required Transform IKConvoyHint { get; init; }

    /// <summary>Seconds.</summary>
    public float HandGrabDuration { get; init; } = 0.35f;

    public Vector3 ConvoyPointLocalPosition => ConvoyPoint.LocalPosition;

    public void Construct(NearbyPlayersService nearby, ILocalPlayerProvider players, ConvoyReleasePositionService release) =>
        (_nearby, _players, _release) = (nearby, players, release);

    /// <summary>Whatever the player is already is there at once.</summary>
    public void Initialize(IPlayer player)
    {
        (_player, _startType) = (player, EStartType.StartImmediately);
        _grip = new ConvoyIKService(player, ConvoyPoint, HandGrabDuration);
        _handcuffs = new HandcuffsView(player, Handcuffs);
        player.SyncDataFromServer.ConvoyStateChanged += Follow;
        var convoy = player.SyncDataFromServer.ConvoyData;
        if (convoy.State == EConvoyState.Convoyed)
        {
            Enter(EConvoyState.Handcuffed);
            player.NetworkIdentity.Client?.Objects.GetValueOrDefault(convoy.ConvoyedData.OfficerNetId)?.Object.Find<INetworkConvoyProvider>()?.BeginConvoy();
        }

        Enter(convoy.State);
    }

    public void BeginConvoy() => Enter(_player.SyncDataFromServer.ConvoyData.State);

    /// <summary>Nobody goes with an officer who leaves.</summary>
    public void Dispose()
    {
        _player.SyncDataFromServer.ConvoyStateChanged -= Follow;
        LetGoAtOnce();
        if (_state == EConvoyState.Handcuffed)
            _handcuffs.Remove(atOnce: true);
        _state = null;
    }

    /// <summary>On a slope the two don't stand at the same height, and nobody is pushed into a wall.</summary>
    void IUpdate.Update(float delta)
    {
        if (_grip?.Citizen is not { } citizen)
        {
            Rest();
            return;
        }

        var physics = Host.Get<PhysicsWorld>();
        var aside = FindRoom(physics);
        var place = ConvoyPoint.Position + Vector3.Transform(aside, _player.Transform.Rotation);
        var height = physics.Ray(place + Vector3.UnitY * GroundSearch, -Vector3.UnitY, out var ground, GroundSearch * 2, LayerMask.World) ? ground.Point.Y - place.Y : 0;
        if (MathF.Abs(height) > HighestStep)
            height = 0; // something that one doesn't walk on
        var share = Math.Min(Pace * delta, 1);
        citizen.Transform.SetLocalPose(Vector3.Lerp(citizen.Transform.LocalPosition, aside with { Y = height }, share), Quaternion.Slerp(citizen.Transform.LocalRotation, Quaternion.Identity, share));
    }

    /// <summary>Seen from where they usually walk.</summary>
    private Vector3 FindRoom(PhysicsWorld physics)
    {
        var (usual, chest) = (ConvoyPoint.LocalPosition, _player.Position + Vector3.UnitY * ChestHeight);
        foreach (var turn in Turns)
        {
            var way = Vector3.Transform(Vector3.Transform(usual, turn), _player.Transform.Rotation);
            if (!physics.SphereCast(chest, BodyRadius, Vector3.Normalize(way), out _, way.Length(), LayerMask.World))
                return Vector3.Transform(usual, turn) - usual;
        }

        return -Vector3.UnitZ * usual.Length() - usual; // a place for one only, so they go one after the other
    }

    private void Follow(ConvoyData convoy)
    {
        _startType = convoy.StartType;
        if (_state == EConvoyState.Convoyer && convoy.State == EConvoyState.Handcuffed)
            LetGoAtOnce();
        Enter(convoy.State);
    }

    private void Enter(EConvoyState state)
    {
        if (!Enum.IsDefined(state))
            return;

        if (_state == EConvoyState.Handcuffed && !_player.SyncDataFromServer.IsHandcuffed)
            _handcuffs.Remove(atOnce: false);
        else if (_state == EConvoyState.Convoyer)
            LetGo(_startType);

        _state = state;
        if (state == EConvoyState.Handcuffed && _startType is EStartType.Start or EStartType.StartImmediately)
            _handcuffs.PutOn(_startType == EStartType.StartImmediately);
        else if (state == EConvoyState.Arrested || (state == EConvoyState.Idle && !_player.SyncDataFromServer.IsHandcuffed))
            _handcuffs.Remove(atOnce: state == EConvoyState.Arrested);
        else if (state == EConvoyState.Convoyer)
            Lead(_player.SyncDataFromServer.ConvoyData.ConvoyerData.CitizenNetId);
    }

    private void Lead(uint citizenNetId)
    {
        if (_grip.Citizen is not null || FindCitizen(citizenNetId) is not { } citizen)
            return;

        _player.Ragdoll.Impacted += Report;
        _player.NetworkSystems.Get<INetworkWeaponSystem>()?.ClientRemoveWeaponImmediately(); // the hand is needed
        _grip.Begin(citizen, _startType);
        Resume();
    }

    /// <summary>Null until the other one is in sight; then they call again.</summary>
    private IPlayer? FindCitizen(uint netId)
    {
        if (_nearby is null)
            RequestInjectUtils.RequestInject(this);
        if (_nearby!.TryGetPlayer(netId, out var other))
            return other;

        return _localCitizen = !_player.IsLocalPlayer && _players!.Player is { } own && own.NetworkIdentity.NetId == netId ? own : null;
    }

    private void LetGoAtOnce() => LetGo(EStartType.StopImmediately);

    private void LetGo(EStartType how)
    {
        if (_grip.Citizen is not { } citizen)
            return;

        _player.Ragdoll.Impacted -= Report;
        _grip.Stop(how);
        if (_localCitizen is not null && !citizen.SyncDataFromServer.IsArrested)
        {
            citizen.Transform.Position = _release!.TryFindPosition(citizen.ColliderData, _player.Transform, ConvoyPointLocalPosition, citizen.Position, out var place)
                ? place : _player.Position;
        }

        _localCitizen = null;
    }

    private void Report(Vector3 force, Collider other) =>
        _player.NetworkProviders.Get<INetworkPoliceFractionProvider>()?.SendRagdollImpact(other.Object.FindInParent<NetworkObject>()?.NetId ?? 0);
}

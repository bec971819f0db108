using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Streaming;

/// <summary>
/// One client at a time simulates a vehicle for everybody: its driver's, or that of whoever bumped into it. A vehicle
/// that nobody simulates sleeps where the server has it.
/// </summary>
public sealed partial class NetworkOwnershipStreamable : NetworkComponent, IOwnershipStreamable, ICustomInitializable
{
    private CancellationTokenSource? _restTest; // ends a simulation that is no longer needed
    private CancellationTokenSource? _poseTest;
    private double _struckUntil;
    private Body? _body; // null where nothing is shown, as on a server

    /// <summary>Players with a lasting claim, such as the driver. Others give the vehicle back once it stands.</summary>
    public readonly SyncList<uint> AuthorityRequesters = new();

    public OwnershipStreamableConfig Config { get; init; } = new();

    [SyncVar(nameof(OnStreamerDataChanged))] public partial NetworkStreamerData StreamerData { get; private set; }
    [SyncVar] public partial NetworkPoseData ServerPose { get; private set; }

    public uint StreamerId => StreamerData.NetId;
    public bool HasStreamer => StreamerData.Valid;
    public bool HasRemoteStreamer => HasStreamer && StreamerId != LocalPlayerId;
    public bool IsStruck => HasRemoteStreamer && Host.Time.RealTime < _struckUntil;

    /// <summary>What somebody simulates wakes what it touches.</summary>
    bool IOwnershipStreamer.HasAuthority => HasStreamer;

    private uint LocalPlayerId => NetworkObject.Client?.LocalPlayer?.NetId ?? 0;
    private bool IsClaimed => LocalPlayerId is var player && player != 0 && AuthorityRequesters.Contains(player);

    public event Action<NetworkStreamerData>? StreamerChanged;

    /// <summary>It has been put back to where the server has it.</summary>
    public event Action? Returned;

    public void Initialize()
    {
        _body!.ContactStarted += OnContact;
        _body.ContactContinued += OnPressed;
        if (!HasStreamer)
            StartRestTest(Config.InitializeTimeInterval, SettleWhenStill);
    }

    /// <summary>For a server: where everybody has it while nobody simulates it.</summary>
    public void RestAt(Vector3 position, Quaternion rotation) => Server.ServerPose = new(position, rotation);

    protected override void OnCreated() => _body = Object.Find<Body>();

    protected override void OnStartClient() => OnStreamerDataChanged(default, StreamerData);

    protected override void OnStartAuthority()
    {
        _body?.Wake();
        AuthorityRequesters.Updated += OnRequestersUpdated;
        OnRequestersUpdated();
    }

    protected override void OnStopAuthority()
    {
        AuthorityRequesters.Updated -= OnRequestersUpdated;
        _restTest = _restTest.CancelToNull();
    }

    protected override void OnDestroyed()
    {
        _restTest = _restTest.CancelToNull();
        _poseTest = _poseTest.CancelToNull();
        _body?.ContactStarted -= OnContact;
        _body?.ContactContinued -= OnPressed;
    }

    [Command(RequiresOwner = false)] private partial void CmdRequestAuthorityOnCollision(NetworkStreamerData data);
    [Command] private partial void CmdReleaseAuthority();

    private void OnStreamerDataChanged(NetworkStreamerData before, NetworkStreamerData now)
    {
        StreamerChanged?.Invoke(now);
        _poseTest = _poseTest.CancelToNull();
        if (now.Valid || _body is null)
            return;

        _body.Sleep();
        _poseTest = new();
        Host.Tasks.Every(Config.ServerPoseSyncInterval, ReturnToServerPose, _poseTest.Token);
    }

    /// <summary>Whoever has no claim tests from time to time whether the vehicle can be given back.</summary>
    private void OnRequestersUpdated()
    {
        if (IsClaimed || AuthorityRequesters.Count > 0) // another one's claim: the server is about to pass it on
            _restTest = _restTest.CancelToNull();
        else
            StartRestTest(Config.ReleaseAuthorityInterval, ReleaseWhenStill);
    }

    private void StartRestTest(float seconds, Action test)
    {
        _restTest = _restTest.CancelToNew();
        Host.Tasks.Every(seconds, test, _restTest.Token);
    }

    private void SettleWhenStill()
    {
        if (HasStreamer || !IsStill())
            return;

        _body!.Sleep();
        _restTest = _restTest.CancelToNull();
    }

    private void ReleaseWhenStill()
    {
        if (!IsOwned || !IsStill())
            return;

        CmdReleaseAuthority();
        _body?.Sleep();
        _restTest = _restTest.CancelToNull();
    }

    private bool IsStill() => _body is null or { IsAsleep: true }
        || _body.Velocity.Length() < Config.Threshold && _body.AngularVelocity.Length() < Config.Threshold;

    private void OnContact(in Contact contact)
    {
        if (LocalPlayerId == 0 || contact.Other.Object.Root.FindInChildren<IOwnershipStreamer>() is not { HasAuthority: true } other
            || (HasStreamer && !GivesWay(contact, other)))
            return;

        GiveWay();
    }

    /// <summary>In a queue a blow arrives through cars that touched before. A player at the wheel feels it on their own machine.</summary>
    private void OnPressed(in Contact contact)
    {
        if (HasRemoteStreamer && !IsStruck && AuthorityRequesters.Count == 0 && contact.Impulse.Length() > Config.HardPress * _body!.Mass
            && contact.Other.Object.Root.Find<IOwnershipStreamable>() is { IsMovedHere: true })
            GiveWay();
    }

    private void GiveWay()
    {
        _struckUntil = Host.Time.RealTime + Config.StruckSeconds;
        CmdRequestAuthorityOnCollision(new(LocalPlayerId));
    }

    /// <summary>To what this client simulates, if that comes hard, or if the driver has switched the engine off.</summary>
    private bool GivesWay(in Contact contact, IOwnershipStreamer other) => HasRemoteStreamer && other is IOwnershipStreamable { IsMovedHere: true }
        && (MathF.Abs(Vector3.Dot(contact.RelativeVelocity, contact.Normal)) > Config.HardBlow || !Object.Get<NetworkVehicle>().IsEngineRunning);

    private void ReturnToServerPose()
    {
        if (HasStreamer || !ServerPose.Valid || _body!.IsKinematic || ((_body.Position - ServerPose.Position).X0Z().Length() <= Config.ServerPoseMaxDeviation
            && Rotations.Angle(_body.Rotation, ServerPose.Rotation) <= Config.ServerPoseMaxTurn))
            return;

        (_body.Velocity, _body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        _body.Teleport(ServerPose.Position, ServerPose.Rotation);
        _body.Sleep();
        Returned?.Invoke();
    }
}

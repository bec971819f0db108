/*
 * Links one player's police actions with the server, in both directions. A request checks
 * ClientActive(), turns a citizen into a network id where it was given a player, and sends a
 * command; while the client is inactive it is dropped and the caller is not told. What the server
 * sends arrives in the TargetRpc methods, which raise an event, set a path on the map or change
 * the player's action state. Convoys differ: BeginConvoy sends nothing and works on a local
 * component that OnStartClient finds and OnStopClient disposes.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Fraction.Mechanics.Arrest;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.Game.UI.Map;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Somebody who is led away, on this machine.</summary>
public interface INetworkConvoyProvider
{
    /// <summary>Shows what the player's part in it is now, such as when the other one has come into sight.</summary>
    void BeginConvoy();
}

/// <summary>What officers do to citizens, who are named by their network ids. What comes of it shows in the state of both.</summary>
public interface INetworkPoliceFractionProvider : INetworkProvider, INetworkConvoyProvider
{
    event Action<TicketInfo>? NotifyTicket;

    /// <summary>On servers: the citizen has answered a ticket.</summary>
    event Action<PaymentStatus>? TicketStatusChanged;

    /// <summary>From now on the player follows the steps of this object's player.</summary>
    event Action<uint>? InputSourceSet;

    event Action? InputSourceRemoved;
    event Action<IllegalData>? ShowFoundIllegal;

    /// <summary>A citizen, and for how many seconds.</summary>
    event Action<uint, uint>? ShowArrest;

    event Action<TabletInfo?>? ShowGovermentTablet;
    /// <summary>
    /// The id tells whose licenses are listed. RemoveLicense takes the same kind of id, so a
    /// listener can hand it back together with the license that was picked.
    /// </summary>
    event Action<uint, ELicense[]?>? SendRemovableLicenses;

    void IssueTicket(TicketInfo info);
    void SetTicketPaymentStatus(PaymentStatus status);
    void HandcuffsRequest(IPlayer citizen);
    void ConvoyRequest(IPlayer citizen);
    void TearOffMask(IPlayer citizen);

    /// <param name="impactorNetId">0 for what has no network id.</param>
    void SendRagdollImpact(uint impactorNetId);

    void SearchForIllegalRequest(IPlayer citizen);
    void SendSearchForIllegalResponse(SearchResponse response);
    void AddArrest(IPlayer citizen);
    /// <summary>
    /// Takes an id and not a player, which fits what ShowArrest hands out: a listener can answer
    /// with the id it was given, even if it holds no IPlayer.
    /// </summary>
    void SetArrestInfo(uint citizenNetId, ArrestInfo info);
    void OpenGovermentTablet();
    void CloseGovermentTablet();
    void ConfirmGovermentTabletCall(uint callId);
    void CancelGovermentTabletCall(uint callId);
    void CompleteGovermentTabletCall(uint callId);
    void AddSpecialGovermentTabletCall();
    void AddFractionGovermentTabletCall();
    void RemoveLicenseRequest(IPlayer citizen);
    void RemoveLicense(uint citizenNetId, ELicense license);

    // What servers tell this player.
    void NotifyCitizenAboutTicket(TicketInfo info);
    void SetInputSource(uint id);
    void RemoveInputSource();
    void ApplyImpact(Vector3 impact);
    void SetFoundedIllegal(IllegalData data);
    void SetGovermentTabletInfo(TabletInfo info);
    void SetRemovableLicenses(IPlayer citizen, ELicense[] licenses);
    void SetCallTarget(Vector3 position);
    void RemoveCallTarget();
}

public sealed partial class NetworkPoliceFractionProvider : NetworkComponent, INetworkPoliceFractionProvider
{
    private IFriendshipService? _friendship; // both are null for others
    private MapSystem? _map;
    /// <summary>
    /// Looked up in OnStartClient and null until then, which is why it is used with a null check
    /// throughout.
    /// </summary>
    private ConvoyBehaviour? _convoy; // null where players have no bodies

    public event Action<TicketInfo>? NotifyTicket;
    public event Action<PaymentStatus>? TicketStatusChanged;
    public event Action<uint>? InputSourceSet;
    public event Action? InputSourceRemoved;
    public event Action<IllegalData>? ShowFoundIllegal;
    public event Action<uint, uint>? ShowArrest;
    public event Action<TabletInfo?>? ShowGovermentTablet;
    public event Action<uint, ELicense[]?>? SendRemovableLicenses;

    /// <summary>
    /// Sets both services at once. Until it has run, call targets are ignored and an arrest is
    /// shown without its temporary friend.
    /// </summary>
    public void Construct(IFriendshipService friendship, MapSystem map) => (_friendship, _map) = (friendship, map);

    /// <summary>Raises <see cref="TicketStatusChanged"/>.</summary>
    public void ChangeTicketStatus(PaymentStatus status) => TicketStatusChanged?.Invoke(status);

    /// <summary>
    /// Acts on this machine only and sends no command; asking the server for a convoy is the work
    /// of ConvoyRequest. Without a ConvoyBehaviour the call does nothing.
    /// </summary>
    public void BeginConvoy()
    {
        if (ClientActive())
            _convoy?.BeginConvoy();
    }

    public void IssueTicket(TicketInfo info)
    {
        if (ClientActive())
            CmdIssueTicket(info);
    }

    /// <summary>
    /// Only sends the answer. TicketStatusChanged is not raised here but in ChangeTicketStatus, so
    /// a listener on this client hears nothing from this call.
    /// </summary>
    public void SetTicketPaymentStatus(PaymentStatus status)
    {
        if (ClientActive())
            CmdSetTicketPaymentStatus(status);
    }

    /// <summary>
    /// Only the network id is sent, since an object reference means nothing on another machine. The
    /// id is read after the check, so the citizen has to be there only while the client is active.
    /// The other requests that take a citizen work the same way.
    /// </summary>
    public void HandcuffsRequest(IPlayer citizen)
    {
        if (ClientActive())
            CmdHandcuffsRequest(citizen.NetworkIdentity.NetId);
    }

    public void ConvoyRequest(IPlayer citizen)
    {
        if (ClientActive())
            CmdConvoyRequest(citizen.NetworkIdentity.NetId);
    }

    public void TearOffMask(IPlayer citizen)
    {
        if (ClientActive())
            CmdTearOffMask(citizen.NetworkIdentity.NetId);
    }

    /// <summary>
    /// Takes a bare id because what hit the player may have none; the 0 for that case is sent on
    /// unchanged.
    /// </summary>
    public void SendRagdollImpact(uint impactorNetId)
    {
        if (ClientActive())
            CmdRagdollImpact(impactorNetId);
    }

    public void SearchForIllegalRequest(IPlayer citizen)
    {
        if (ClientActive())
            CmdSearchForIllegalRequest(citizen.NetworkIdentity.NetId);
    }

    public void SendSearchForIllegalResponse(SearchResponse response)
    {
        if (ClientActive())
            CmdSendSearchForIllegalResponse(response);
    }

    public void AddArrest(IPlayer citizen)
    {
        if (ClientActive())
            CmdAddArrest(citizen.NetworkIdentity.NetId);
    }

    /// <summary>
    /// Uses the overload of CmdAddArrest that also carries the details; AddArrest sends the
    /// citizen's id alone. Changing the parameters of either one can make a call bind to the other.
    /// </summary>
    public void SetArrestInfo(uint citizenNetId, ArrestInfo info)
    {
        if (ClientActive())
            CmdAddArrest(citizenNetId, info);
    }

    public void OpenGovermentTablet()
    {
        if (ClientActive())
            CmdOpenGovermentTablet();
    }

    public void CloseGovermentTablet()
    {
        if (ClientActive())
            CmdCloseGovermentTablet();
    }

    public void ConfirmGovermentTabletCall(uint callId)
    {
        if (ClientActive())
            CmdConfirmGovermentTabletCall(callId);
    }

    public void CancelGovermentTabletCall(uint callId)
    {
        if (ClientActive())
            CmdCancelGovermentTabletCall(callId);
    }

    public void CompleteGovermentTabletCall(uint callId)
    {
        if (ClientActive())
            CmdCompleteGovermentTabletCall(callId);
    }

    /// <summary>
    /// Not declared in the interface, unlike the special and the faction call, so a caller needs
    /// the class itself to reach it.
    /// </summary>
    public void AddCitizenGovermentTabletCall()
    {
        if (ClientActive())
            CmdAddCitizenGovermentTabletCall();
    }

    public void AddSpecialGovermentTabletCall()
    {
        if (ClientActive())
            CmdAddSpecialGovermentTabletCall();
    }

    public void AddFractionGovermentTabletCall()
    {
        if (ClientActive())
            CmdAddFractionGovermentTabletCall();
    }

    public void RemoveLicenseRequest(IPlayer citizen)
    {
        if (ClientActive())
            CmdRemoveLicenseRequest(citizen.NetworkIdentity.NetId);
    }

    public void RemoveLicense(uint citizenNetId, ELicense license)
    {
        if (ClientActive())
            CmdRemoveLicense(citizenNetId, license);
    }

    protected override void OnStartClient()
    {
        // Find may give null on an object without this component. Initialize comes right after it,
        // so that BeginConvoy does not meet a behaviour that has no player yet.
        _convoy = Object.Find<ConvoyBehaviour>();
        _convoy?.Initialize(Object.Get<IPlayer>());
    }

    /// <summary>
    /// The counterpart of Initialize in OnStartClient. A client that never found a behaviour has
    /// nothing to dispose.
    /// </summary>
    protected override void OnStopClient() => _convoy?.Dispose();

    [ServerOnly] public partial void NotifyCitizenAboutTicket(TicketInfo info);
    [ServerOnly] public partial void SetInputSource(uint id);
    [ServerOnly] public partial void RemoveInputSource();
    [ServerOnly] public partial void ApplyImpact(Vector3 impact);
    [ServerOnly] public partial void SetFoundedIllegal(IllegalData data);
    [ServerOnly] public partial void SetGovermentTabletInfo(TabletInfo info);
    [ServerOnly] public partial void SetRemovableLicenses(IPlayer citizen, ELicense[] licenses);
    [ServerOnly] public partial void SetCallTarget(Vector3 position);
    [ServerOnly] public partial void RemoveCallTarget();

    [Command] private partial void CmdIssueTicket(TicketInfo info);
    [Command] private partial void CmdSetTicketPaymentStatus(PaymentStatus status);
    [Command] private partial void CmdHandcuffsRequest(uint citizenNetID);
    [Command] private partial void CmdConvoyRequest(uint citizenNetID);
    [Command] private partial void CmdRagdollImpact(uint impactorNetId);
    [Command] private partial void CmdTearOffMask(uint citizenNetId);
    [Command] private partial void CmdSearchForIllegalRequest(uint citizenNetID);
    [Command] private partial void CmdSendSearchForIllegalResponse(SearchResponse response);
    [Command] private partial void CmdAddArrest(uint citizenNetId);
    [Command] private partial void CmdAddArrest(uint citizenNetId, ArrestInfo info);
    [Command] private partial void CmdOpenGovermentTablet();
    [Command] private partial void CmdCloseGovermentTablet();
    [Command] private partial void CmdAddCitizenGovermentTabletCall();
    [Command] private partial void CmdAddSpecialGovermentTabletCall();
    [Command] private partial void CmdAddFractionGovermentTabletCall();
    [Command] private partial void CmdConfirmGovermentTabletCall(uint callId);
    [Command] private partial void CmdCancelGovermentTabletCall(uint callId);
    [Command] private partial void CmdCompleteGovermentTabletCall(uint callId);
    [Command] private partial void CmdRemoveLicenseRequest(uint citizenNetId);
    [Command] private partial void CmdRemoveLicense(uint citizenNetId, ELicense license);

    [TargetRpc] private void TargetNotifyCitizenAboutTicket(TicketInfo info) => NotifyTicket?.Invoke(info);
    /// <summary>
    /// The id is passed on as it came; finding the player behind it is left to the listener.
    /// </summary>
    [TargetRpc] private void TargetSetInputSource(uint id) => InputSourceSet?.Invoke(id);
    [TargetRpc] private void TargetRemoveInputSource() => InputSourceRemoved?.Invoke();

    /// <summary>
    /// Throws the player into a ragdoll with the given impact, but only when the state machine
    /// exists and allows that state now. Otherwise the impact is lost, as it is neither queued nor
    /// tried again.
    /// </summary>
    [TargetRpc]
    private void TargetApplyImpact(Vector3 impact)
    {
        if (Object.Get<IPlayer>().ActionStateMachine is { } actions && actions.CanEnter<RagdollState>())
            actions.Enter<RagdollState, RagdollStateData>(new(true, false, EActiveRagdollAnimation.None, impact, UseSetVelocity: false));
    }

    [TargetRpc] private void TargetSetFoundedIllegal(IllegalData data) => ShowFoundIllegal?.Invoke(data);

    /// <summary>
    /// The temporary friend is added before the event is raised, because the event hands over no
    /// name. For citizen 42 and 300 seconds listeners get (42, 300) and have to find the name by
    /// the id; in the other order they would look before it was there. Without the friendship
    /// service the event is still raised.
    /// </summary>
    [TargetRpc]
    private void TargetShowArrest(uint citizenNetId, string citizenName, uint arrestSeconds)
    {
        _friendship?.AddTemporaryFriend(citizenNetId, citizenName, ETemporaryFriendSource.Arrest); // the screen shows the name
        ShowArrest?.Invoke(citizenNetId, arrestSeconds);
    }

    /// <summary>
    /// The info can be null and is passed on as such, so listeners of ShowGovermentTablet have to
    /// handle a tablet without data.
    /// </summary>
    [TargetRpc] private void TargetSetGovermentTabletInfo(TabletInfo? info) => ShowGovermentTablet?.Invoke(info);
    [TargetRpc] private void TargetSetRemovableLicenses(uint citizenNetId, ELicense[] licenses) => SendRemovableLicenses?.Invoke(citizenNetId, licenses);
    /// <summary>
    /// Shows the target as a task path on the player's map, which TargetRemoveCallTarget takes away
    /// again. That one names no position, so it can't choose between several targets.
    /// </summary>
    [TargetRpc] private void TargetSetCallTarget(Vector3 position) => _map?.AddTaskPath(position);
    [TargetRpc] private void TargetRemoveCallTarget() => _map?.RemoveTaskPath();
}

/*
 * Stands between the police actions and screens on one side and the police network provider on the
 * other. Most requests go through With, which finds the first reason to refuse and shows it, or
 * else sends the request. What the provider reports is raised again as events, which the
 * presenters turn into screens. A filled-in ticket and the citizen's answer to one go straight to
 * the provider, without those checks. IsWorking and IsPoliceCar only look at the local player and
 * send nothing.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>What an officer does to a citizen. It checks first and says why not; the server decides.</summary>
public sealed class PoliceFractionService(
    ILocalPlayerProvider players, Own<INetworkPoliceFractionProvider> police, INotificationService notices,
    GameConfig<PoliceFractionServiceConfig> config)
    : IScopeStart
{
    /// <summary>
    /// Measured only for actions that need a right; a distance of exactly 5 is still near enough.
    /// </summary>
    private const float Reach = 5; // metres

    /// <summary>An officer, by the short number, begins to write one.</summary>
    public event Action<uint, IPlayer>? TicketStarted;

    /// <summary>The local player has got one.</summary>
    public event Action<TicketInfo>? TicketReceived;

    /// <summary>
    /// The citizen's network id, and the licences that can be taken. A missing array is raised as
    /// an empty one, so listeners needn't check for null.
    /// </summary>
    public event Action<uint, ELicense[]>? SendRemovableLicenses;

    public void OnScopeStart()
    {
        police.Follow(line => line.NotifyTicket += OnNotifyTicket, line => line.NotifyTicket -= OnNotifyTicket);
        police.Follow(line => line.SendRemovableLicenses += OnSendRemovableLicenses, line => line.SendRemovableLicenses -= OnSendRemovableLicenses);
    }

    /// <summary>
    /// Nothing is sent yet: once the checks pass, the event opens the officer's form, and the other
    /// overload sends what was filled in. Player can't be null in the lambda by then, as With
    /// returns early without one.
    /// </summary>
    public void IssueTicket(IPlayer citizen) => With(citizen, _ => TicketStarted?.Invoke(players.Player!.OrderedPlayerId, citizen));
    /// <summary>
    /// Sends the filled-in form without running the checks of With again.
    /// </summary>
    public void IssueTicket(TicketInfo info) => police.Value?.IssueTicket(info);

    /// <summary>Takes them off whoever wears them.</summary>
    public void PutOnHandcuffs(IPlayer citizen) => With(citizen, police => police.HandcuffsRequest(citizen), EPossibility.Handcuff);

    public void ConvoyRequest(IPlayer citizen) => With(citizen, police => police.ConvoyRequest(citizen), EPossibility.Convoy);
    public void TearOffMask(IPlayer citizen) => With(citizen, police => police.TearOffMask(citizen));
    public void SearchForIllegalRequest(IPlayer citizen) => With(citizen, police => police.SearchForIllegalRequest(citizen));
    public void AddArrest(IPlayer citizen) => With(citizen, police => police.AddArrest(citizen));
    public void RemoveLicenseRequest(IPlayer citizen) => With(citizen, police => police.RemoveLicenseRequest(citizen));
    /// <summary>
    /// Only the network id is known here, not the player, so With gets no citizen and only the
    /// officer's own handcuffs can refuse the request.
    /// </summary>
    public void RemoveLicense(uint citizenNetId, ELicense license) => With(null, police => police.RemoveLicense(citizenNetId, license));
    public void OpenGovermentTablet() => With(null, static police => police.OpenGovermentTablet());

    /// <summary>
    /// The citizen reads the notice even when there is no provider to send the refusal.
    /// </summary>
    public void RefuseTicketPayment()
    {
        notices.AddNotification(config.Value.TargetRefusedToPayTicketNotification);
        // PaymentStatus has to carry a balance even when nothing is paid, so a refusal goes with
        // Cash.
        police.Value?.SetTicketPaymentStatus(new(ETicketPaymentStatus.Refuse, EBalanceType.Cash));
    }

    public void MakeTicketPaymentInCash() => police.Value?.SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, EBalanceType.Cash));
    public void MakeTicketPaymentInCard() => police.Value?.SetTicketPaymentStatus(new(ETicketPaymentStatus.Complete, EBalanceType.Bank));

    /// <summary>The local player is on duty for the police.</summary>
    public bool IsWorking() => players.Player is { Transform.Object.IsDestroyed: false } player && FractionPermissions.IsWorking(player, EFractionFeature.Police);

    /// <summary>One of the local player's own faction.</summary>
    public bool IsPoliceCar(uint vehicleFactionId) => players.Player is { } player && FractionPermissions.GetFraction(player).Id == vehicleFactionId;

    /// <param name="needs">What has to be done by hand, and needs a right to it.</param>
    private void With(IPlayer? citizen, Action<INetworkPoliceFractionProvider> act, EPossibility? needs = null)
    {
        // Without a local player or a provider the action is dropped with no notice.
        if (players.Player is not { } officer || police.Value is null)
            return;

        // The first reason that holds is the one shown: an officer without the right who is also
        // handcuffed reads only ActionNotAvailable. With the right and free hands, 6 metres gives
        // YouAreTooFarAwayNotify, while 4 metres goes on to the arrest check. Whoever passes a
        // right must pass a citizen too, since the distance reads citizen.Position. Without a
        // right, the first and third checks are skipped, and a null citizen passes the last one.
        var refusal = needs is { } possibility && !officer.Possibility.HasPossibility(possibility) ? config.Value.ActionNotAvailable
            : officer.SyncDataFromServer.IsHandcuffed ? config.Value.YouHandcuffedNotify
            : needs is not null && Vector3.Distance(officer.Position, citizen!.Position) > Reach ? config.Value.YouAreTooFarAwayNotify
            : citizen is { SyncDataFromServer.IsArrested: true } ? config.Value.CitizenAlreadyArrested
            : null;
        if (refusal is null)
            act(police.Value);
        else
            notices.AddNotification(refusal);
    }

    private void OnNotifyTicket(TicketInfo info) => TicketReceived?.Invoke(info);
    private void OnSendRemovableLicenses(uint citizen, ELicense[]? licenses) => SendRemovableLicenses?.Invoke(citizen, licenses ?? []);
}

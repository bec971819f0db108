/*
 * Takes the police commands that clients send and passes them on to custody, tickets, searches,
 * arrests, calls and licences. A command about a citizen first goes through FindCitizen, or the
 * stricter FindCuffed and FindGuilty built on it; these tell the officer why not and give null,
 * upon which the command ends. The methods without Cmd go the other way and send something to the
 * client through provider.Server. Two bits of state are kept by Visit: whom an officer is
 * searching, between the search and the answer to it, and which licences a townsperson has lost.
 */
using System.Numerics;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Mechanics.Arrest;
using Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Quests;
using Quillon.Network;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Police;

/// <summary>Answers officers, and citizens who have got a ticket. Duty, rights and distance count here, whatever a client has checked.</summary>
public sealed class PoliceKeeper(NetworkServer server, WorldPlayers players, Townsfolk townsfolk, Contact contact, Custody custody, Tickets tickets, Searches searches, Arrests arrests, Calls calls,
    Wanted wanted, Licences licences, PapersKeeper papers, Stores stores, Gifts gifts, Deals deals, FrameTasks tasks)
    : INetworkPoliceFractionProviderCommands, INetworkPoliceFractionProviderRequests
{
    /// <summary>
    /// Reach is the farthest an officer may stand from the citizen they deal with, Push the
    /// strength of the blow in CmdRagdollImpact.
    /// </summary>
    private const float Reach = 6, Push = 160; // metres, newton seconds

    public void CmdIssueTicket(NetworkPoliceFractionProvider provider, TicketInfo info, ClientConnection sender)
    {
        // Nothing more is said on null, as FindCitizen has already told the officer.
        if (FindCitizen(sender, info.CitizenNetID, isForPolice: true) is not { } citizen)
            return;

        var officer = sender.Player();
        // Checked before the task is started, so a wrong price is refused at once. IssueAsync
        // checks again, for it is also called from elsewhere.
        if (officer.Answer(tickets.Check(citizen, info.Price)) == EResult.Success)
            tasks.Detach(tickets.IssueAsync(officer, citizen, info.Cause ?? "", info.Price));
    }

    /// <summary>
    /// Comes from the citizen, not an officer, so duty isn't asked for. Tickets finds the open
    /// ticket by the player.
    /// </summary>
    public void CmdSetTicketPaymentStatus(NetworkPoliceFractionProvider provider, PaymentStatus status, ClientConnection sender) => tickets.Answer(sender.Player(), status);

    public void CmdHandcuffsRequest(NetworkPoliceFractionProvider provider, uint citizenNetID, ClientConnection sender)
    {
        // The right to handcuff isn't enough: Custody.HasSeen must agree as well, and it refuses
        // without a notice from here.
        if (FindCitizen(sender, citizenNetID, EPossibility.Handcuff) is not { } citizen || !Custody.HasSeen(sender.Player(), citizen))
            return;

        // One command for both directions. Freeing skips the check of the place, which matters
        // only for putting them on.
        if (custody.IsCuffed(citizen))
            custody.Free(citizen);
        else
            sender.Player().Answer(custody.CheckPlace(citizen) ?? custody.Cuff(citizen, sender.Player()));
    }

    public void CmdConvoyRequest(NetworkPoliceFractionProvider provider, uint citizenNetID, ClientConnection sender)
    {
        if (FindCitizen(sender, citizenNetID, EPossibility.Convoy) is not { } citizen)
            return;

        // Asking again for the citizen already led lets them go; anybody else is left to Lead,
        // whose refusal goes to the officer.
        if (custody.LedBy(sender.Player()) == citizen)
            custody.LetGo(sender.Player());
        else
            sender.Player().Answer(custody.Lead(sender.Player(), citizen));
    }

    /// <summary>Whoever is run over can't hold anybody, and both feel it.</summary>
    public void CmdRagdollImpact(NetworkPoliceFractionProvider provider, uint impactorNetId, ClientConnection sender)
    {
        var officer = sender.Player();
        // Read before LetGo, after which the officer leads nobody and the citizen would be lost to
        // the lines below.
        if (custody.LedBy(officer) is not { } citizen)
            return;

        custody.LetGo(officer);
        // Townsfolk are let go but not pushed, and neither is anybody when the object that struck
        // is already gone.
        if (citizen is not WorldPlayer player || !server.Objects.TryGetValue(impactorNetId, out var impactor))
            return;

        var way = citizen.Position - impactor.Object.Transform.Position;
        // Points from the object to the citizen, always 160 strong: an offset of (3, 0, 4) has
        // length 5 and gives (96, 0, 128). Closer than 0.1 metres there is no usable direction,
        // and normalizing a zero vector would give NaN, so the push is zero.
        player.Get<NetworkPoliceFractionProvider>().ApplyImpact(way.LengthSquared() > 0.01f ? Vector3.Normalize(way) * Push : Vector3.Zero);
    }

    public void CmdTearOffMask(NetworkPoliceFractionProvider provider, uint citizenNetId, ClientConnection sender)
    {
        if (FindCitizen(sender, citizenNetId) is not { } citizen)
            return;

        // Somebody without a mask has no entry, and the default one has Id 0 too, so both cases
        // end here.
        if (citizen.Get<CustomizationBehaviour>().Worn.GetValueOrDefault(EGeometry.Mask).Id == 0)
            sender.Player().Answer(new("_policeNoMask"));
        else if (citizen is not WorldPlayer player)
            citizen.Get<CustomizationBehaviour>().Worn.Remove(EGeometry.Mask);
        else if (stores.Change(player, static bag => bag.TryUnequipClothesItem(EGeometry.Mask)) == EInventoryChangeResult.Success)
            player.Notify(ENotificationType.Warning, "_policeMaskGone");
        else
            tasks.Detach(SendMaskAsync(player));
    }

    public void CmdSearchForIllegalRequest(NetworkPoliceFractionProvider provider, uint citizenNetID, ClientConnection sender)
    {
        if (FindCuffed(sender, citizenNetID) is not { } citizen)
            return;

        // The response names no citizen, so whoever is searched is remembered here for
        // CmdSendSearchForIllegalResponse.
        sender.Player().Visit<Search>().Citizen = citizen;
        provider.SetFoundedIllegal(searches.Find(citizen));
    }

    public void CmdSendSearchForIllegalResponse(NetworkPoliceFractionProvider provider, SearchResponse response, ClientConnection sender)
    {
        var (officer, search) = (sender.Player(), sender.Player().Visit<Search>());
        var citizen = search.Citizen;
        // Cleared before anything is checked, so one search allows one response, even a refused
        // one.
        search.Citizen = null;
        // Time has passed since the search, so duty, distance and handcuffs are checked again.
        // Whoever has left in between, or a plain Complete, ends it without a notice.
        if (citizen is not { Object: not null } || response.Type == ESearchResponse.Complete
            || officer.Answer(CheckDuty(officer) ?? contact.Check(officer, citizen, Reach) ?? (custody.IsCuffed(citizen) ? null : new("_policeCuffFirst"))) != EResult.Success)
            return;

        // Seize searches anew, so it takes what they carry now and not what the officer was shown.
        // Any other response shows the papers.
        if (response.Type == ESearchResponse.ConfiscateIllegal)
            searches.Seize(officer, citizen);
        else
            papers.Show(officer, citizen);
    }

    public void CmdAddArrest(NetworkPoliceFractionProvider provider, uint citizenNetId, ClientConnection sender)
    {
        // Only opens the form, with the name and the seconds it would be. The overload with an
        // ArrestInfo makes the arrest.
        if (FindCitizen(sender, citizenNetId, isForPolice: true) is { } citizen && sender.Player().Answer(arrests.Check(sender.Player(), citizen)) == EResult.Success)
            provider.Server.TargetShowArrest(citizenNetId, citizen.SentName, Arrests.SecondsFor(citizen));
    }

    public void CmdAddArrest(NetworkPoliceFractionProvider provider, uint citizenNetId, ArrestInfo info, ClientConnection sender)
    {
        // The form may have been open for long, so everything is checked again before the arrest.
        if (FindCitizen(sender, citizenNetId, isForPolice: true) is not { } citizen || sender.Player().Answer(arrests.Check(sender.Player(), citizen)) != EResult.Success)
            return;

        string[] written = [PlayerTextUtils.Sanitize(info?.Article, PlayerTextUtils.ShortTextMaxLength), PlayerTextUtils.Sanitize(info?.Comment, PlayerTextUtils.ShortTextMaxLength)];
        // Empty parts are left out, so there is no stray full stop: article A and comment B give
        // "A. B", a comment alone gives "B". With neither, the reason is the one the patrols use.
        var reason = string.Join(". ", written.Where(static text => text.Length > 0));
        tasks.Detach(arrests.ArrestAsync(sender.Player(), citizen, reason.Length > 0 ? reason : "_arrestPatrol"));
    }

    public void CmdRemoveLicenseRequest(NetworkPoliceFractionProvider provider, uint citizenNetId, ClientConnection sender)
    {
        if (FindGuilty(sender, citizenNetId) is { } citizen)
            provider.SetRemovableLicenses(citizen.Get<IPlayer>(), [.. LicencesOf(citizen)]);
    }

    public void CmdRemoveLicense(NetworkPoliceFractionProvider provider, uint citizenNetId, ELicense license, ClientConnection sender)
    {
        // The licence comes from the client, so it must be among those the citizen still has. A
        // second request for the same one ends here.
        if (FindGuilty(sender, citizenNetId) is not { } citizen || !LicencesOf(citizen).Contains(license))
            return;

        // A player's licence is revoked in Licences, a townsperson's only noted in Revoked, which
        // LicencesOf subtracts.
        if (citizen is WorldPlayer player)
            licences.Revoke(player, license);
        else
            citizen.Visit<Revoked>().All.Add(license);
        var note = Notice.Of(ENotificationType.Warning, "_licenceTaken", [new(true, $"_license{license}")]);
        citizen.Notify(note);
        sender.Player().Notify(note);
    }

    public void CmdOpenGovermentTablet(NetworkPoliceFractionProvider provider, ClientConnection sender)
    {
        if (sender.Player().Answer(CheckDuty(sender.Player())) == EResult.Success)
            calls.Open(sender.Player());
    }

    /// <summary>
    /// No duty is asked for, so whoever went off duty with the tablet open can still close it.
    /// </summary>
    public void CmdCloseGovermentTablet(NetworkPoliceFractionProvider provider, ClientConnection sender) => calls.Close(sender.Player());

    /// <summary>
    /// Taking, giving back and completing a call share the duty check in OnDuty; whether the call
    /// allows it is up to Calls.
    /// </summary>
    public void CmdConfirmGovermentTabletCall(NetworkPoliceFractionProvider provider, uint callId, ClientConnection sender) => OnDuty(sender, officer => calls.Take(officer, callId));
    public void CmdCancelGovermentTabletCall(NetworkPoliceFractionProvider provider, uint callId, ClientConnection sender) => OnDuty(sender, officer => calls.GiveBack(officer, callId));
    public void CmdCompleteGovermentTabletCall(NetworkPoliceFractionProvider provider, uint callId, ClientConnection sender) => OnDuty(sender, officer => calls.Complete(officer, callId));

    /// <summary>
    /// The one call that needs no duty: any player may ask for the police.
    /// </summary>
    public void CmdAddCitizenGovermentTabletCall(NetworkPoliceFractionProvider provider, ClientConnection sender) =>
        sender.Player().Answer(calls.Add(sender.Player(), "_tabletCitizen", EFraction.Police));

    /// <summary>
    /// Meant for no particular faction, hence the null.
    /// </summary>
    public void CmdAddSpecialGovermentTabletCall(NetworkPoliceFractionProvider provider, ClientConnection sender) =>
        OnDuty(sender, officer => officer.Answer(calls.Add(officer, "_tabletSpecial", null)));

    /// <summary>
    /// Goes to the officer's own faction, which can be the army as well, since CheckDuty lets
    /// soldiers through.
    /// </summary>
    public void CmdAddFractionGovermentTabletCall(NetworkPoliceFractionProvider provider, ClientConnection sender) =>
        OnDuty(sender, officer => officer.Answer(calls.Add(officer, "_tabletFaction", officer.Get<NetworkFractionProvider>().Fraction.Code)));

    public void NotifyCitizenAboutTicket(NetworkPoliceFractionProvider provider, TicketInfo info) => provider.Server.TargetNotifyCitizenAboutTicket(info);
    public void SetInputSource(NetworkPoliceFractionProvider provider, uint id) => provider.Server.TargetSetInputSource(id);
    public void RemoveInputSource(NetworkPoliceFractionProvider provider) => provider.Server.TargetRemoveInputSource();
    public void ApplyImpact(NetworkPoliceFractionProvider provider, Vector3 impact) => provider.Server.TargetApplyImpact(impact);
    public void SetFoundedIllegal(NetworkPoliceFractionProvider provider, IllegalData data) => provider.Server.TargetSetFoundedIllegal(data);
    public void SetGovermentTabletInfo(NetworkPoliceFractionProvider provider, TabletInfo info) => provider.Server.TargetSetGovermentTabletInfo(info);

    /// <summary>
    /// The client gets the citizen's network id, not the object.
    /// </summary>
    public void SetRemovableLicenses(NetworkPoliceFractionProvider provider, IPlayer citizen, ELicense[] licenses) =>
        provider.Server.TargetSetRemovableLicenses(citizen.NetworkIdentity.NetId, licenses);

    /// <summary>
    /// The marker is handed to PresentStep as an action instead of being sent directly.
    /// RemoveCallTarget passes the same object to LeadAgain, so the two have to stay a pair.
    /// </summary>
    public void SetCallTarget(NetworkPoliceFractionProvider provider, Vector3 position) =>
        PresentStep.GiveWay(players.FindObject(provider.NetId), this, () => provider.Server.TargetSetCallTarget(position));

    public void RemoveCallTarget(NetworkPoliceFractionProvider provider)
    {
        provider.Server.TargetRemoveCallTarget();
        PresentStep.LeadAgain(players.FindObject(provider.NetId), this);
    }

    /// <summary>To whoever has no room for it in the bag.</summary>
    private async Task SendMaskAsync(WorldPlayer player)
    {
        // Without a mask the default has Id 0, and nothing is sent.
        var mask = stores.OfCharacter(player.CharacterId).EquipData.ClothesData!.FirstOrDefault(static worn => worn.Type == EGeometry.Mask).ToItemData();
        // Taking it off and sending the gift are steps of one deal. CloseAsync gives null when it
        // went through, and only then is the player told.
        if (mask.Id != 0 && await deals.CloseAsync(new(player.Holder, Verb.Given, $"item {mask.Id}"),
            stores.TakeOff(player.Holder, EGeometry.Mask), gifts.Send(player.Holder, new Gift(mask))) is null)
            player.Notify(ENotificationType.Warning, "_policeMaskSent");
    }

    /// <summary>
    /// For commands about no citizen, which therefore don't pass FindCitizen. The action runs only
    /// when CheckDuty has no objection.
    /// </summary>
    private static void OnDuty(ClientConnection sender, Action<WorldPlayer> act)
    {
        if (sender.Player().Answer(CheckDuty(sender.Player())) == EResult.Success)
            act(sender.Player());
    }

    /// <summary>
    /// For players nothing is subtracted, since CmdRemoveLicense fills Revoked only for townsfolk.
    /// </summary>
    private IEnumerable<ELicense> LicencesOf(Person citizen) => licences.Of(citizen).Except(citizen.Visit<Revoked>().All);

    /// <summary>Police, and soldiers on guard, who hold thieves.</summary>
    internal static Refusal? CheckDuty(WorldPlayer officer) => officer.Get<SyncDataFromServer>() is { IsHandcuffed: true } ? new("_inHandcuffs")
        : Memberships.IsOnDuty(officer, EFractionFeature.Police) || Memberships.IsOnDuty(officer, EFractionFeature.Army) ? null : new("_factionOffDuty");

    /// <summary>Null, with a notice that says why, when the officer can't do anything to them now.</summary>
    /// <param name="isForPolice">Soldiers hold and search people. Tickets, cells and licences are no matter of theirs.</param>
    private Person? FindCitizen(ClientConnection sender, uint netId, EPossibility? needs = null, bool isForPolice = false)
    {
        var (officer, citizen) = (sender.Player(), townsfolk.Find(netId));
        // The first reason found is the one told: duty, then whether the citizen exists, then
        // rights, then distance, then arrest. The later checks read the citizen and rely on the
        // second having ruled out null. Without a right in needs only duty counts, and isForPolice
        // narrows that to the police.
        var refusal = CheckDuty(officer) ?? (citizen is null ? new("_policeGone")
            : citizen == officer || (needs is { } right && !FractionPermissions.Has(officer.Get<IPlayer>(), right))
                || (isForPolice && !Memberships.IsOnDuty(officer, EFractionFeature.Police)) ? new("_notAllowed")
            : contact.Check(officer, citizen, Reach) ?? (citizen.Get<SyncDataFromServer>().IsArrested ? new("_policeArrested") : null));
        return officer.Answer(refusal) == EResult.Success ? citizen : null;
    }

    /// <summary>The same for what nobody stands still for.</summary>
    private Person? FindCuffed(ClientConnection sender, uint netId, bool isForPolice = false) => FindCitizen(sender, netId, isForPolice: isForPolice) is { } citizen
        && sender.Player().Answer(custody.IsCuffed(citizen) ? null : new("_policeCuffFirst")) == EResult.Success ? citizen : null;

    /// <summary>The same for what is gone for good. It may have cost a fortune, and what officers write down is no proof.</summary>
    private Person? FindGuilty(ClientConnection sender, uint netId) => FindCuffed(sender, netId, isForPolice: true) is { } citizen
        && sender.Player().Answer(wanted.IsGuilty(citizen) ? null : new("_licenceInnocent")) == EResult.Success ? citizen : null;

    /// <summary>
    /// Kept with the officer, so several can search at the same time without mixing up their
    /// citizens.
    /// </summary>
    private sealed class Search
    {
        public Person? Citizen { get; set; }
    }

    /// <summary>By those who live here; players lose theirs for good.</summary>
    private sealed class Revoked
    {
        public HashSet<ELicense> All { get; } = [];
    }
}

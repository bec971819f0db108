/*
 * Answers ambulance calls, hands out pills and pays medics for both kinds of help. A phone call to
 * the ambulance opens an entry in MedicCalls; a medic's client asks for the list and accepts an
 * entry by its sender's number. A pill takes a longer way: check, ask the patient, check again,
 * then move pill and money in one deal. Revivals come in through the chronicle instead of a
 * command. Treatment is the flag shared with Patients, which waits for it to be cleared.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Fraction;
using Korvane.Content.Phone;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.Meta.Phone.Services;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Phone;
using Korvane.LocalWorld.Quests;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Medic;

/// <summary>Sends medics to those who call, lets them hand out pills, and pays for both.</summary>
public sealed class MedicKeeper(MedicCalls calls, WorldPlayers players, Townsfolk townsfolk, Situations situations, PopUpKeeper popUps, Deals deals,
    Wages wages, Stores stores, Bodies bodies, Chronicle chronicle, Exchange exchange, FrameTasks tasks)
    : INetworkMedicFractionProviderCommands, INetworkMedicFractionProviderRequests, IScopeStart
{
    private const uint Pill = 53;
    private const float Reach = 3; // metres
    private const ulong RevivalPay = 400, TreatmentPay = 150;

    public void OnScopeStart()
    {
        // Pays for revivals, whichever code told of them. Healing oneself earns nothing, nor does
        // a healer who is not on duty when the fact is told.
        chronicle.Told += fact =>
        {
            if (fact.Verb == Verb.Healed && fact.With != fact.Who && players.FindCharacter(fact.Who.Id) is { } medic && Memberships.IsOnDuty(medic, EFractionFeature.Medic))
                tasks.Detach(PayAsync(medic, fact));
        };
        exchange.Answered += (caller, number) =>
        {
            if (number != PhoneBook.NumberOf(EContactType.Ambulance))
                return;

            // Medics who phone cannot answer their own call, so somebody else must be on duty.
            // Otherwise no call is opened, and the caller is told so instead of waiting.
            var isHeard = calls.OnDuty.Any(medic => medic != caller);
            if (isHeard)
                calls.Open(caller, isEmergency: false);
            caller.Notify(ENotificationType.Log, isHeard ? "_medicHeard" : "_medicNobody");
        };
    }

    /// <summary>
    /// A refusal goes out as an empty list, without a notice, so the client still gets its answer.
    /// </summary>
    public void CmdRequestCalls(NetworkMedicFractionProvider provider, ClientConnection sender) =>
        provider.Server.TargetRequestCalls(Check(sender.Player(), EPossibility.MedicCalls) is null ? calls.ListFor(sender.Player()) : []);

    public void CmdAcceptCall(NetworkMedicFractionProvider provider, uint senderId, ClientConnection sender)
    {
        var (medic, call) = (sender.Player(), calls.Find(senderId));
        // The first refusal wins: duty and permission, then a call that has gone since the list
        // was sent, then one that is taken. A null call is refused here, which is why call! holds
        // below.
        var refusal = Check(medic, EPossibility.MedicCalls)
            ?? (call is null ? new("_medicCallOver") : call.Assigned is null ? null : new Refusal("_medicCallTaken"));
        if (medic.Answer(refusal) != EResult.Success)
            return;

        calls.Take(call!, medic);
        provider.Server.TargetAcceptCall();
        // Only calls that are no emergency lead to the store. Fetching runs detached, so the call
        // stays accepted even when the deal for the pill is refused.
        if (call is not EmergencyMedicCall && !HasPills(medic))
            tasks.Detach(EquipAsync(medic));
        players.FindNumber(senderId)?.Notify(ENotificationType.Success, "_medicComing");
    }

    public void CmdGivePill(NetworkMedicFractionProvider provider, uint targetNetId, ClientConnection sender)
    {
        if (townsfolk.Find(targetNetId) is { } patient && patient != sender.Player())
            tasks.Detach(GivePillAsync(sender.Player(), patient));
    }

    public void SendCallsChanged(NetworkMedicFractionProvider provider) => provider.Server.TargetCallsChanged();

    public void SetCallTarget(NetworkMedicFractionProvider provider, Vector3 position) =>
        PresentStep.GiveWay(players.FindObject(provider.NetId), this, () => provider.Server.TargetSetCallTarget(position));

    public void RemoveCallTarget(NetworkMedicFractionProvider provider)
    {
        provider.Server.TargetRemoveCallTarget();
        PresentStep.LeadAgain(players.FindObject(provider.NetId), this);
    }

    private Refusal? Check(WorldPlayer medic, EPossibility needed) =>
        Memberships.IsOnDuty(medic, EFractionFeature.Medic) ? situations.Check(medic, needed) : new("_medicNeedsDuty");

    /// <summary>A trainee has no key to the store.</summary>
    private async Task EquipAsync(WorldPlayer medic)
    {
        if (medic.Answer(await deals.CloseAsync(new(medic.Holder, Verb.Given, "pill"), stores.Move(Holder.City, medic.Holder, Pill))) == EResult.Success)
            medic.Notify(ENotificationType.Log, "_medicPillGot");
    }

    private async Task GivePillAsync(WorldPlayer medic, Person patient)
    {
        if (medic.Answer(CheckPill(medic, patient) ?? popUps.Check(medic, patient)) != EResult.Success)
            return;

        medic.Notify(ENotificationType.Log, "_medicPillOffered");
        if (!await popUps.ConfirmAsync(patient, new("_medicPillTitle", "_medicPillText", NicknameUtils.ToMention(medic.OrderedId)), medic))
        {
            medic.Answer(new("_medicPillRefused"));
            return;
        }

        // Worked out before the deal because its steps go into it: pill and pay share one deal,
        // and one refusal stops both.
        var wage = wages.Earn(medic, PaidWork.Pill, TreatmentPay, patient.Holder);
        // The patient may have taken a while to answer, so duty, reach, illness and pills are
        // checked anew. The deal is not tried when this check refuses.
        var refusal = CheckPill(medic, patient) ?? await deals.CloseAsync(
            new(medic.Holder, Verb.Given, $"item {Pill}", Money: (long)wage.Paid, With: patient.Holder),
            [stores.Move(medic.Holder, Holder.City, Pill), .. wage.Steps]);
        if (medic.Answer(refusal) != EResult.Success)
            return;

        wage.Tell("_medicPillTaken");
        // Players gain the health that the catalogue gives for the pill. For those who live here
        // the flag is cleared, which ends the waiting in Patients.WaitAsync. Either may have gone
        // while the deal was closing, hence the look at Object.
        if (patient is WorldPlayer { Object: not null } player && ItemCatalogue.Find((int)Pill)?.Effect is Remedy remedy)
            bodies.Heal(player, remedy.Health);
        else if (patient.Object is not null)
            patient.Visit<Treatment>().IsAwaited = false;
    }

    /// <summary>
    /// The first reason found is the one told: duty, situation, reach, illness, then pills. A
    /// player with 99 of 100 health passes as ill; with 100 the answer is _medicHealthy.
    /// </summary>
    private Refusal? CheckPill(WorldPlayer medic, Person patient) => Check(medic, EPossibility.MedicPills)
        ?? situations.Check(medic, EPossibility.UseInventory) ?? medic.CheckReach(patient, Reach)
        ?? (IsIll(patient) ? null : new Refusal("_medicHealthy"))
        ?? (HasPills(medic) ? null : new Refusal("_medicNoPills"));

    /// <summary>Those who live here have called for something, or need nothing.</summary>
    private static bool IsIll(Person patient) => patient is not WorldPlayer player ? patient.Visit<Treatment>().IsAwaited
        : player.Get<NetworkHealth>() is var health && health.CurrentHealth < health.MaxHealth;

    private bool HasPills(WorldPlayer medic) => stores.Of(medic.Holder).Data.Cells!.Any(static cell => cell.MatchesId(Pill));

    private async Task PayAsync(WorldPlayer medic, Fact revival)
    {
        var wage = wages.Earn(medic, PaidWork.Revival, RevivalPay, revival.With, revival.Of);
        if (await wages.PayAsync(wage, new(medic.Holder, Verb.Earned, "revival")))
            wage.Tell("_medicRevived");
    }
}

/// <summary>Whether somebody who lives here waits for something that helps.</summary>
internal sealed class Treatment
{
    /// <summary>
    /// Set when a patient starts to wait, cleared by the pill or when they give up. While it is
    /// false, IsIll turns a resident down.
    /// </summary>
    public bool IsAwaited { get; set; }
}

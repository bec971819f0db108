/*
 * Sells licences to players who ask a host for one. SellAsync checks whether the player may buy,
 * lets them choose how to pay, checks again, and closes a deal that joins the payment to the
 * granting of the licence. The result is a refusal to show the player, or null when the licence
 * was sold or the payment window was left without a choice.
 */
using Korvane.Content.Documents;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC.Action;
using Korvane.Game.Meta.WrittenExam;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Documents;

/// <summary>Sells licences over Mabel's counter.</summary>
public sealed class LicenceOffice(Hosts hosts, Licences licences, Exams exams, PopUpKeeper popUps, Deals deals, Purses purses) : IScopeStart
{
    /// <summary>
    /// First throws when no offer matches, so a licence named in a host's action needs its row in
    /// the table.
    /// </summary>
    public void OnScopeStart() => hosts.Answer<BuyLicenceActionAsset>((player, action, _) =>
        SellAsync(player, LicenceTable.Offers.First(offer => offer.Licence == action.Licence)));

    private async Task<Refusal?> SellAsync(WorldPlayer player, LicenceOffer offer)
    {
        if (Check(player, offer) is { } refusal)
            return refusal;
        if (await popUps.ChoosePaymentAsync(player, new("_licenceTitle", "_licenceQuestion", [],
                [$"_license{offer.Licence}", MoneyFormatter.Format((ulong)offer.Price)], true, 1)) is not { } balance)
            return null;

        // Checked anew because the player may have got the licence elsewhere while the payment
        // window was open. The deal is closed only if this second check finds nothing.
        var sold = Check(player, offer) ?? await deals.CloseAsync(new(player.Holder, Verb.Bought, $"licence {(int)offer.Licence}", Money: offer.Price, At: "licence_1"),
            purses.Pay(player.Holder, Holder.City, offer.Price, balance), licences.Grant(player, offer.Licence));
        if (sold is null)
            player.Notify(ENotificationType.Success, "_licencePrinted");
        return sold;
    }

    /// <summary>
    /// Owning the licence is looked at first, so an owner is never sent to an exam. An offer whose
    /// exam is None needs none.
    /// </summary>
    private Refusal? Check(WorldPlayer player, LicenceOffer offer) => licences.Has(player, offer.Licence) ? new("_licenceHas")
        : offer.Exam != ELicenseExamType.None && !exams.HasPassed(player, offer.Exam) ? new("_licenceNeedsExam") : null;
}

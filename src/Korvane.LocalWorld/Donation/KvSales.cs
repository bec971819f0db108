/*
 * Sells currency packs and services for KV and says what the KV catalog shows to a player. A pack
 * goes straight to CloseAsync, while ServeAsync first turns a service into the steps that would
 * carry it out. No steps means that nothing would change, and the sale ends as NotApplicable
 * without payment. CloseAsync looks at the balance and then closes payment and steps as one deal.
 * Successful sales that cost something are logged.
 */
using Korvane.Content.Donation;
using Korvane.Game.Core.Logging;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Validation;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Donation.Configs;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Demorgan;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Nickname;

namespace Korvane.LocalWorld.Donation;

/// <summary>Sells packs and services for KV. What would change nothing isn't charged.</summary>
public sealed class KvSales(Deals deals, Purses purses, Situations situations, Licences licences, PenaltyBook penalties, Registry registry, ICharacterBook characters, AuditLog log)
{
    private readonly StringValidator _names = new();

    /// <summary>
    /// Licences can be bought once, and the last flag is set when none of them is missing. A change
    /// of face that is already paid for is shown at price 0, since ServeAsync won't charge for it
    /// again.
    /// </summary>
    public DonationCatalogData CatalogOf(WorldPlayer player) => new(IsReady: true, KvTable.Packs,
    [
        .. KvTable.Services.Services.Select(service => service switch
        {
            LicenseServiceInfo or LicensePackServiceInfo => new DonationServicePurchaseData(service.Id, service.Price, IsRepeatable: false, MissingOf(player, service).Length == 0),
            AppearanceChangeServiceInfo when FaceShop.IsPaid(player) => new(service.Id, 0, true, false),
            _ => new(service.Id, service.Price, true, false),
        }),
    ]);

    public async Task<DonationPurchaseResultData> SellPackAsync(WorldPlayer player, uint packId)
    {
        var pack = Array.Find(KvTable.Packs, pack => pack.Id == packId);
        // An unknown pack is a default value with id 0. For a real one the player's KV and the
        // pack's money change hands in the same deal.
        var result = pack.Id == 0 ? EDonationPurchaseResult.UnknownItem : await CloseAsync(player, $"pack {packId}", pack.Price,
            purses.Pay(Holder.City, player.Holder, (ulong)pack.Amount, EBalanceType.Cash, pack.BalanceType));
        if (result == EDonationPurchaseResult.Success)
            log.Write(new DonationLogEntry(player.CharacterId, player.Nickname, "pack", packId, pack.Price, pack.Amount, pack.BalanceType));
        return new(result, EDonationItemType.CurrencyPack, packId, purses.KvOf(player.Holder), pack.Amount);
    }

    /// <summary>
    /// The balance from before tells whether anything was charged: success alone doesn't, as
    /// opening a face already paid for succeeds at no cost.
    /// </summary>
    public async Task<DonationPurchaseResultData> SellServiceAsync(WorldPlayer player, uint serviceId, string? payload)
    {
        var (service, before) = (KvTable.Services.GetService(serviceId), purses.KvOf(player.Holder));
        var result = await ServeAsync(player, service, payload);
        if (result == EDonationPurchaseResult.Success && purses.KvOf(player.Holder) < before) // a face that is paid for opens again
            log.Write(new DonationLogEntry(player.CharacterId, player.Nickname, "service", serviceId, service!.Price));
        return new(result, EDonationItemType.Service, serviceId, purses.KvOf(player.Holder), 0);
    }

    /// <summary>
    /// Each case either returns its own result or leaves steps to be paid for at the end. A service
    /// that isn't known, null included, ends as UnknownItem.
    /// </summary>
    private async Task<EDonationPurchaseResult> ServeAsync(WorldPlayer player, DonationServiceInfo? service, string? payload)
    {
        Step[] steps;
        switch (service)
        {
            case NameChangeServiceInfo:
                if (!NameChangeServiceInfo.TryParse(payload, out var first, out var last) || !_names.ValidateName(first, out _) || !_names.ValidateSecondName(last, out _))
                    return EDonationPurchaseResult.InvalidName;

                (first, last) = (Registry.Spell(first), Registry.Spell(last));
                // The names are in their final spelling by now, so they are compared in the form
                // in which they would be stored.
                var character = characters.Find(player.CharacterId);
                if (character is not null && characters.IsNameTaken(character, first, last))
                    return EDonationPurchaseResult.NameTaken;

                // Their present name makes no step and so costs nothing. If no character is found,
                // the comparison is false and the change is tried.
                steps = character?.FirstName == first && character.LastName == last ? [] : [registry.Change(player, first, last)];
                break;
            case LicenseServiceInfo or LicensePackServiceInfo:
                // Only missing licences are granted, but the price is that of the whole service: a
                // pack of three with one already held grants two at the full price.
                steps = [.. MissingOf(player, service).Select(licence => licences.Grant(player, licence))];
                break;
            case WarnRemovalServiceInfo:
                // Without warnings there is nothing to pardon, and the empty list prevents the
                // charge.
                steps = penalties.CountWarnings(player.CharacterId) > 0 ? [penalties.Pardon(player.CharacterId)] : [];
                break;
            case AppearanceChangeServiceInfo:
                // The only service that closes its own deal, because it goes on after the payment.
                // With a face already paid for, no deal is needed.
                var result = FaceShop.IsPaid(player) ? EDonationPurchaseResult.Success : await CloseAsync(player, $"service {service.Id}", service.Price, FaceShop.Grant(player));
                // Success stands even if the shop can't open now. The player is told why, and the
                // next purchase opens it without payment.
                if (result == EDonationPurchaseResult.Success && player.Object is not null && player.Answer(situations.Check(player, EPossibility.Shop)) == EResult.Success)
                    FaceShop.OpenPaid(player); // else it waits for them
                return result;
            default:
                return EDonationPurchaseResult.UnknownItem;
        }

        // Where "nothing would change" turns into a result, for names, licences and warnings
        // alike.
        return steps.Length == 0 ? EDonationPurchaseResult.NotApplicable : await CloseAsync(player, $"service {service.Id}", service.Price, steps);
    }

    /// <summary>
    /// A lack of KV is found before the deal and gets its own result; any refusal by the deal
    /// becomes Failure. Payment and steps are closed together, so nobody pays for a service that
    /// was refused.
    /// </summary>
    private async Task<EDonationPurchaseResult> CloseAsync(WorldPlayer player, string what, int price, params Step[] steps) =>
        purses.KvOf(player.Holder) < price ? EDonationPurchaseResult.NotEnoughHardCurrency
        : await deals.CloseAsync(new(player.Holder, Verb.Bought, what), [purses.PayKv(player.Holder, Holder.City, price), .. steps]) is null ? EDonationPurchaseResult.Success
        : EDonationPurchaseResult.Failure;

    /// <summary>
    /// Takes licence services and licence packs only: the cast throws for others. Both callers have
    /// matched the type beforehand.
    /// </summary>
    private ELicense[] MissingOf(WorldPlayer player, DonationServiceInfo service) =>
        [.. (service is LicensePackServiceInfo pack ? pack.Licenses : [((LicenseServiceInfo)service).License]).Where(licence => !licences.Has(player, licence))];
}

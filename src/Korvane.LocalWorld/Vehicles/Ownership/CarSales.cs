/*
 * Turns an owner's vehicle into money, paid by the city at the price in its papers or by another
 * person at a price both accept. The title is checked first, and a player who sells must also be
 * near the vehicle. Payment and title then move in one deal. A vehicle sold to the city or to a
 * Resident is scrapped and afterwards forgotten by Garages, while one sold to a player lives on
 * under its new owner with an empty key list.
 */
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Vehicles go back to the works, or to somebody who agrees to the price.</summary>
public sealed class CarSales(Garages garages, Titles titles, Deals deals, Purses purses, GiftLimits limits, PopUpKeeper popUps, Tidings tidings, Townsfolk townsfolk, WorldPlayers players)
{
    /// <summary>
    /// The first is how far the seller may be from the vehicle, the second how far from the buyer.
    /// </summary>
    private const float BesideCar = 15, BesideSeller = 15; // metres

    public async Task<Refusal?> SellToWorksAsync(WorldPlayer player, uint vehicleId)
    {
        var vehicle = Holder.Vehicle(vehicleId);
        return Check(player, vehicle) ?? await ScrapAsync(player.Holder, vehicle);
    }

    /// <summary>The staff decide it, wherever the vehicle and its owner are.</summary>
    public async Task<Refusal?> SellForOwnerAsync(Holder owner, uint vehicleId)
    {
        // Only the distance is left out here: a vehicle that is lent or belongs to somebody else
        // is still refused.
        var vehicle = Holder.Vehicle(vehicleId);
        return CheckTitle(owner, vehicle) ?? await ScrapAsync(owner, vehicle);
    }

    /// <summary>
    /// Everything that can be known beforehand is checked before the buyer is asked, and nothing
    /// changes hands until the deal after the answer. Refusals return to the seller.
    /// </summary>
    public async Task<Refusal?> SellToPersonAsync(WorldPlayer player, uint vehicleId, uint buyerNumber, long price)
    {
        var vehicle = Holder.Vehicle(vehicleId);
        if (Check(player, vehicle) is { } refusal)
            return refusal;
        // Zero is allowed and makes it a present. A negative price must stop here, since the
        // payment casts it to ulong, where -1 would turn into an enormous sum.
        if (price < 0)
            return new("_carBadPrice");
        if (!PapersOf(vehicle).CanBeSoldToPlayer)
            return new("_carOnlyYours");
        if (townsfolk.FindNumber(buyerNumber) is not { } buyer || buyer == player)
            return new("_carNoBuyer");
        if ((player.CheckReach(buyer, BesideSeller) ?? popUps.Check(player, buyer)) is { } notNow)
            return notNow;
        if (buyer is Resident && price > PapersOf(vehicle).GosSellPrice) // they know what the works pay
            return new("_carRefused");
        // What the seller forgoes counts as a gift: a vehicle worth 10,000 sold for 2,000 puts
        // 8,000 before the limits.
        if (limits.Check(player.Holder, buyer.Holder, titles.WorthOf(vehicle) - price) is { } present)
            return present;

        var question = new NetworkPopUpData("_carOfferTitle", "_carOffer", [], [$"@{player.OrderedId}", $"_vehicle{garages.StateOf(vehicle).ModelId}", MoneyFormatter.Format(price)], true, 0b010);
        // With nothing to pay there is no purse to choose, so the buyer just says yes or no, and
        // Cash only stands for the yes. Null means no in both cases.
        var balance = price > 0 ? await popUps.ChoosePaymentAsync(buyer, question, player) : await popUps.ConfirmAsync(buyer, question, player) ? EBalanceType.Cash : null;
        if (balance is not { } purse)
            return new("_carRefused");

        // Whatever has happened while the buyer thought about it, the deal finds out.
        var model = garages.StateOf(vehicle).ModelId;
        var fact = new Fact(player.Holder, Verb.Sold, $"vehicle {model}", Money: price, With: buyer.Holder);
        var payment = purses.Pay(buyer.Holder, player.Holder, (ulong)price, purse);
        // A Resident pays but keeps no vehicle, so the title goes to the city and the vehicle is
        // scrapped. A player gets the title, and sharing with an empty list takes the keys from
        // the seller's friends.
        var failure = buyer is Resident
            ? await deals.CloseAsync(fact, [payment, .. garages.Scrap(vehicle, player.Holder)])
            : await deals.CloseAsync(fact, [payment, .. titles.HandOver(vehicle, player.Holder, buyer.Holder), garages.Share(vehicle, [])]);
        // The buyer reads the real reason, such as having no parking place for one more. The
        // seller learns only that the buyer can't.
        if (failure is not null)
        {
            buyer.Answer(failure);
            return new("_carBuyerCant");
        }

        // Forgetting has to wait for the deal, because undoing Scrap writes the model back into
        // the state that Forget removes.
        if (buyer is Resident)
            garages.Forget(vehicle);
        else if (buyer.Object is not null)
            buyer.Get<NetworkVehicleOwnershipProvider>().Server.TargetResponseBuyFromPlayer();
        else
            tidings.Tell(buyer.Holder, ENotificationType.Success, "_carBoughtFromPlayer");
        tidings.Tell(player.Holder, ENotificationType.Success, "_carSold", MoneyFormatter.Format(price)); // they may have left while the buyer thought about it
        return null;
    }

    private async Task<Refusal?> ScrapAsync(Holder owner, Holder vehicle)
    {
        // Read before the deal, as Scrap sets the model to 0 and the message below still needs the
        // price.
        var price = PapersOf(vehicle).GosSellPrice;
        var failure = await deals.CloseAsync(new(owner, Verb.Sold, $"vehicle {garages.StateOf(vehicle).ModelId}", Money: price),
            [purses.Pay(Holder.City, owner, (ulong)price, EBalanceType.Bank), .. garages.Scrap(vehicle, owner)]);
        if (failure is not null)
            return failure;

        garages.Forget(vehicle);
        players.FindCharacter(owner.Id)?.Notify(ENotificationType.Success, "_carSold", MoneyFormatter.Format(price));
        return null;
    }

    private Refusal? CheckTitle(Holder owner, Holder vehicle) => titles.OwnerOf(vehicle) != owner ? new("_notYours")
        : garages.StateOf(vehicle).IsLent ? new("_carLent") : null;

    /// <summary>
    /// A vehicle stands in the street only while people are near it, so one that isn't standing, an
    /// impounded one included, counts as too far away.
    /// </summary>
    private Refusal? Check(WorldPlayer player, Holder vehicle) => CheckTitle(player.Holder, vehicle) is { } refusal ? refusal
        : garages.FindStanding(vehicle) is { } standing ? player.CheckReach(standing.Position, BesideCar) : new("_tooFarAway");

    /// <summary>
    /// Made anew at each call, so the price follows whatever the vehicle's state is at that moment.
    /// </summary>
    private VehicleSyncData PapersOf(Holder vehicle) => new(garages.StateOf(vehicle).ToData(vehicle.Id, []), CarTable.PriceOf(garages.StateOf(vehicle).ModelId));
}

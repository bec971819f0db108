/*
 * Runs the showrooms, from the door to the purchase. Open shows the stock and puts the player into
 * the room, and from then on the AtDealer kept with their visit says which showroom they are in.
 * BuyAsync, Leave and Update all go by its Place, which is cleared when the room is left, when
 * Leave is called or when a purchase succeeds. A purchase is one deal that joins the payment with
 * Garages.Build, and Update closes the room for those who have wandered off.
 */
using System.Numerics;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ColorPicker;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PublicRooms;
using Korvane.Plan;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Sells new vehicles. Whoever is in a showroom still stands at its door.</summary>
public sealed class Dealers(
    DoorKeeper doors, Situations situations, Travels travels, Garages garages, ParkingLots lots, Roadside roadside,
    Deals deals, Businesses businesses, Purses purses, WorldPlayers players, CitySurvey city, ConsoleWords words) : IScopeStart, IUpdate
{
    /// <summary>
    /// Of a full tank: a model that holds 60 starts with 30.
    /// </summary>
    private const float NewFuelShare = 0.5f;
    private const float Away = 10; // metres

    public void OnScopeStart()
    {
        doors.Guard(IsDealer, Open);
        travels.RoomLeft += player => player.Visit<AtDealer>().Place = null;
        words.Add("dealer", "dealer cars_1: as if you had come through the door there", call =>
            Open(call.Player, Places.All.FirstOrDefault(place => place.Id == call.Text(0) && IsDealer(place)) ?? throw new ConsoleException("There is no such dealer")));
    }

    /// <summary>Null for whoever is in no showroom.</summary>
    public static Place? PlaceOf(WorldPlayer player) => player.Visit<AtDealer>().Place;

    /// <summary>
    /// Answer shows the player a refusal and hands back its result, so nothing opens unless
    /// shopping is possible now and the plan knows a door for this place.
    /// </summary>
    public void Open(WorldPlayer player, Place place)
    {
        if (player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success || city.Plan.FindDoor(place) is not { } door)
            return;

        player.Get<NetworkVehicleOwnershipProvider>().Server.TargetEnterShop(place.Id, CarTable.StockOf(place)); // before the room, which shows it
        travels.EnterRoom(player, DealerScenes.Showroom, EDimensionType.VehicleShop, door.Step);
        var visit = player.Visit<AtDealer>();
        (visit.Place, visit.Door, visit.Start) = (place, door.Step, player.Position); // after the last room has been left
        if (!garages.HasPlace(player.Holder))
            player.Notify(ENotificationType.Log, "_carWillNeedPlace"); // before anybody mixes a paint
    }

    /// <summary>
    /// May be called for somebody who is in no showroom: their screen is answered and nothing else
    /// happens.
    /// </summary>
    public void Leave(WorldPlayer player)
    {
        player.Get<NetworkVehicleOwnershipProvider>().Server.TargetExitShop(); // always, since its screen waits for it
        if (PlaceOf(player) is null)
            return;

        player.Visit<AtDealer>().Place = null;
        travels.CloseRoom(player);
    }

    /// <summary>
    /// What the caller names is only a wish: the shop must be the one the player is in, the model
    /// must be in its stock, and the price is read from that stock.
    /// </summary>
    public async Task BuyAsync(WorldPlayer player, string shopId, uint modelId, EShopPayment payment, Color color)
    {
        var place = PlaceOf(player);
        // An offer left at its default has ModelId 0, which the next step reads as not for sale
        // here.
        var offer = place?.Id == shopId ? CarTable.StockOf(place).FirstOrDefault(offer => offer.ModelId == modelId) : default;
        // Hard currency is paid to the city and entered with Money 0, while cash and bank payments
        // go through the business that runs the shop. The kerb is looked for only in Build's
        // Finish, when the deal is sure, so a refused purchase doesn't take one up.
        var refusal = offer.ModelId == 0 || !Enum.IsDefined(payment)
            ? new("_notAllowed", EResult.Failure)
            : await deals.CloseAsync(new(player.Holder, Verb.Bought, $"vehicle {modelId}", Money: payment == EShopPayment.HardCurrency ? 0 : offer.Price, At: shopId),
            [
                .. payment == EShopPayment.HardCurrency
                    ? [purses.PayKv(player.Holder, Holder.City, offer.HardCurrencyPrice)]
                    : businesses.Sell(player.Holder, shopId, (ulong)offer.Price, payment == EShopPayment.Cash ? EBalanceType.Cash : EBalanceType.Bank),
                .. garages.Build(player.Holder, new()
                {
                    ModelId = modelId,
                    ColorId = Garages.Pack(ColorLimits.Default.Clamp(color)),
                    Fuel = WorldVehicles.ConfigOf(modelId).ControlConfig.GetMaxFuel() * NewFuelShare,
                    IsDonate = payment == EShopPayment.HardCurrency,
                }, () => roadside.FindKerb(place!.Position, modelId)),
            ]);
        // For want of a parking place, and only then, ShowParking marks the way to one, and the
        // text changes to match if it found any.
        player.Answer(refusal?.Key == Garages.NoPlace && ShowParking(player, place!) ? refusal with { Key = "_carNeedsPlace" } : refusal);
        // They may have left while the deal was closing, and then there is no screen to answer.
        if (player.Object is null)
            return;

        player.Get<NetworkVehicleOwnershipProvider>().Server.TargetResponseBuy(refusal is null,
            payment == EShopPayment.HardCurrency ? purses.KvOf(player.Holder) : NetworkVehicleOwnershipProvider.UnknownHardCurrency);
        // After a refusal the room stays open, so they can choose again.
        if (refusal is not null)
            return;

        // The screen closes by itself.
        player.Visit<AtDealer>().Place = null;
        travels.CloseRoom(player);
        player.Notify(ENotificationType.Success, "_carBought");
        // Build gives out rising numbers and Of sorts by them, so the last one is the newest.
        player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(garages.PositionOf(garages.Of(player.Holder).Last())); // it may be round the corner
    }

    /// <summary>The way to the nearest that has a space to let. False where there is none.</summary>
    private bool ShowParking(WorldPlayer player, Place from)
    {
        // Full ones are left out first, then the straight line on the ground decides, not the way
        // by road.
        var nearest = CarTable.Parkings.Where(parking => CarTable.IsForRent(parking) && lots.FindFree(parking) is not null)
            .MinBy(parking => Vector2.Distance(parking.Position, from.Position));
        // Without a way to show, the caller keeps the plain refusal.
        if (nearest is null || player.Object is null)
            return false;

        player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(city.Plan.StepOf(nearest));
        return true;
    }

    public void Update(float delta)
    {
        for (var i = 0; i < players.All.Count; i++)
        {
            if (players.All[i] is { Object: not null } player && player.Visit<AtDealer>().IsLeftBy(player))
                Leave(player);
        }
    }

    /// <summary>
    /// Both the door guard and the console word ask this, so they accept the same places.
    /// </summary>
    private static bool IsDealer(Place place) => place.Kind == "cars";

    private sealed class AtDealer
    {
        /// <summary>Null outside.</summary>
        public Place? Place { get; set; }
        public Vector3 Door { get; set; }

        /// <summary>Where they stood when it opened, which the console does from afar.</summary>
        public Vector3 Start { get; set; }

        /// <summary>
        /// Both distances have to be exceeded. Opened by console 500 metres from the door, the room
        /// would close at once if only Door counted. Start is 0 metres away then, so it stays until
        /// the player has moved more than 10.
        /// </summary>
        public bool IsLeftBy(WorldPlayer player) =>
            Place is not null && Vector3.Distance(player.Position, Door) > Away && Vector3.Distance(player.Position, Start) > Away;
    }
}

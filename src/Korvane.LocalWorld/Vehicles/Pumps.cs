using System.Globalization;
using System.Numerics;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Sells fuel to whoever drives up to a station.</summary>
public sealed class Pumps(Seating seating, Deals deals, Businesses businesses, Purses purses, Garages garages)
{
    private const float Reach = 15; // metres from the side of the vehicle: a client offers fuel in a square around the pumps
    private const ulong GasPrice = 20, ChargingPrice = 14;

    /// <param name="amount">Units; the tank takes no more than fits.</param>
    /// <param name="paidBy">Null for a faction's own vehicle. The state fills it, and the station's owner neither earns nor loses by it.</param>
    public async Task<bool> FillAsync(WorldPlayer player, string stationId, EVehicleFuelType type, int amount, EBalanceType? paidBy)
    {
        if (seating.DrivenBy(player) is not { } vehicle || amount <= 0 || paidBy is null && !IsOnFaction(player, vehicle)
            || Places.All.FirstOrDefault(place => place.Id == stationId) is not { } station)
            return false;

        var units = Math.Min(amount, vehicle.Tank - (int)MathF.Ceiling(vehicle.Fuel));
        if (player.Answer(Check(vehicle, station, type) ?? (units > 0 ? null : new("_notificationsFull"))) != EResult.Success)
            return false;

        if (type == EVehicleFuelType.Electric)
            (units, paidBy) = ChooseCharge(player.Holder, units);
        var price = (ulong)units * (type == EVehicleFuelType.Electric ? ChargingPrice : GasPrice);
        var fact = new Fact(player.Holder, Verb.Refuelled, $"vehicle {vehicle.Config.Ref.Id}", units, (long)price, stationId);
        if (player.Answer(await deals.CloseAsync(fact,
                [garages.Fill(vehicle, units), .. paidBy is { } balance ? businesses.Sell(player.Holder, stationId, price, balance) : []])) != EResult.Success)
            return false;

        player.Notify(ENotificationType.Success, type == EVehicleFuelType.Electric ? "_notificationsCharged" : "_notificationsRefuelled",
            units.ToString(CultureInfo.InvariantCulture), MoneyFormatter.Format(paidBy is null ? 0 : price));
        return true;
    }

    private static Refusal? Check(WorldVehicle vehicle, Place station, EVehicleFuelType type) =>
        vehicle.MetresTo(new(station.Position.X, vehicle.Position.Y, station.Position.Y)) > Reach ? new("_tooFarAway") // it has rolled on
        : vehicle.Config.Parameters.FuelType != type || (type == EVehicleFuelType.Electric && !station.HasPlugs) ? new("_notificationsWrongFuel")
        : null;

    /// <summary>The state pays for its own vehicles, no gang does.</summary>
    private static bool IsOnFaction(WorldPlayer player, WorldVehicle vehicle) =>
        vehicle.IsOfFactionOf(player) && player.Get<NetworkFractionProvider>().HasFeature(EFractionFeature.GovernmentGas);

    /// <summary>Nobody is asked how much it should be and who pays: as much as the pocket has, or the bank where that is more.</summary>
    private (int Units, EBalanceType PaidBy) ChooseCharge(Holder who, int most)
    {
        var (cash, bank) = (purses.Get(who), purses.Get(who, EBalanceType.Bank));
        var (balance, money) = cash >= (ulong)most * ChargingPrice || cash >= bank ? (EBalanceType.Cash, cash) : (EBalanceType.Bank, bank);
        return ((int)Math.Clamp(money / ChargingPrice, 1, (ulong)most), balance);
    }
}

/*
 * Pairs a model with its price in money and in hard currency.
 */
namespace Korvane.Game.Core.Vehicle.Shop;

public readonly record struct VehicleShopStockData(uint ModelId, long Price, long HardCurrencyPrice);

/*
 * Works out from the prepared business data how many units the balance covers. For builds the
 * order, IsPossible checks it against the data, and HasRoom judges without looking at the balance.
 */
using Korvane.Game.Meta.Business;

namespace Korvane.Game.UI.Business;

/// <summary>The order that the balance of a business can pay.</summary>
public readonly record struct SupplyOrder(uint Units, ulong Goods, ulong Total)
{
    public static SupplyOrder For(BusinessOwnerPreparedData data)
    {
        // Keeps the subtraction below from going under zero; a balance equal to the delivery price
        // leaves nothing for goods.
        if (data.Balance <= data.SupplyDeliveryPrice)
            return default;

        var free = data.SupplyCapacity > data.SupplyCurrent ? data.SupplyCapacity - data.SupplyCurrent : 0;
        // Balance 1,000, delivery 100, price 30 and room for 50 give 900 / 30 = 30 units.
        var affordable = data.SupplyPrice == 0 ? free : (data.Balance - data.SupplyDeliveryPrice) / data.SupplyPrice;
        var units = (uint)Math.Min(affordable, free);
        var goods = (ulong)units * data.SupplyPrice;
        return new(units, goods, units > 0 ? goods + data.SupplyDeliveryPrice : 0);
    }

    /// <summary>For the smallest order, with nothing on the way.</summary>
    public static bool HasRoom(BusinessOwnerPreparedData data) =>
        data.SupplyOrdered == 0 && data.SupplyCapacity > data.SupplyCurrent && (ulong)(data.SupplyCapacity - data.SupplyCurrent) * data.SupplyPrice >= data.MinOrderSum;

    public bool IsPossible(BusinessOwnerPreparedData data) => data.SupplyOrdered == 0 && Units > 0 && Goods >= data.MinOrderSum;
}

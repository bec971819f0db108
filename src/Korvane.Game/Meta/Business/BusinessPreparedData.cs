namespace Korvane.Game.Meta.Business;

/// <summary>What anybody learns at the door. The number fills the name's placeholder.</summary>
public readonly record struct BusinessInfoPreparedData(
    string? NameKey, string? NameNumber, string? OwnerName, bool IsOwned, string? TypeKey, ulong Price);

/// <summary>What the owner learns. Without supply, or without its owner, a business is seized after some days.</summary>
public readonly record struct BusinessOwnerPreparedData(
    string? NameKey, string? NameNumber, string? TypeKey, ulong Price, ulong Balance, uint SupplyCapacity, uint SupplyCurrent,
    uint SupplyOrdered, uint SupplyPrice, uint SupplyDeliveryPrice, uint MinOrderSum, long LeaseSecondsLeft,
    ulong EarlySellRefund, uint LeaseDays, uint EmptySupplyDaysToSeize, uint OfflineDaysToSeize);

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>Around a vehicle that somebody stands beside.</summary>
public enum EVehicleOutsideRadialMenuButtonType : byte
{
    None = 0,
    Lock = 1,
    DataSheet = 2,
    Repair = 3,
    Refuel = 4,
    Inventory = 5,
    InventoryLock = 6,
    Sell = 7,
    StartFractionWork = 8,
    FractionPolice = 9,
    FractionArmi = 10,
    FractionMedic = 11,
    Hood = 12,
    PutUpright = 13,
}

/// <summary>For those who sit inside.</summary>
public enum EVehicleInsideRadialMenuButtonType : byte
{
    None = 0,
    Lock = 1,
    DataSheet = 2,
    Light = 3,
    Passengers = 4,
    Hazard = 5,
    Emergency = 6,
    Taxi = 7,
    Drift = 8,
}

public enum EVehiclePoliceRadialMenuButtonType : byte
{
    None = 0,
    PutIn = 1,
    PutOut = 2,
}

/// <summary>What can be done with somebody who sits in the same vehicle.</summary>
public enum EPassengerTradeRadialButton
{
    Money100 = 0,
    Money250 = 1,
    Money500 = 2,
    Money1000 = 3,
    Trade = 4,
    Banish = 5,
}

/// <summary>Beside those of everybody, in the ring of who sits in a vehicle.</summary>
public enum EStaffRadialButton
{
    Tune = 100,
}

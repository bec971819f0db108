namespace Korvane.Game.Infrastructure.Dimension;

/// <summary>Which world a player is in. Numbers are protocol.</summary>
public enum EDimensionType
{
    Default = 0,
    ClothShop = 1,
    RealEstate = 3,
    VehicleShop = 4,
    Waiting = 5,
    Demorgan = 6,
    DriveExam = 7,
    AppearanceChange = 8,
}

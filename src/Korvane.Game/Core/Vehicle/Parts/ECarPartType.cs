namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>Kinds of parts. Saved sets hold their names and numbers.</summary>
public enum ECarPartType
{
    None = 0,
    Body = 1,
    FrontBumper = 2,
    RearBumper = 3,
    Exhaust = 4,
    Hood = 5,
    Spoiler = 6,
    Wheel = 7,
    Disk = 8,
    NumberPlate = 9,
    RoofAttachment = 10,
    FrontWindowAttachment = 11,
    RearWindowAttachment = 12,
    Trunk = 13,
    FenderSkirt = 14,
    Interior = 16,
    Skirt = 17,
}

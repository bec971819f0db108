namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>Which part of each kind a car wears; −1 for none. The order is that of the wire.</summary>
public readonly record struct PartsData(int Interior, int Body, int Hood, int Trunk, int FrontBumper, int RearBumper,
    int Wheel, int Disk, int Exhaust, int NumberPlate, int Spoiler, int FrontWindowAttachment, int RearWindowAttachment,
    int Skirt, int FenderSkirt, int RoofAttachment)
{
    public static PartsData Empty { get; } = new(-1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1, -1);
}

namespace Korvane.Game.Meta.Fraction;

/// <summary>What a faction is and may do.</summary>
public enum EFractionFeature
{
    Medic = 0,
    Police = 1,
    Officer = 2,
    Media = 3,
    Army = 4,
    Gang = 5,
    DepartmentChat = 6,
    GovernmentGas = 7,
    WorkDay = 8,
    Armor = 9,
    StateFraction = 10,
}

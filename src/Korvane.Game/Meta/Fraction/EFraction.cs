/*
 * Names the factions; None is 0 and so the default value.
 */
namespace Korvane.Game.Meta.Fraction;

public enum EFraction
{
    None = 0,
    Medic = 1,
    Police = 2,
    Media = 3,
    Army = 4,
    Gang1 = 5,
    Gang2 = 6,
    Gang3 = 7,
    Gang4 = 8,
    Gang5 = 9,
}

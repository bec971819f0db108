/*
 * Names three classes of fishing rod, with None as the default value.
 */
namespace Korvane.Game.Core.Fishing;

public enum EFishingRodClass
{
    None = 0,
    First = 1,
    Second = 2,
    Third = 3,
}

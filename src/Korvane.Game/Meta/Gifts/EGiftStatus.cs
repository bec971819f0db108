/*
 * Numbers the stages of a gift, from unused to used.
 */
namespace Korvane.Game.Meta.Gifts;

public enum EGiftStatus
{
    NotUsed = 0,
    InProcess = 1,
    Used = 2,
}

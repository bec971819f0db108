/*
 * Gives each metric a fixed number, with -1 for none; 8 is not assigned, so numbers don't match
 * positions in the list.
 */
namespace Korvane.Game.Core.Metrics;

public enum EMetricType
{
    None = -1,
    MoneySpendCars = 0,
    FriendshipAmount = 1,
    WorkDayLength = 2,
    TicketsAmount = 3,
    ArrestAmount = 4,
    SellPillsAmount = 5,
    Reanimation = 6,
    GraffitiAmount = 7,
    GangCaptureAmount = 9,
    SupplyAmount = 10,
    FarmHarvestAmount = 11,
    CallAmount = 12,
    GestureAmount = 13,
    GuardDutyMinutes = 14,
    GuardReportAmount = 15,
}

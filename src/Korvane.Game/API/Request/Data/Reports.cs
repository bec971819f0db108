/*
 * Numbers the states of a report; New is 0, so an unset status reads as New.
 */
namespace Korvane.Game.API.Request.Data;

public enum EReportStatus
{
    New = 0,
    Open = 1,
    Close = 2,
    Pending = 3,
}

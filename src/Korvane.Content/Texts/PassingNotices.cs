/*
 * Groups notice keys so that a newer notice can take the place of an older one it has made untrue.
 * The rows hold keys only; some of their texts stand in InterfaceTexts, NoticeTexts and
 * PlayerTexts.
 */
namespace Korvane.Content.Texts;

/// <summary>Notices that are true only now, so that they wait for no others. Of each row only the newest is still true.</summary>
public static class PassingNotices
{
    /// <summary>
    /// Each key stands in one row only, which keeps its group unambiguous. Once _wantedCleared
    /// arrives, _notificationsWanted from the same row no longer holds. A row with a single key
    /// lets a notice replace just its own earlier copy.
    /// </summary>
    public static IReadOnlyList<string[]> All { get; } =
    [
        ["_mapSafe", "_mapUnsafe"],
        ["_safeZoneNoFight"],
        ["_noAmmo"],
        ["_notificationsWanted", "_wantedFaded", "_wantedCleared"],
        ["_policeComing", "_policeWaits", "_policeLost"],
        ["_policeCuffed", "_policeFreed"],
        ["_driveWithoutLicence"],
        ["_vehicleNoFuel", "_vehicleNoPower", "_vehicleSunken"],
        ["_carTestDrive"],
        ["_rentWillEnd", "_notificationsRentEnded"],
        ["_taxiGone"],
        ["_phoneSaid", "_taxiComes", "_taxiThere", "_mapSetPoint", "_taxiNotThere", "_taxiTooDear", "_taxiLeft", "_taxiGoneWithout",
            "_taxiRide", "_taxiRideOver", "_taxiPaid", "_taxiPaidPremium", "_taxiPaidTip", "_taxiPaidTipPremium", "_taxiYouPaid"],
        ["_jobPortSlow"],
        ["_truckStay"],
        ["_phoneNoAnswer", "_phoneDeclined", "_phoneLost"],
        ["_medicHeard", "_medicNobody", "_medicComing", "_medicNotComing"],
        ["_medicCalled"],
        ["_guardConfirmed", "_guardInterrupted", "_guardCompleted"],
        ["_armyTheft"],
        ["_armyWallCut"],
        ["_gangFightBegins", "_gangFightOurs"],
        ["_fairRunBegin", "_fairRunOn", "_fairRunPress", "_fairRunRest"],
        ["_popUpTimeIsUp"],
        ["_waitNoAnswer"],
    ];
}

/*
 * Numbers the buttons of the player rings; handlers register their actions under these values and
 * ButtonViewData carries them as plain ints. A value means something just within its ring, so the
 * same action may have different numbers in two enums. Changing one parts a button from its action
 * wherever configuration holds the number.
 */
namespace Korvane.Game.Core.RadialMenu;

/// <summary>What a player can do without anybody else.</summary>
public enum EDefaultRadialButton
{
    None = 0,
    Animation = 1,
    Character = 2,
    Docs = 3,
    Help = 4,
    Inventory = 5,
    Phone = 6,
    Quest = 7,
    Fraction = 8,
    MedicCalls = 9,
    RealEstate = 10,
    Advertisement = 11,
    OpenTablet = 12,
    GangCapture = 13,
    /// <summary>
    /// The police ring registers this one too, so 14 has to stay free in
    /// EPlayerFractionPoliceRadialButton.
    /// </summary>
    WantedGive = 14,
    ArmySituationReport = 15,
    ArmyGuardDutyStart = 16,
    ArmyGuardDutyLeave = 17,
    ArmyGuardDutyCancel = 18,
}

/// <summary>The favourites beside it have their places as ids.</summary>
public enum EAnimationRadialButton
{
    /// <summary>
    /// Below zero, so it can't be mistaken for a place in a list.
    /// </summary>
    Animation = -1,
}

public enum EDocsRadialButton
{
    None = 0,
    Docs = 1,
}

/// <summary>What can be done with somebody else.</summary>
public enum EPlayerInteractionRadialButton
{
    None = 0,
    Fraction = 1,
    Revive = 2,
    Friendship = 3,
    ShowDocs = 4,
    FractionPolice = 5,
    FractionMedic = 6,
    Trade = 7,
    PutOnHandcuffs = 8,
    Convoy = 9,
    TearOffMask = 10,
    SearchForIllegal = 11,
    ShowOfficerCard = 12,
}

public enum EPlayerFractionRadialButton
{
    None = 0,
    Invite = 1,
    Remove = 2,
}

public enum EPlayerFractionPoliceRadialButton
{
    IssueTicket = 1,
    /// <summary>
    /// The same action is 8 in EPlayerInteractionRadialButton, so the two can't stand in for each
    /// other.
    /// </summary>
    PutOnHandcuffs = 2,
    TearOffMask = 3,
    Convoy = 4,
    SearchForIllegal = 5,
    Arrest = 6,
    RemoveLicense = 7,
    ShowOfficerCard = 8,
    ClearWanted = 9,
}

public enum EPlayerFractionMedicRadialButton
{
    Pill = 1,
}

public enum EPlayerTradeRadialButton
{
    None = 0,
    Trade = 1,
    /// <summary>
    /// The ring for passengers has 0 for this sum, so its ids don't fit here.
    /// </summary>
    Money100 = 2,
    Money250 = 3,
    Money500 = 4,
    Money1000 = 5,
}

public enum EFractionRadialButton
{
    None = 0,
    Leave = 1,
}

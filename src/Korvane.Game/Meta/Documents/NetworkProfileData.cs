/*
 * Defines the profile sent over the network and the enums used with it. Name, Birthday and
 * Licenses may be null, as in a default value, so readers have to replace them.
 */
using Korvane.Game.Core.Jobs;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Meta.Documents;

public enum EDocsType
{
    Profile = 0,
    Licenses = 1,
    Medicine = 2,
    ArmyTicket = 3,
    OfficerCard = 4,
}

/// <summary>
/// The member names are part of the default localization keys.
/// </summary>
public enum EFamilyStatus
{
    Unmarried = 0,
    Married = 1,
}

public enum ECitizenship
{
    USA = 0,
}

/// <summary>What stands in somebody's papers.</summary>
public readonly record struct NetworkProfileData(
    uint Id, string? Name, CustomizationBehaviour.EGender Gender, string? Birthday, EJobType Workplace,
    EFamilyStatus FamilyStatus, ECitizenship Citizenship, bool IsWanted, ELicense[]? Licenses);

/*
 * Holds what the document views show, filled by DocumentsService from network data. Texts and
 * licenses default to empty instead of null.
 */
using Korvane.Game.Infrastructure.Enums;

namespace Korvane.Game.Meta.Documents;

/// <summary>A profile in the player's language.</summary>
public sealed record ProfileViewData
{
    /// <summary>
    /// Counts as empty only together with an empty Name: id 0 with a name is still a real profile
    /// to IsEmpty.
    /// </summary>
    public uint Id { get; init; }
    public string Name { get; init; } = "";
    /// <summary>
    /// Localized text, not a key; blank when the config has no key for the value.
    /// </summary>
    public string Sex { get; init; } = "";
    public string Birthday { get; init; } = "";
    public string Workplace { get; init; } = "";
    public string FamilyStatus { get; init; } = "";
    public string Citizenship { get; init; } = "";
    public bool IsWanted { get; init; }
    public IReadOnlyList<ELicense> Licenses { get; init; } = [];

    /// <summary>What an unanswered request leaves behind.</summary>
    public bool IsEmpty => Id == 0 && Name.Length == 0;
}

/// <param name="FractionCode">An <see cref="Fraction.EFraction"/>.</param>
public sealed record OfficerCardViewData(int FractionCode, string Name, string RankNameKey);

/*
 * Maps the enum values in papers to localization keys, which DocumentsService turns into text. The
 * default maps are built from the names of the enum members, so renaming a member changes its key.
 */
using Korvane.Game.Core.Jobs;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Documents;

/// <summary>How the values in papers are called.</summary>
public sealed record DocumentsServiceConfig
{
    public IReadOnlyDictionary<CustomizationBehaviour.EGender, string> SexLocalizeKeys { get; init; } = KeysOf<CustomizationBehaviour.EGender>("_docsSex");
    public IReadOnlyDictionary<EFamilyStatus, string> FamilyLocalizeKeys { get; init; } = KeysOf<EFamilyStatus>("_docs");
    public IReadOnlyDictionary<EJobType, string> WorkplaceLocalizeKeys { get; init; } = KeysOf<EJobType>("_docsJob");
    public IReadOnlyDictionary<ECitizenship, string> CitizenshipLocalizeKeys { get; init; } = KeysOf<ECitizenship>("_docsCitizenship");

    public NotificationConfig YouHandcuffedNotify { get; init; } = NotificationConfig.Warning("_docsHandcuffed");

    /// <summary>
    /// A value missing from the map gives an empty key, not an exception; the three getters below
    /// do the same.
    /// </summary>
    public string GetGenderLocalizeKey(CustomizationBehaviour.EGender gender) => SexLocalizeKeys.GetValueOrDefault(gender, "");
    public string GetFamilyLocalizeKey(EFamilyStatus status) => FamilyLocalizeKeys.GetValueOrDefault(status, "");
    public string GetWorkplaceLocalizeKey(EJobType job) => WorkplaceLocalizeKeys.GetValueOrDefault(job, "");
    public string GetCitizenshipLocalizeKey(ECitizenship citizenship) => CitizenshipLocalizeKeys.GetValueOrDefault(citizenship, "");

    /// <summary>
    /// Joins prefix and member name: Married with "_docs" gives "_docsMarried", and USA with
    /// "_docsCitizenship" gives "_docsCitizenshipUSA". Two members with the same number would make
    /// ToDictionary throw.
    /// </summary>
    private static Dictionary<T, string> KeysOf<T>(string prefix) where T : struct, Enum =>
        Enum.GetValues<T>().ToDictionary(static value => value, value => $"{prefix}{value}");
}

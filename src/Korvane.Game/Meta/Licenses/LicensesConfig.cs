/*
 * By default builds the localization key of a licence from its enum name, and leaves out None,
 * which therefore has no entry.
 */
using Korvane.Game.Infrastructure.Enums;

namespace Korvane.Game.Meta.Licenses;

/// <summary>What each licence is called.</summary>
public sealed record LicensesConfig
{
    public IReadOnlyDictionary<ELicense, string> LocalizationKeys { get; init; } = Enum.GetValues<ELicense>()
        .Where(static license => license != ELicense.None)
        .ToDictionary(static license => license, static license => $"_license{license}");
}

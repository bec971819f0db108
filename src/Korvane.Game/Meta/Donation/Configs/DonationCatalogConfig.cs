/*
 * Lists the services that the KV shop sells, looked up by id. Each kind is a record derived from
 * DonationServiceInfo, and the JsonDerivedType attributes tie its JSON name to that record when a
 * DonationServiceInfo is read or written, so a new kind needs an attribute there too. Only the
 * name change takes free text from the player, and its static checks decide whether that text is
 * two usable names.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Validation;

namespace Korvane.Game.Meta.Donation.Configs;

/// <summary>What the KV shop can do for somebody, as its players read it. Prices come from the server.</summary>
public sealed record DonationCatalogConfig
{
    public IReadOnlyList<DonationServiceInfo> Services { get; init; } = [];

    /// <summary>
    /// Takes the first match in list order, so a later entry with the same id is never reached.
    /// Null means that no entry has the id, as with the empty default list.
    /// </summary>
    public DonationServiceInfo? GetService(uint id) => Services.FirstOrDefault(service => service.Id == id);
}

/// <param name="UnavailableKey">Said when it would change nothing for this player; may be empty.</param>
[JsonDerivedType(typeof(NameChangeServiceInfo), "name")]
[JsonDerivedType(typeof(LicenseServiceInfo), "licence")]
[JsonDerivedType(typeof(LicensePackServiceInfo), "licences")]
[JsonDerivedType(typeof(WarnRemovalServiceInfo), "pardon")]
[JsonDerivedType(typeof(AppearanceChangeServiceInfo), "face")]
public abstract record DonationServiceInfo(uint Id, string NameKey, string DescriptionKey, int Price, string UnavailableKey = "", bool IsRepeatable = true);

public sealed record LicenseServiceInfo(uint Id, string NameKey, string DescriptionKey, int Price, ELicense License, string UnavailableKey)
    : DonationServiceInfo(Id, NameKey, DescriptionKey, Price, UnavailableKey);

public sealed record LicensePackServiceInfo(uint Id, string NameKey, string DescriptionKey, int Price, IReadOnlyList<ELicense> Licenses, string UnavailableKey)
    : DonationServiceInfo(Id, NameKey, DescriptionKey, Price, UnavailableKey);

public sealed record WarnRemovalServiceInfo(uint Id, string NameKey, string DescriptionKey, int Price, string UnavailableKey)
    : DonationServiceInfo(Id, NameKey, DescriptionKey, Price, UnavailableKey);

public sealed record AppearanceChangeServiceInfo(uint Id, string NameKey, string DescriptionKey, int Price, string UnavailableKey)
    : DonationServiceInfo(Id, NameKey, DescriptionKey, Price, UnavailableKey);

/// <summary>The one service that needs to know more: first name, a space, last name.</summary>
public sealed record NameChangeServiceInfo(uint Id, string NameKey, string DescriptionKey, int Price)
    : DonationServiceInfo(Id, NameKey, DescriptionKey, Price)
{
    /// <summary>
    /// Both bounds are allowed lengths. With the last name's limits below, the longest accepted
    /// text with a single space is 12 + 1 + 14 = 27 characters.
    /// </summary>
    public const int MinFirstNameLength = 2, MaxFirstNameLength = 12;
    public const int MinLastNameLength = 3, MaxLastNameLength = 14;

    public static bool IsValidFirstName(string name) => IsValidPart(name, MinFirstNameLength, MaxFirstNameLength);

    public static bool IsValidLastName(string name) => IsValidPart(name, MinLastNameLength, MaxLastNameLength);

    /// <summary>
    /// Empty parts are dropped, so extra spaces around or between the names don't matter, but
    /// exactly two parts must remain. "John Smith" passes; "John" and "John Van Smith" fail on the
    /// count, and "Al Li" fails because a last name needs 3 letters. Null counts as empty text. On
    /// false both outputs are null.
    /// </summary>
    public static bool TryParse(string? payload, [NotNullWhen(true)] out string? firstName, [NotNullWhen(true)] out string? lastName)
    {
        (firstName, lastName) = (null, null);
        if ((payload ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var first, var last] || !IsValidFirstName(first) || !IsValidLastName(last))
            return false;

        (firstName, lastName) = (first, last);
        return true;
    }

    /// <summary>
    /// The length is compared first, so the letters are looked at only in a name of allowed length.
    /// </summary>
    private static bool IsValidPart(string name, int min, int max) => name.Length >= min && name.Length <= max && StringValidator.IsLatinLettersOnly(name);
}

using Korvane.Content.Phone;
using Korvane.Content.Texts;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Whom the whole city knows by name. Nobody who comes to live here may be called like them.</summary>
internal static class KnownNames
{
    private static readonly HashSet<string> All = new(
        [.. Neighbour.All.Select(static neighbour => neighbour.Name), .. NameTexts.People, .. PhoneBook.All.Select(static somebody => somebody.English)], StringComparer.OrdinalIgnoreCase);

    public static bool Has(string? firstName, string? lastName) => All.Contains($"{firstName} {lastName}");
}

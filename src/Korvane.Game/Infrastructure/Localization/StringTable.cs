namespace Korvane.Game.Infrastructure.Localization;

/// <summary>The texts of one table in one language, as content delivers them.</summary>
public sealed record StringTable(IReadOnlyDictionary<string, string> Entries)
{
    public static string AddressOf(string table, string language) => $"Texts/{table}.{language}";
}

namespace Korvane.Worlds;

/// <summary>Where the services of a world are, as people pass it on.</summary>
internal static class WorldAddress
{
    public const string End = "/api/";

    private static readonly string[] Schemes = ["http", "https"];

    /// <summary>Adds what was left out. Throws, with an example, when it can be none.</summary>
    /// <param name="isSealed">The world has a key of its own, and so speaks only in secret.</param>
    public static string Complete(string typed, bool isSealed = false)
    {
        var (scheme, place) = typed.Split(':', 2) is [var first, var rest] && Schemes.Contains(first) ? (first, rest) : (Schemes[0], typed);
        place = place.Trim('/');
        if (place.Contains("://") || !Uri.TryCreate($"{scheme}://{place}", UriKind.Absolute, out var address))
            throw new ArgumentException($"{typed} is no world's address. A world prints its own when it opens, such as http://127.0.0.1:4100{End}");

        var folder = address.GetLeftPart(UriPartial.Path).TrimEnd('/');
        if (isSealed)
            folder = $"https://{folder.Split("://")[1]}";
        return folder.EndsWith(End.TrimEnd('/')) ? $"{folder}/" : folder + End;
    }
}

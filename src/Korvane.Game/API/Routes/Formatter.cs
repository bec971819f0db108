/*
 * Turns the route templates into relative addresses: the public methods hand their arguments, in
 * placeholder order, to one shared helper.
 */
using System.Globalization;

namespace Korvane.Game.API.Routes;

/// <summary>Fills the placeholders of <see cref="Source"/>.</summary>
public static partial class Formatter
{
    public static string FormatApiEndpointUsersPlayersByServer(int serverId) =>
        Fill(Source.ApiEndpointUsersPlayersByServer, serverId);

    public static string FormatApiEndpointNews(string language, int page) =>
        Fill(Source.ApiEndpointNews, language, page);

    /// <summary>
    /// The id comes first here, so 7 and "en" give news/7?lang=en.
    /// </summary>
    public static string FormatApiEndpointNewsSingle(int newsId, string language) =>
        Fill(Source.ApiEndpointNewsSingle, newsId, language);

    /// <summary>
    /// Invariant, so the player's language can't alter how numbers are written; too few values
    /// throw a FormatException.
    /// </summary>
    private static string Fill(string route, params ReadOnlySpan<object?> values) =>
        string.Format(CultureInfo.InvariantCulture, route, values);
}

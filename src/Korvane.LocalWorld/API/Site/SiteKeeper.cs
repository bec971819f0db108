/*
 * Serves two kinds of GET requests: text pages under "site" and JPEG pictures under "pictures".
 * Both routes look the requested name up in a fixed set first and answer 404 for a name outside
 * it. A page is then written anew for each request, in the language that the request asks for.
 */
using System.Net;
using Korvane.Content.Interface;
using Korvane.Content.Texts;
using Korvane.LocalWorld.API.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Korvane.LocalWorld.API.Site;

/// <summary>The pages that the menu opens in a browser: rules, privacy, help. And the pictures of news and servers.</summary>
internal sealed class SiteKeeper : IWebRoutes
{
    /// <summary>
    /// Holds the pictures 1 to NewsTexts.Count and the front picture. Two with the same file name
    /// would make ToDictionary throw when the class is first used.
    /// </summary>
    private static readonly Dictionary<string, CityPicture> Pictures = Enumerable.Range(1, NewsTexts.Count)
        .Select(CityPictures.News).Append(CityPictures.Front).ToDictionary(static picture => picture.File);

    /// <summary>Where the client finds a picture.</summary>
    public static string AddressOf(CityPicture picture, HttpRequest request) => $"{request.Scheme}://{request.Host}/pictures/{picture.File}";

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("site/{page}", (string page, HttpRequest request) => SiteTexts.Pages.Contains(page)
            ? Results.Content(Write(page, request), "text/html; charset=utf-8")
            : Results.NotFound());
        // This path and the one that AddressOf builds must stay alike.
        routes.MapGet("pictures/{name}", (string name) => Pictures.TryGetValue(name, out var picture)
            ? Results.Bytes(picture.Read(), "image/jpeg")
            : Results.NotFound());
    }

    private static string Write(string page, HttpRequest request)
    {
        // A "lang" that is missing or given twice doesn't match the pattern, so the header
        // decides.
        var language = request.Query["lang"] is [{ } chosen] ? chosen : request.Headers.AcceptLanguage.ToString();
        // Only the start counts: a header that names Russian second gives English.
        var locale = language.StartsWith(GameTexts.Russian.Code, StringComparison.Ordinal)
            ? GameTexts.Russian
            : GameTexts.English;
        var texts = GameTexts.In(locale);
        var title = WebUtility.HtmlEncode(texts[SiteTexts.Title(page)]);
        // Encoded first, since the paragraph tags would be encoded too otherwise. "a\n\nb" becomes
        // "a</p><p>b", which the outer pair of tags in the page completes.
        var paragraphs = WebUtility.HtmlEncode(texts[SiteTexts.Text(page)]).Replace("\n\n", "</p><p>");
        return $$"""
            <!doctype html>
            <html lang="{{locale.Code}}">
            <title>{{title}}</title>
            <style>
            body { background: #0e151c; color: #f4f1ea; font: 19px/1.6 system-ui; max-width: 34em; margin: 12vh auto; padding: 0 1em }
            h1 { color: #ffb454; font-size: 2em }
            </style>
            <h1>{{title}}</h1>
            <p>{{paragraphs}}</p>
            </html>
            """;
    }
}

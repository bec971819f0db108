/*
 * Serves the news as pages and as single pieces. Pieces are plain numbers from 1 up, and
 * everything else follows from the number: the texts, the date and the picture. Both routes choose
 * the texts by language first and then build their answer in Write.
 */
using Korvane.Content.Interface;
using Korvane.Content.Texts;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.API.Site;
using Korvane.LocalWorld.API.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;

namespace Korvane.LocalWorld.API.Lobby;

/// <summary>The paper of Korvane, newest piece first, in the reader's language.</summary>
internal sealed class NewsKeeper(Clock time, WorldFaults faults) : IWebRoutes
{
    private const int PageSize = 5, PieceWithoutPicture = 3;

    /// <summary>
    /// Taken once, so the dates of the pieces do not move while the world runs past midnight.
    /// </summary>
    private readonly DateTime _newest = time.UtcNow.Date;

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("api/news", (HttpRequest request, string? lang, int page = 1) =>
        {
            var texts = TextsIn(lang);
            // Page 2 holds pieces 6 to 10, as far as they exist. A page of 0, below it or past the
            // end gives an empty list and not an error.
            var pieces = Enumerable.Range(1, NewsTexts.Count).Chunk(PageSize).ElementAtOrDefault(page - 1) ?? [];
            // An empty page or one that ends with the last piece has no next link, which tells the
            // reader to stop.
            var next = pieces is [.., var last] && last < NewsTexts.Count ? Formatter.FormatApiEndpointNews(lang ?? "", page + 1) : null;
            return Answer.With(new NewsListResponseWrapper(
                [.. pieces.Select(piece => Write(piece, texts, request))], new PaginationLinks { Next = next }));
        });
        routes.MapGet("api/news/{piece:int}", (HttpRequest request, int piece, string? lang) => piece >= 1 && piece <= NewsTexts.Count
            ? Answer.With(new NewsResponseWrapper(Write(piece, TextsIn(lang), request)))
            : Results.NotFound());
    }

    /// <summary>
    /// Any language code but the Russian one, and none at all, gives English.
    /// </summary>
    private static IReadOnlyDictionary<string, string> TextsIn(string? language) =>
        GameTexts.In(language == GameTexts.Russian.Code ? GameTexts.Russian : GameTexts.English, NewsTexts.All);

    /// <summary>
    /// Piece 1 bears the newest date and each further one is a day older, so piece 3 is two days
    /// back. With many worlds, that piece asks for picture 0 in place of its own.
    /// </summary>
    private NewsResponse Write(int piece, IReadOnlyDictionary<string, string> texts, HttpRequest request) => new()
    {
        Id = piece.ToString(),
        Title = texts[NewsTexts.Title(piece)],
        ShortDescription = texts[NewsTexts.Teaser(piece)],
        Description = texts[NewsTexts.Story(piece)],
        CreatedAt = _newest.AddDays(1 - piece).ToString("yyyy-MM-dd"),
        ImageLink = SiteKeeper.AddressOf(CityPictures.News(faults.HasManyWorlds && piece == PieceWithoutPicture ? 0 : piece), request),
    };
}

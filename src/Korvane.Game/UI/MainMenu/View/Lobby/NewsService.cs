/*
 * Fetches the news in the player's language, one page after another, and joins the pages into one
 * list in their order.
 */
using Korvane.Game.API;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Reads the paper, page by page.</summary>
public sealed class NewsService(IClientNetAdapter adapter, ILocalizationController texts)
{
    private const int NewsPageLimit = 10;

    /// <summary>Empty when it could not be read; nobody needs to be told.</summary>
    public async Task<IReadOnlyList<NewsDto>> LoadAsync()
    {
        var culture = texts.GetCurrentCultureInfo();
        var news = new List<NewsDto>();
        try
        {
            // Pages count from 1. The loop ends at the first answer without a next link, and after
            // page 10 at the latest.
            for (var page = 1; page <= NewsPageLimit; page++)
            {
                var answer = await adapter.GetNewsListAsync(culture.TwoLetterISOLanguageName, page);
                news.AddRange((answer.NewsResponse ?? []).Select(piece => NewsDto.Of(piece, culture)));
                if (string.IsNullOrEmpty(answer.Links.Next))
                    break;
            }
        }
        catch (ApiException e)
        {
            // A failure on page 3 also drops what pages 1 and 2 brought, as the list is given up
            // whole.
            Log.Warning("The news did not load", e);
            return [];
        }

        return news;
    }
}

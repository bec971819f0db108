/*
 * Answers the request for the list of servers with a single entry, this world, described anew each
 * time for the account that asks. A visitor whom the account book doesn't find gets a refused
 * token instead of a list.
 */
using Korvane.Content.Interface;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.Accounts;
using Korvane.LocalWorld.Connections;
using Korvane.LocalWorld.Site;
using Korvane.LocalWorld.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon.Network;

namespace Korvane.LocalWorld.Lobby;

/// <summary>Tells where one can play: here.</summary>
internal sealed class ServerKeeper(AccountBook book, NetworkServer server, LocalWorldOptions options) : IWebRoutes
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("api/" + Source.ApiEndpointUsersServers,
        (HttpRequest request) => book.FindVisitor(request) is { } account
            ? Answer.With(new ServerListResponseWrapper([Describe(account, request)]))
            : Answer.RefuseToken());

    /// <summary>
    /// PlayerCount is how many characters this account has here, not how many people are online;
    /// that number only goes into Load. The cast to float keeps the share from being cut to 0 by
    /// whole division: of 100 places, 29 taken give Free, 30 Medium and 70 High.
    /// </summary>
    private ServerResponse Describe(StoredAccount account, HttpRequest request) => new()
    {
        Id = ConnectionKeeper.ServerId,
        ServerId = ConnectionKeeper.ServerId,
        Position = 1,
        Ip = "127.0.0.1",
        Port = server.Port,
        Name = "Korvane",
        Lang = "en",
        Region = "local",
        ImageLink = SiteKeeper.AddressOf(CityPictures.Front, request),
        IsActive = true,
        MaxOnline = options.MostPlayers,
        Load = (book.CountOnline(ConnectionKeeper.ServerId) / (float)options.MostPlayers) switch
        {
            < 0.3f => EServerLoad.Free,
            < 0.7f => EServerLoad.Medium,
            _ => EServerLoad.High,
        },
        PlayerCount = book.CharactersOf(account).Count(character => character.ServerId == ConnectionKeeper.ServerId),
    };
}

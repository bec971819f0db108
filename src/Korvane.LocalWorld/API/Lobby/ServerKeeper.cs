/*
 * Answers a logged-in visitor with the list of servers, and refuses the token of anyone else. List
 * puts this world first and adds the made-up ones when many worlds are asked for. Describe then
 * turns each entry into a response, in which the place in the list decides the id, the position
 * and the picture. Port and key are the same for all, so the entries differ only in how they look
 * and in which characters they count.
 */
using Korvane.Content.Interface;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.API.Accounts;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.API.Site;
using Korvane.LocalWorld.API.Web;
using Korvane.LocalWorld.Infrastructure.Players;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon.Network;

namespace Korvane.LocalWorld.API.Lobby;

/// <summary>Tells where one can play: here.</summary>
internal sealed class ServerKeeper(AccountBook book, NetworkServer server, ServerIdentity identity, LocalWorldOptions options, WorldFaults faults) : IWebRoutes
{
    /// <summary>Made up, to see a full lobby. Those that are open lead to this very world.</summary>
    private static readonly Twin[] Twins =
    [
        new("Lantern Bay", "coast", "en", EServerLoad.Medium), new("Late Clock", "coast", "ru", EServerLoad.High),
        new("Third Gull", "COAST", "en", EServerLoad.Free), new("Slow Wheel", "coast", "de", EServerLoad.Free),
        new("Open Next Month", "coast", "en", EServerLoad.Free, IsDisabled: true), new("Gull Rock", "islet", "en", EServerLoad.Free, IsDisabled: true),
        new("Dead Tram", "coast", "en", EServerLoad.Free, IsActive: false),
    ];

    public void Map(IEndpointRouteBuilder routes) => routes.MapGet("api/" + Source.ApiEndpointUsersServers,
        (HttpRequest request) => book.FindVisitor(request) is { } account
            ? Answer.With(new ServerListResponseWrapper([.. List().Select((twin, index) => Describe(twin, index, account, request))]))
            : Answer.RefuseToken());

    private Twin[] List()
    {
        // The load is the share of places taken, as a float because whole numbers would divide to
        // 0 until the world is full. Of 100 places, 29 taken is Free, 50 is Medium and 90 is High.
        var own = new Twin("Korvane", "local", "en", (book.CountOnline(ConnectionKeeper.ServerId) / (float)options.MostPlayers) switch
        {
            < 0.3f => EServerLoad.Free,
            < 0.7f => EServerLoad.Medium,
            _ => EServerLoad.High,
        });
        // This world has to stay first: index 0 is what gives it the id that ConnectionKeeper
        // uses.
        return faults.HasManyWorlds ? [own, .. Twins] : [own];
    }

    /// <summary>
    /// Ids count up from ServerId, so this world is 1 and the first made-up one is 2. Characters
    /// are counted by the server id stored with them, so reordering the made-up worlds would move
    /// existing characters to another name.
    /// </summary>
    private ServerResponse Describe(Twin twin, int index, StoredAccount account, HttpRequest request) => new()
    {
        Id = ConnectionKeeper.ServerId + index,
        ServerId = ConnectionKeeper.ServerId + index,
        Position = index + 1,
        Ip = $"{request.HttpContext.Connection.LocalIpAddress}", // the game waits where the services are
        Port = server.Port,
        PublicKey = identity.PublicKey,
        Name = twin.Name,
        Lang = twin.Language,
        Region = twin.Region,
        ImageLink = SiteKeeper.AddressOf(index == 0 ? CityPictures.Front : CityPictures.News(index), request),
        IsActive = twin.IsActive,
        IsDisabled = twin.IsDisabled,
        MaxOnline = options.MostPlayers,
        Load = twin.Load,
        PlayerCount = book.CharactersOf(account).Count(character => character.ServerId == ConnectionKeeper.ServerId + index),
    };

    /// <summary>
    /// An entry is active and not disabled unless it says otherwise. Load is fixed for the made-up
    /// worlds and worked out on each request for the real one.
    /// </summary>
    private sealed record Twin(string Name, string Region, string Language, EServerLoad Load, bool IsDisabled = false, bool IsActive = true);
}

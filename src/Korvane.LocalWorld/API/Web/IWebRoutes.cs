using Microsoft.AspNetCore.Routing;

namespace Korvane.LocalWorld.API.Web;

/// <summary>A keeper that answers requests of the game's HTTP client.</summary>
public interface IWebRoutes
{
    /// <summary>Handlers run on the world's thread, one after the other, so they need no locks.</summary>
    void Map(IEndpointRouteBuilder routes);
}

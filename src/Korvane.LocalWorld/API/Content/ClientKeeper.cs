using System.Text.Json;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.LocalWorld.API.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;

namespace Korvane.LocalWorld.API.Content;

/// <summary>Tells a client whether it is new enough, and which graphics suit its machine.</summary>
internal sealed class ClientKeeper(WorldFaults faults) : IWebRoutes
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet($"api/{Source.ApiEndpointClientVersions}", (HttpRequest request) =>
        {
            var stamp = WebServer.IsFromOwner(request) ? null : NetworkObjects.Stamp; // the same program needs no comparison
            return Answer.With(Enum.GetValues<EPlatform>().Select(platform => new ClientVersionResponse(platform, faults.MinimumVersion, stamp)));
        });
        routes.MapPost("api/graphics", (Body<Dictionary<string, JsonElement>> report) => Answer.With(ChooseGraphics(report.Value)));
    }

    /// <summary>Custom leaves it to the client, which goes by its memory.</summary>
    private static DeviceGraphicsResponse ChooseGraphics(Dictionary<string, JsonElement> report) => new()
    {
        Graphics = report.TryGetValue("gpuName", out var name) && DeviceInfo.IsSoftware($"{name}") ? EGraphicsStateType.Low : EGraphicsStateType.Custom,
        Shadows = "true",
    };
}

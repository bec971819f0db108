/*
 * Answers two web requests from a client: the lowest version allowed, which is the same for each
 * platform, and the graphics level for the machine it reports.
 */
using System.Text.Json;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.Game.Core.PlayerSpawn;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.LocalWorld.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Korvane.LocalWorld.Content;

/// <summary>Tells a client whether it is new enough, and which graphics suit its machine.</summary>
internal sealed class ClientKeeper(WorldFaults faults) : IWebRoutes
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet($"api/{Source.ApiEndpointClientVersions}", () => Answer.With(
            Enum.GetValues<EPlatform>().Select(platform => new ClientVersionResponse(platform, faults.MinimumVersion))));
        routes.MapPost("api/graphics", (Body<Dictionary<string, JsonElement>> report) => Answer.With(ChooseGraphics(report.Value)));
    }

    private static DeviceGraphicsResponse ChooseGraphics(Dictionary<string, JsonElement> report)
    {
        // A software renderer is known by a part of its name, with case respected: "llvmpipe
        // (LLVM)" gives Low. A report without gpuName counts as a real graphics card and gives
        // High. Shadows stay on either way.
        var isSoftware = report.TryGetValue("gpuName", out var name)
            && ((string[])["llvmpipe", "softpipe", "SwiftShader"]).Any($"{name}".Contains);
        return new() { Graphics = isSoftware ? EGraphicsStateType.Low : EGraphicsStateType.High, Shadows = "true" };
    }
}

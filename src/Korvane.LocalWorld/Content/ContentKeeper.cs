using Korvane.Content.Delivery;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Content;

/// <summary>Delivers the game's bundles, which it builds at the first start.</summary>
internal sealed class ContentKeeper(Host host, WorldFaults faults) : IWebRoutes, IScopeStart
{
    private readonly string _folder = Path.Combine(host.Options.DataFolder, "delivery");
    private Task _building = Task.CompletedTask;

    public void OnScopeStart() => _building = host.Tasks.Run(() => GameBundles.Build(_folder));

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet($"api/{Source.ApiEndpointClientCdnSources}", (HttpRequest request) => Answer.With(
            faults.HasNoSources ? [] : new[] { new CdnSourceResponse($"http://{request.Host}/content", 1) }));
        routes.MapGet("content", () => Results.Ok());
        routes.MapGet("content/{name}", SendAsync);
    }

    private async Task<IResult> SendAsync(string name, HttpContext context)
    {
        await _building;
        var file = Path.Combine(_folder, Path.GetFileName(name));
        if (!File.Exists(file))
            return Results.NotFound();

        if (faults.BrokenDownloads > 0 || faults.BytesPerSecond > 0)
            context.Response.Body = new FaultyStream(context, faults);
        return Results.File(file, enableRangeProcessing: true);
    }
}

using Korvane.Content.Delivery;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;

namespace Korvane.LocalWorld.Content;

/// <summary>Delivers the game's bundles, which it builds when a client first asks where they are.</summary>
internal sealed class ContentKeeper : IWebRoutes, IDisposable
{
    private readonly string _folder;
    private readonly WorldFaults _faults;
    private readonly Lazy<Task> _building;

    public ContentKeeper(Host host, WorldFaults faults)
    {
        (_folder, _faults) = (Path.Combine(host.Options.DataFolder, "delivery"), faults);
        _building = new(() => host.Tasks.Run(() => GameBundles.Build(_folder)));
    }

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet($"api/{Source.ApiEndpointClientCdnSources}", (HttpRequest request) =>
        {
            _ = _building.Value;
            return Answer.With(_faults.HasNoSources ? [] : new[] { new CdnSourceResponse($"http://{request.Host}/content", 1) });
        });
        routes.MapGet("content", () => Results.Ok());
        routes.MapGet("content/{name}", SendAsync);
    }

    /// <summary>Its folder may be deleted next.</summary>
    public void Dispose()
    {
        if (_building.IsValueCreated)
            Task.WaitAny(_building.Value);
    }

    private async Task<IResult> SendAsync(string name, HttpContext context)
    {
        await _building.Value;
        var file = Path.Combine(_folder, Path.GetFileName(name));
        if (!File.Exists(file))
            return Results.NotFound();

        if (_faults.BrokenDownloads > 0 || _faults.BytesPerSecond > 0)
            context.Response.Body = new FaultyStream(context, _faults);
        return Results.File(file, enableRangeProcessing: true);
    }
}

/*
 * Builds the bundles into a cache folder and serves them from there over HTTP. Asking for the
 * sources starts the build, and each download awaits the same task through BuildAsync, so files
 * are looked up only after it has ended. The faults can start a new edition or spoil what is sent.
 */
using Korvane.Content.Delivery;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;
using Quillon.Assets;

namespace Korvane.LocalWorld.Content;

/// <summary>Delivers the game's bundles, which it builds when a client first asks where they are.</summary>
internal sealed class ContentKeeper(Host host, WorldFaults faults) : IWebRoutes, IDisposable
{
    private readonly string _folder = Path.Combine(host.Options.CacheFolder, "delivery");
    private Task? _building; // null until somebody asks
    private int _edition;

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet($"api/{Source.ApiEndpointClientCdnSources}", (HttpRequest request) =>
        {
            // Not awaited, so the address is returned at once and the download does the waiting.
            BuildAsync().Forget();
            return Answer.With(faults.HasNoSources ? [] : new[] { new CdnSourceResponse($"http://{request.Host}/content", 1) });
        });
        routes.MapGet("content", () => Results.Ok());
        routes.MapGet("content/{name}", SendAsync);
    }

    /// <summary>Its folder may be deleted next.</summary>
    public void Dispose()
    {
        // WaitAny doesn't throw if the build has failed, as Wait would.
        if (_building is not null)
            Task.WaitAny(_building);
    }

    private async Task<IResult> SendAsync(string name, HttpContext context)
    {
        await BuildAsync();
        var file = Path.Combine(_folder, Path.GetFileName(name));
        if (!File.Exists(file))
            return Results.NotFound();
        // Each spoiled answer uses up one: with 2, two requests for the catalogue get this page
        // and the third gets the file.
        if (name == Catalogue.FileName && faults.UnreadableCatalogues > 0 && faults.UnreadableCatalogues-- > 0)
            return Results.Text("<html>Closed for cleaning</html>");

        if (faults.BrokenDownloads > 0 || faults.BytesPerSecond > 0)
            context.Response.Body = new FaultyStream(context, faults);
        return Results.File(file, enableRangeProcessing: true);
    }

    /// <summary>Once for each edition; and again for the next who asks, if the disk was full.</summary>
    private async Task BuildAsync()
    {
        // A running build is never replaced, even if the edition has changed meanwhile; the next
        // call after its end starts the new one.
        if (_building is null or { IsFaulted: true } || _building.IsCompleted && _edition != faults.ContentEdition)
        {
            var edition = _edition = faults.ContentEdition;
            _building = host.Tasks.Run(() => GameBundles.Build(_folder, edition));
        }

        try
        {
            await _building;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Callers go on after this, and SendAsync answers NotFound for a file that isn't
            // there.
            Log.Warning($"The content could not be written to {_folder}", e);
        }
    }
}

using System.Collections.Concurrent;
using System.Globalization;
using Korvane.Content.Delivery;
using Korvane.Content.Storage;
using Korvane.Game.API.Response;
using Korvane.Game.API.Routes;
using Korvane.LocalWorld.API.Web;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quillon;
using Quillon.Assets;
using Quillon.Storage;

namespace Korvane.LocalWorld.API.Content;

/// <summary>Delivers the game's bundles, which it builds when a client first asks where they are.</summary>
internal sealed class ContentKeeper(Host host, WorldFaults faults) : IWebRoutes, IDisposable
{
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(2), LongestGoodbye = TimeSpan.FromSeconds(0.5);

    private readonly string _folder = Path.Combine(host.Options.CacheFolder, "delivery");
    private readonly CancellationTokenSource _life = new();
    private readonly Dictionary<string, Task<Catalogue?>> _orders = [];
    private readonly ConcurrentDictionary<string, bool> _sent = new();
    private Task? _building, _stocking, _preparing; // null until somebody asks
    private int _edition;

    private StockBundles Bundles => field ??= new(_folder);

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet($"api/{Source.ApiEndpointClientCdnSources}", (HttpRequest request) =>
        {
            BuildAsync().Forget();
            return Answer.With(faults.HasNoSources ? [] : new[] { new CdnSourceResponse($"{request.Scheme}://{request.Host}/content", 1) });
        });
        routes.MapGet("content", () => Results.Ok());
        routes.MapGet("content/{name}", SendAsync);
        routes.MapGet($"content/{StockBundles.FolderName}/{StockBundles.ProgressName}", TellProgress);
        routes.MapGet($"content/{StockBundles.FolderName}/{Stock.OrderFolder}/{{label}}/{{name}}", TakeOrderAsync);
        routes.MapGet($"content/{StockBundles.FolderName}/{{name}}", SendStock);
    }

    /// <summary>
    /// What is being built may take minutes more, and the next start does it again; nobody who leaves waits for that, and the
    /// world still has to be saved. Where the clock stands for workers, all of them are done, and what follows them waits for a frame that never comes.
    /// </summary>
    public void Dispose()
    {
        _life.Cancel();
        var work = Task.WhenAll(((Task?[])[_building, _stocking, _preparing, .. _orders.Values]).OfType<Task>());
        if (!host.Options.WaitsForWorkers)
            Task.WaitAny([work], LongestGoodbye);
        if (host.TryGet<LocalWorldOptions>(out var options) && options.GivesContentAway && work.IsCompleted && !_sent.IsEmpty)
            GiveAway();
    }

    private static IResult Send(string file) => File.Exists(file) ? Results.File(file, enableRangeProcessing: true) : Results.NotFound();

    private IResult SendStock(string name, HttpContext context)
    {
        context.Response.OnCompleted(() =>
        {
            if (!context.RequestAborted.IsCancellationRequested && context.Response.StatusCode is StatusCodes.Status200OK or StatusCodes.Status206PartialContent)
                _sent[name] = true;
            return Task.CompletedTask;
        });
        return Send(Path.Combine(Bundles.Folder, Path.GetFileName(name)));
    }

    private void GiveAway()
    {
        try
        {
            Bundles.Drop(_sent.Keys.ToHashSet());
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Bundles that the player has too could not be deleted", e);
        }
    }

    /// <summary>The first question starts the work. One that has failed is told once, and tried again for the next who asks.</summary>
    private IResult TellProgress()
    {
        var stock = Bundles;
        _stocking ??= host.Tasks.Run(() => stock.Build(_life.Token));
        if (!_stocking.IsCompleted)
            return Results.Text(stock.Progress.ToString(CultureInfo.InvariantCulture), statusCode: StatusCodes.Status202Accepted);
        if (_stocking.Exception is { } failure)
        {
            Log.Warning($"The content could not be written to {stock.Folder}", failure.GetBaseException());
            _stocking = null;
        }
        else if (!host.Options.WaitsForWorkers)
        {
            _preparing ??= host.Tasks.Run(() => stock.BuildSoonWanted(_life.Token)); // what fails is tried again, and told, when it is ordered
        }

        return Results.NotFound();
    }

    /// <summary>The answer is the catalogue of one bundle. It comes when that is built, or else says in time that it will be.</summary>
    private async Task<IResult> TakeOrderAsync(string label, string name)
    {
        var (stock, address) = (Bundles, Stock.OnOrder(label, name));
        if (!_orders.TryGetValue(address, out var order))
            _orders[address] = order = host.Tasks.Run(() => stock.Order(address));
#pragma warning disable RS0030 // the client's patience is measured in seconds on the wall
        if (await Task.WhenAny(order, Task.Delay(LongestSilence)) != order)
#pragma warning restore RS0030
            return Results.StatusCode(StatusCodes.Status202Accepted);

        _orders.Remove(address);
        try
        {
            return await order is { } part ? Results.Bytes(Json.WriteBytes(part), "application/json") : Results.NotFound();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The content could not be written to {stock.Folder}", e);
            return Results.StatusCode(StatusCodes.Status507InsufficientStorage);
        }
    }

    private async Task<IResult> SendAsync(string name, HttpContext context)
    {
        var isBuilt = await BuildAsync();
        var file = Path.Combine(_folder, Path.GetFileName(name));
        if (!File.Exists(file))
            return isBuilt ? Results.NotFound() : Results.StatusCode(StatusCodes.Status507InsufficientStorage);
        if (name == Catalogue.FileName && faults.UnreadableCatalogues > 0 && faults.UnreadableCatalogues-- > 0)
            return Results.Text("<html>Closed for cleaning</html>");

        if (faults.BrokenDownloads > 0 || faults.BytesPerSecond > 0)
            context.Response.Body = new FaultyStream(context, faults);
        return Send(file);
    }

    /// <summary>Once for each edition; and again for the next who asks, if the disk was full.</summary>
    /// <returns>False when the disk has refused it.</returns>
    private async Task<bool> BuildAsync()
    {
        if (_building is null or { IsFaulted: true } || _building.IsCompleted && _edition != faults.ContentEdition)
        {
            var edition = _edition = faults.ContentEdition;
            _building = host.Tasks.Run(() => GameBundles.Build(_folder, edition));
        }

        try
        {
            await _building;
            return true;
        }
        catch (Exception e) when ((e is AggregateException ? e.InnerException : e) is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The content could not be written to {_folder}", e);
            return false;
        }
    }
}

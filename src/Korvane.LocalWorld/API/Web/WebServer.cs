using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

#pragma warning disable RS0030 // The network has threads and a time of its own.

namespace Korvane.LocalWorld.API.Web;

/// <summary>The back end and the content host.</summary>
internal sealed class WebServer : IDisposable
{
    private const string OwnerMark = "owner";
    private const int LargestRequest = 256 * 1024; // bytes; the longest are those about the machine

    private static readonly TimeSpan LongestGoodbye = TimeSpan.FromSeconds(3);

    private readonly WebApplication _web;
    private readonly string _ownerPath;

    /// <summary>Needs nothing of the world, so it can be made while the world is.</summary>
    public WebServer(WebDoor door)
    {
        _ownerPath = door.OwnerPath;
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, ProgramLifetime>();
        builder.WebHost.UseKestrelCore().UseKestrelHttpsConfiguration().ConfigureKestrel(server =>
            {
                server.Limits.MaxRequestBodySize = LargestRequest;
                server.Listen(door.Socket.LocalEndPoint!, listen =>
                {
                    if (door.Key is { } key)
                        listen.UseHttps(key.Certificate);
                });
            })
            .UseSockets(sockets => sockets.CreateBoundListenSocket = _ => door.Socket);
        _web = builder.Build();
    }

    /// <summary>From now on the keepers answer, on the thread of their host.</summary>
    public void Open(Quillon.Host host, IEnumerable<IWebRoutes> keepers)
    {
        var faults = host.Get<WorldFaults>();
        _web.Use((request, next) => faults.IsSilent ? Task.Delay(-1, request.RequestAborted) : next(request));
        _web.Use((request, next) =>
        {
            if (request.Request.Path.StartsWithSegments(_ownerPath, out var rest))
                (request.Request.Path, request.Items[OwnerMark]) = (rest, true);
            return next(request);
        });
        _web.UseRouting();
        var routes = _web.MapGroup("").AddEndpointFilter(async (request, next) =>
            await await host.Call(() => faults.TakeFailure() ? Fail() : next(request).AsTask()));
        foreach (var keeper in keepers)
            keeper.Map(routes);
        Task.Run(() => _web.StartAsync()).Wait(); // elsewhere, since its waits would come back to this thread
    }

    /// <summary>It comes from the game that has started this world.</summary>
    public static bool IsFromOwner(HttpRequest request) => request.HttpContext.Items.ContainsKey(OwnerMark);

    /// <summary>A request may wait for this very thread, which will never answer it, so nobody waits for the last ones for long.</summary>
    public void Dispose() => Task.Run(async () => await _web.DisposeAsync()).Wait(LongestGoodbye);

    private static Task<object?> Fail() => Task.FromResult<object?>(Results.StatusCode(StatusCodes.Status500InternalServerError));

    /// <summary>Ctrl+C concerns the program. By default the web server would take it, and nothing else would end.</summary>
    private sealed class ProgramLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken token) => Task.CompletedTask;
        public Task StopAsync(CancellationToken token) => Task.CompletedTask;
    }
}

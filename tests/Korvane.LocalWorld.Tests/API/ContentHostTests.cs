/*
 * Asks the content host of an uninhabited local world for assets over HTTP, and checks that
 * ordering one sound builds one bundle and lists no other. The world has to be stepped to answer,
 * so each request goes through Visitor.Ask, which runs its frames while HttpClient waits. Get
 * reduces an answer to its bytes, or to null for a 404.
 */
using System.Net;
using System.Security.Cryptography;
using Quillon.Assets;
using Quillon.Network;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.API;

public sealed class ContentHostTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly Visitor _visitor;
    private readonly HttpClient _http = new() { Timeout = Timeout.InfiniteTimeSpan };

    public ContentHostTests() => _visitor = new(new(new() { DataFolder = _folder.Path, GameTransport = new MemoryNetwork().CreateTransport(), IsInhabited = false }));

    public void Dispose()
    {
        _http.Dispose();
        _visitor.Dispose();
        _visitor.World.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void The_host_builds_what_is_ordered_and_lists_nothing_else()
    {
        Assert.Null(Get("orders/clicks/no-such-sound"));

        var bundle = Assert.Single(Json.Read<Catalogue>(Get("orders/clicks/ui-click-1")!)!.Bundles);

        var bytes = Get(bundle.Name)!;
        Assert.Equal((bundle.Size, bundle.Hash), (bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes))));
        Assert.Equal([bundle], Json.Read<Catalogue>(Get(Catalogue.FileName)!)!.Bundles);
    }

    /// <summary>Null when the host has no such thing.</summary>
    private byte[]? Get(string name)
    {
        using var answer = _visitor.Ask(_ => _http.GetAsync(new Uri(new(_visitor.World.Services.ApiUrl), $"/content/stock/{name}")));
        // A 202 makes Get ask again until another status comes. Visitor.Ask limits each try to 300
        // seconds; the client itself has no limit.
        return answer.StatusCode switch
        {
            HttpStatusCode.NotFound => null,
            HttpStatusCode.Accepted => Get(name),
            _ => answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync().Result,
        };
    }
}

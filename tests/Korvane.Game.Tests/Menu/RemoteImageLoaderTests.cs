using System.Net;
using Korvane.Game.Tests.API;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class RemoteImageLoaderTests : IDisposable
{
    private const string Url = "https://korvane.test/gull.jpg";

    private readonly FakeBackend _site;
    private readonly TestHost _test;
    private readonly RemoteImageLoader _pictures;
    private HttpStatusCode _status = HttpStatusCode.OK;

    public RemoteImageLoaderTests()
    {
        _site = new FakeBackend(_ => Task.FromResult(FakeBackend.Response(_status, "a gull")));
        _test = new TestHost(options => options with { Http = _site });
        _pictures = new RemoteImageLoader(_test.Host.Http, new Decoder());
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Two_cards_share_one_picture()
    {
        var (first, second) = (_pictures.LoadAsync(Url), _pictures.LoadAsync(Url));
        _test.RunUntil(() => first.IsCompleted && second.IsCompleted);

        Assert.NotNull(first.Result);
        Assert.Same(first.Result, second.Result);
        Assert.Single(_site.Requests);
    }

    [Fact]
    public void A_missing_picture_is_asked_for_three_times_and_again_when_somebody_wants_it_later()
    {
        _status = HttpStatusCode.NotFound;
        var missing = _pictures.LoadAsync(Url);
        _test.RunUntil(() => missing.IsCompleted);
        Assert.Null(missing.Result);
        Assert.Equal(3, _site.Requests.Count);

        _status = HttpStatusCode.OK;
        var found = _pictures.LoadAsync(Url);
        _test.RunUntil(() => found.IsCompleted);
        Assert.NotNull(found.Result);
    }

    private sealed class Decoder : IImageDecoder
    {
        public Texture Decode(string name, ReadOnlySpan<byte> file, int maxSize) => new(name, 1, 1);
        public byte[] EncodePng(Texture texture) => [];
    }
}

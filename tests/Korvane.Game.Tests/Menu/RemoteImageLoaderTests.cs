/*
 * Drives the picture loader against a fake site that counts its requests, with a decoder that
 * needs no real image. LoadAsync only starts a load; the test host has to be run until the task
 * completes. The tests then compare the results, the number of requests and what TryGetLoaded
 * still finds.
 */
using System.Net;
using Korvane.Game.Tests.API;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Interface;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class RemoteImageLoaderTests : IDisposable
{
    private const string Url = "https://korvane.test/gull.jpg";

    private readonly FakeBackend _site;
    private readonly TestHost _test;
    private readonly RemoteImageLoader _pictures;
    /// <summary>
    /// Read again at each request, so a test can change the site's answer between two loads.
    /// </summary>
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
        // Both loads start before the host runs, so the second has to join the first instead of
        // finding a finished picture.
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
        // Failure ends in null, not in an exception, and it is not remembered: the later load goes
        // back to the site.
        Assert.Null(missing.Result);
        Assert.Equal(3, _site.Requests.Count);

        _status = HttpStatusCode.OK;
        var found = _pictures.LoadAsync(Url);
        _test.RunUntil(() => found.IsCompleted);
        Assert.NotNull(found.Result);
    }

    [Fact]
    public void Who_gives_up_waiting_spoils_nothing_for_the_others()
    {
        using var patience = new CancellationTokenSource();
        // Only the hasty load carries the token. Cancelling it must end that one wait and leave
        // the shared download running for the patient one.
        var (hasty, patient) = (_pictures.LoadAsync(Url, patience.Token), _pictures.LoadAsync(Url));

        patience.Cancel();
        _test.RunUntil(() => patient.IsCompleted && hasty.IsCompleted);

        Assert.True(hasty.IsCanceled);
        Assert.True(_pictures.TryGetLoaded(Url, out _));
    }

    [Fact]
    public void A_picture_that_comes_after_the_lobby_has_gone_is_not_kept()
    {
        var late = _pictures.LoadAsync(Url);

        // The download is still under way here. Its task completes all the same, but the picture
        // must not enter the store that was just emptied.
        _pictures.Clear();
        _test.RunUntil(() => late.IsCompleted);

        Assert.False(_pictures.TryGetLoaded(Url, out _));
    }

    [Fact]
    public void While_the_lobby_is_closed_its_pictures_take_no_room_and_come_back_without_the_web()
    {
        var loading = _pictures.LoadAsync(Url);
        _test.RunUntil(() => loading.IsCompleted);
        var picture = Assert.IsType<PixelPicture>(loading.Result).Texture;
        var before = picture.Pixels;

        _pictures.Rest();

        // A different array with equal content shows that the pixels were let go and rebuilt, and
        // the single request shows that the site had no part in it.
        Assert.NotSame(before, picture.Pixels);
        Assert.Equal(before, picture.Pixels);
        Assert.Single(_site.Requests);
    }

    [Theory]
    [InlineData("")]
    [InlineData("gull.jpg")]
    [InlineData("file:///etc/hostname")]
    public void Only_the_web_is_asked(string url)
    {
        // The host is never run here, so the null has to be ready at once; a load that waited for
        // a frame would block on Result.
        Assert.Null(_pictures.LoadAsync(url).Result);
        Assert.Empty(_site.Requests);
    }

    private sealed class Decoder : IImageDecoder
    {
        /// <summary>
        /// The pixels of this 1 by 1 texture are the first four bytes of the download, so the fake
        /// body must not be shorter than that.
        /// </summary>
        public Texture Decode(string name, ReadOnlySpan<byte> file, int maxSize) => new(name, 1, 1, [.. file[..4]]);
        public byte[] EncodePng(Texture texture) => [];
    }
}

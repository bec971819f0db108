using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Shows a picture from the net as soon as it has come, and what it was given to stand in until then.</summary>
public sealed class RemotePicture : Clip
{
    private const float FadeSeconds = 0.25f;

    private readonly Image _image = new() { Fit = PictureFit.Cover, Place = Place.Fill(), Alpha = 0 };
    private string? _url;

    public RemotePicture(float radius, Widget placeholder) : base(radius)
    {
        Add(placeholder.At(Place.Fill()));
        Add(_image);
    }

    /// <summary>Null while the placeholder shows.</summary>
    public Picture? Picture => _image.Picture;

    /// <summary>For a piece of news.</summary>
    public static RemotePicture OfPaper(float radius) => new(radius, new Panel
    {
        Pieces.Icon(MaterialIconKind.NewspaperVariantOutline, 34, Palette.Faint).At(Place.Center()),
    }.Painted(new Surface { Fill = Palette.Slate }));

    /// <param name="pictures">Null leaves the placeholder.</param>
    public async Task ShowAsync(string? url, RemoteImageLoader? pictures)
    {
        (_url, _image.Picture) = (url, null);
        if (pictures is null)
            return;

        if (pictures.TryGetLoaded(url, out var known))
        {
            (_image.Picture, _image.Alpha) = (known, 1);
        }
        else if (await pictures.LoadAsync(url) is { } picture && !IsDestroyed && _url == url)
        {
            (_image.Picture, _image.Alpha) = (picture, 0);
            _image.FadeTo(1, FadeSeconds);
        }
    }
}

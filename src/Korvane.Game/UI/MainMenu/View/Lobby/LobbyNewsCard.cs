using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A piece of news with its picture, as soon as that has come.</summary>
public sealed class LobbyNewsCard : Button
{
    private readonly Image _picture = new() { Fit = PictureFit.Cover, Place = Place.Fill(), Alpha = 0 };
    private readonly Label _title = new() { Role = TextRole.Title, Size = 16, Wraps = true, MaxLines = 3 };
    private readonly Label _text = new() { Color = Palette.Dim, Wraps = true, MaxLines = 2, Size = 13 };
    private readonly Label _date = new() { Color = Palette.Dim, Size = 12 };
    private NewsDto? _news;

    public LobbyNewsCard(float pictureHeight = 150)
    {
        Look = Cards.Look(isChosen: false) with { Padding = default };
        Items = Align.Start;
        Add(new Column(gap: 0)
        {
            new Clip(radius: 14) { Placeholder(), _picture }.Sized(height: pictureHeight),
            new Column(gap: 6, padding: 16) { _date, _title, _text },
        }.Growing());
        Clicked += () => Opened?.Invoke(_news!);
    }

    public event Action<NewsDto>? Opened;

    /// <param name="pictures">Null leaves it without one.</param>
    public async void SetData(NewsDto news, RemoteImageLoader? pictures)
    {
        _news = news;
        (_title.Text, _text.Text, _date.Text) = (news.Title, news.ShortDescription, news.Date);
        _picture.Alpha = 0;
        if (pictures is null || await pictures.LoadAsync(news.ImageLink) is not { } picture || IsDestroyed || _news != news)
            return;

        _picture.Picture = picture;
        _picture.FadeTo(1, 0.3f);
    }

    /// <summary>Stands where a picture is missing or still on its way.</summary>
    internal static Panel Placeholder() => new Panel
    {
        Pieces.Icon(MaterialIconKind.NewspaperVariantOutline, 34, Palette.Faint).At(Place.Center()),
    }.Painted(new Surface { Fill = Palette.Slate }).At(Place.Fill());
}

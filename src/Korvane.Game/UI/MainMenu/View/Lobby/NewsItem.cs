/*
 * Builds a clickable card whose row of picture and texts starts transparent under a loading
 * circle. SetDto stores the news, waits until the picture has come or failed, and only then fills
 * the labels and fades the row in. A click hands the stored news, with whatever picture shows at
 * that moment, to NewsClick.
 */
using Korvane.Game.UI.Tools;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A piece of today's news in a list. It waits for its picture, or for the word that there is none, and then fades in.</summary>
public sealed class NewsItem : Button
{
    private const float FadeSeconds = 0.25f;

    private readonly RemotePicture _picture = RemotePicture.OfPaper(radius: 10);
    private readonly Label _title = new() { Role = TextRole.Strong, Wraps = true, MaxLines = 2 };
    private readonly Label _text = new() { Role = TextRole.Caption, Wraps = true, MaxLines = 2 };
    private readonly Label _date = new() { Role = TextRole.Caption };
    private readonly LoadingCircle _loading = new();
    private readonly Row _content;
    private NewsDto? _news; // null until it is filled

    public NewsItem()
    {
        Look = Cards.Look(isChosen: false);
        Add(_content = new Row(gap: 14) { _picture.Sized(112, 76), new Column(gap: 3) { _date, _title, _text }.Growing() }.Growing().Faded(0));
        Add(_loading.Floating(Place.Center()));
        Clicked += () =>
        {
            if (_news is not null)
                NewsClick?.Invoke(_news, _picture.Picture);
        };
    }

    public event Action<NewsDto, Picture?>? NewsClick;

    public async Task SetDto(NewsDto news, RemoteImageLoader? pictures)
    {
        // Set before the wait, so a click already works while the picture loads; the picture
        // handed on is null then.
        _news = news;
        await _picture.ShowAsync(news.ImageLink, pictures);
        // The card can be destroyed during the wait, and then there is nothing left to fill or
        // fade.
        if (IsDestroyed)
            return;

        (_title.Text, _text.Text) = (news.Title, news.ShortDescription);
        _date.Text = Host.Time.UtcNow.ToLocalTime().ToString("d", Host.Texts.Current?.Culture);
        _content.FadeTo(1, FadeSeconds);
        _loading.Visible = false;
    }
}

/*
 * Shows one piece of news as a button and hands it to Opened on a click. The constructor builds
 * the empty layout and SetData fills it, so the same card can be filled again with other news.
 * SetData has to come before the first click, because the click passes on the stored news.
 */
using System.Globalization;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A piece of news with its picture, as soon as that has come.</summary>
public sealed class LobbyNewsCard : Button
{
    private const string NumberFormat = "00";

    private readonly RemotePicture _picture = RemotePicture.OfPaper(radius: 14);
    private readonly Label _title = new() { Role = TextRole.Title, Size = 16, Wraps = true, MaxLines = 3 };
    private readonly Label _text = new() { Color = MenuPieces.Soft, Wraps = true, MaxLines = 3, Size = 13 };
    private readonly Label _date = new() { Color = Palette.Dim, Size = 12, Grow = 1 };
    private readonly Label _number = new() { Role = TextRole.Number, Color = Palette.Accent, Size = 12 };
    private NewsDto? _news; // null until it is filled

    public LobbyNewsCard(float pictureHeight, bool showsNumber)
    {
        Look = Cards.Look(isChosen: false) with { Padding = default };
        Items = Align.Start;
        // The label is hidden rather than left out, so SetData can write the number without
        // asking.
        _number.Visible = showsNumber;
        Add(new Column(gap: 0)
        {
            _picture.Sized(height: pictureHeight),
            new Column(gap: 6, padding: 16) { new Row { _date, _number }, _title, _text },
        }.Growing());
        // The field is read at the click, so a card that was filled again reports its latest news.
        Clicked += () => Opened?.Invoke(_news!);
    }

    public event Action<NewsDto>? Opened;

    /// <param name="pictures">Null leaves it without one.</param>
    public void SetData(NewsDto news, int number, RemoteImageLoader? pictures)
    {
        _news = news;
        (_title.Text, _text.Text, _date.Text) = (news.Title, news.ShortDescription, news.Date);
        // At least two digits: 7 becomes 07, and 123 stays as it is.
        _number.Text = number.ToString(NumberFormat, CultureInfo.InvariantCulture);
        // Not awaited, so the texts are there at once and the picture follows.
        _picture.ShowAsync(news.ImageLink, pictures).Forget();
    }
}

/*
 * Lets a media editor go through waiting adverts, edit one, or report it. The list, the editor and
 * the report form share one panel, and Open switches between them. _cards maps each advert's id to
 * its widget, so that status changes and removals, which carry only an id, find their card.
 * Configure should come before the first card, because status texts and colours are taken from the
 * config when a status is set.
 */
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Media;

/// <summary>Adverts that wait, and the one that is being edited.</summary>
public sealed class ModerationAdView : BaseView
{
    private readonly Column _cardsContent = new(gap: 8);
    private readonly ScrollView _list = new() { FadeEdges = 12 };
    private readonly EmptyNote _noAdverts = new(MaterialIconKind.NewspaperVariantOutline, "_mediaNoAdverts");
    private readonly EditMessageWindow _editMessageWindow = new() { Visible = false };
    private readonly ReportWindow _reportWindow = new() { Visible = false };
    private readonly Dictionary<int, AdvertisementCard> _cards = [];
    private ModerationViewConfig _config = new();

    public ModerationAdView()
    {
        FreesCursor = true;
        _list.Add(_cardsContent);
        _editMessageWindow.MessagePublished += text => MessagePublished?.Invoke(text);
        _editMessageWindow.EditionCancelled += () =>
        {
            // Goes back to the list at once, without waiting for an answer to the cancellation.
            HideEditWindow();
            EditionCancelled?.Invoke();
        };
        _editMessageWindow.ReportSent += () => Open(_reportWindow, _reportWindow.Show);
        // The editor is only made visible again, not shown anew, so the text typed before the
        // report form was opened is still there.
        _reportWindow.ReportCanceled += () => Open(_editMessageWindow, _reportWindow.Hide);
        _reportWindow.ReportSent += reason =>
        {
            // The reason goes out first, then both forms are closed and the list returns.
            ReportSent?.Invoke(reason);
            HideEditWindow();
        };
        Content = new Window("_mediaTitle", () => CloseButtonClicked?.Invoke())
        {
            new Panel { _list.At(Place.Fill()), _noAdverts, _editMessageWindow.At(Place.TopEdge(default)), _reportWindow.At(Place.TopEdge(default)) }.Growing(),
        }.Sized(720, 520);
        Add(Content);
    }

    public event Action<int>? CardSelected;
    public event Action<int>? CardDenied;
    public event Action? CloseButtonClicked;
    public event Action<string>? MessagePublished;
    public event Action? EditionCancelled;
    public event Action<string>? ReportSent;

    public void Configure(ModerationViewConfig config) => _editMessageWindow.Config = _config = config;

    /// <summary>Each advert once.</summary>
    public void AddCard(CardAdMessageData advert)
    {
        if (_cards.ContainsKey(advert.MessageId))
            return;

        var card = _cards[advert.MessageId] = new AdvertisementCard(id => CardSelected?.Invoke(id), id => CardDenied?.Invoke(id));
        card.Initialize(advert);
        _cardsContent.Add(card);
        // Works only once the card is in _cards, because the status is set by looking up the id.
        SetCardStatus(advert.MessageId, advert.Status);
        ShowWhetherEmpty();
    }

    public void RemoveCard(int id)
    {
        // An unknown id is ignored, so a removal may be reported twice.
        if (_cards.Remove(id, out var card))
            card.Object.Destroy();
        ShowWhetherEmpty();
    }

    public void ClearCards()
    {
        // The keys are copied, since RemoveCard takes entries out of the dictionary that is being
        // walked.
        foreach (var id in _cards.Keys.ToArray())
            RemoveCard(id);
        HideEditWindow();
    }

    public void SetCardStatus(int id, EAdStatus status)
    {
        // Only a waiting advert can be taken. A status that the config does not know gets an empty
        // key and the dim colour, and an id without a card is passed over.
        if (_cards.TryGetValue(id, out var card))
            card.SetStatus(_config.StatusesLocalizeKey.GetValueOrDefault(status, ""), _config.StatusesColors.GetValueOrDefault(status, Palette.Dim), status == EAdStatus.Waiting);
    }

    /// <param name="text">Somebody's own, or a key, which the editor gets in their language.</param>
    public void ShowEditWindow(string text) => Open(_editMessageWindow, () => _editMessageWindow.Show(Host.Texts.Get(text)));

    public void HideEditWindow()
    {
        // Both forms are reset before the list is opened, so neither keeps text for the next
        // advert.
        _reportWindow.Hide();
        _editMessageWindow.Hide();
        Open(_list);
    }

    public void SetNewEditText(string text) => _editMessageWindow.SetNewEditText(text);

    /// <summary>One of the three at a time.</summary>
    private void Open(Widget part, Action? show = null)
    {
        (_list.Visible, _editMessageWindow.Visible, _reportWindow.Visible) = (part == _list, part == _editMessageWindow, part == _reportWindow);
        // Runs after the switch, so a form that takes the focus is already visible by then.
        show?.Invoke();
        ShowWhetherEmpty();
    }

    /// <summary>
    /// The note belongs to the list alone: with no cards left, it still stays hidden while the
    /// editor or the report form is open.
    /// </summary>
    private void ShowWhetherEmpty() => _noAdverts.Visible = _list.Visible && _cards.Count == 0;
}

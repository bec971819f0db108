/*
 * Shows one waiting advert with its sender, its text and a status, and offers to check or deny it.
 * Initialize gives the card its advert and SetStatus its state; the buttons pass only the id to
 * the callbacks from the constructor, and the card changes nothing about itself when clicked.
 */
using Korvane.Game.Meta.Fraction.Media;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Media;

/// <summary>An advert, who wants it to be read, and whether somebody is at it.</summary>
public sealed class AdvertisementCard : Row
{
    private readonly Label _senderName = new() { Role = TextRole.Strong, MaxLines = 1, Grow = 1 };
    private readonly Label _originalText = new() { Wraps = true, MaxLines = 3, Color = Palette.Dim };
    private readonly Button _startCheckButton;
    private readonly Label _statusText = new() { Role = TextRole.Caption, MaxLines = 1 };

    public AdvertisementCard(Action<int> selected, Action<int> denied) : base(gap: 16, padding: new Edges(16, 12))
    {
        Surface = Surfaces.Card;
        Add(new Column(gap: 4) { new Row(gap: 12) { _senderName, _statusText }, _originalText }.Growing());
        Add(new Column(gap: 8)
        {
            (_startCheckButton = new Button("_mediaCheck", () => selected(Id), tone: Tone.Accent) { Width = 130 }),
            new Button("_mediaDeny", () => denied(Id)) { Width = 130, ClicksOnce = true },
        });
    }

    /// <summary>
    /// Read by both buttons at the click, and 0 until Initialize has run, so a card should be
    /// initialized before it can be clicked.
    /// </summary>
    public int Id { get; private set; }

    public void Initialize(CardAdMessageData advert)
    {
        Id = advert.MessageId;
        Words.Sent(advert.OwnerName ?? "", Host.Texts).ShowOn(_senderName);
        Words.Sent(advert.OriginalText ?? "", Host.Texts).ShowOn(_originalText);
    }

    /// <param name="isFree">Nobody else is at it.</param>
    public void SetStatus(string key, Color color, bool isFree)
    {
        // Only checking is blocked while somebody else has the advert; denying stays possible.
        _startCheckButton.Interactable = isFree;
        _statusText.SetKey(key);
        _statusText.Color = color;
    }
}

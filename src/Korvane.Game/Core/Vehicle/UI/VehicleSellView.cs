/*
 * Shows the sale of a vehicle as four pages in one window: the choice of buyer, the entry of a
 * player, the price for that player, and the sale at a given price. Buttons and fields only raise
 * events; whoever listens answers with one of the Show methods, which fills its page with ready
 * texts and hands it to Open.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>Sells one vehicle, step by step: to whom, for how much.</summary>
public sealed class VehicleSellView : BaseView
{
    private readonly Widget _selectView, _enterPlayerView, _sellPlayerView, _sellGosView;
    private readonly Button _playerButton;
    private readonly Label _whyWorksOnly = new("_carWorksOnly") { Wraps = true, Color = Palette.Dim };
    private readonly Label _buyerText = Text(), _playerText = Text(), _playerPrice = Dim(), _gosText = Text(), _gosPrice = Dim();
    private readonly TextInput _playerInput = new("_carBuyerNumber", InputContent.Integer), _priceInput = new("_carPrice", InputContent.Integer);

    public VehicleSellView()
    {
        FreesCursor = true;
        _selectView = new Column(gap: 12)
        {
            new Button("_carToWorks", () => GosSelected?.Invoke(), Icons.Get(MaterialIconKind.Factory)) { Height = 54 },
            (_playerButton = new Button("_carToPlayer", () => PlayerSelected?.Invoke(), Icons.Get(MaterialIconKind.Handshake)) { Height = 54 }),
            _whyWorksOnly,
        };
        // The lambdas read the field and the event when clicked, so subscribers may come after the
        // constructor, and the text is what stands there at that moment.
        _enterPlayerView = Step("_carNext", () => PlayerEntered?.Invoke(_playerInput.Text), _buyerText, _playerInput);
        _sellPlayerView = Step("_carSell", () => PlayerSellClicked?.Invoke(_priceInput.Text), _playerText, _playerPrice, _priceInput);
        // Submitting a field raises the same event as the button of its step. The text goes out as
        // typed, even if empty, so the listener has to parse and check it.
        _playerInput.Submitted += text => PlayerEntered?.Invoke(text);
        _priceInput.Submitted += text => PlayerSellClicked?.Invoke(text);
        _sellGosView = Step("_carSell", () => GosSellClicked?.Invoke(), _gosText, _gosPrice);
        Content = new Window("_carSellTitle", () => GosSellCancelClicked?.Invoke()) { _selectView, _enterPlayerView, _sellPlayerView, _sellGosView }.Sized(460);
        Add(Content);
    }

    public event Action? GosSelected;
    public event Action? PlayerSelected;
    public event Action<string>? PlayerEntered;
    public event Action? GosSellClicked;
    /// <summary>
    /// Raised by the window's close button and by the cancel button of each step, also while the
    /// buyer is a player.
    /// </summary>
    public event Action? GosSellCancelClicked;
    public event Action<string>? PlayerSellClicked;

    public void ShowSelectView(bool canSellToPlayer)
    {
        (_playerButton.Interactable, _whyWorksOnly.Visible) = (canSellToPlayer, !canSellToPlayer);
        Open(_selectView);
    }

    public void ShowEnterPlayerView(string content)
    {
        _buyerText.Text = content;
        // The page is opened before its field gets the focus, since until then the field may sit
        // on a hidden page.
        Open(_enterPlayerView);
        _playerInput.Focus();
    }

    public void ShowPlayerSellView(string content, string price)
    {
        (_playerText.Text, _playerPrice.Text) = (content, price);
        Open(_sellPlayerView);
        _priceInput.Focus();
    }

    public void ShowGosSellView(string content, string price)
    {
        (_gosText.Text, _gosPrice.Text) = (content, price);
        Open(_sellGosView);
    }

    public override void Deactivate()
    {
        // What was typed survives a change of page and is dropped here, so the next sale doesn't
        // begin with the last buyer or price.
        _playerInput.SetSilently("");
        _priceInput.SetSilently("");
        base.Deactivate();
    }

    /// <summary>
    /// Builds a page: the content, then a row with cancel and the accent button, whose text key and
    /// action are given.
    /// </summary>
    private Column Step(string key, Action go, params Widget[] content) => new(gap: 14)
    {
        content,
        new Row(gap: 10)
        {
            new Button("_carCancel", () => GosSellCancelClicked?.Invoke()).Growing(), new Button(key, go, tone: Tone.Accent) { Shortcut = "enter" }.Growing(),
        },
    };

    private static Label Text() => new() { Wraps = true };
    private static Label Dim() => new() { Wraps = true, Color = Palette.Dim };

    private void Open(Widget step)
    {
        // The visibility of all four pages is set each time, so nobody has to remember which one
        // was open.
        foreach (var each in (Widget[])[_selectView, _enterPlayerView, _sellPlayerView, _sellGosView])
            each.Visible = each == step;
    }
}

/*
 * Lets the player pick an amount from 0 up to a given most, and shows the total price for it.
 * Initialize sets the limits, price and step, and has to run before the view is used. A change of
 * the amount leads to ShowTotal, and confirming leads to Continue, which hands the amount to
 * ContinueClicked.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop.Sale;

/// <summary>Asks how many are meant, and says what they come to.</summary>
public sealed class CountItemsView : BaseView
{
    private readonly AmountPicker _amount = new(0);
    private readonly Label _name = new() { Color = Palette.Dim };
    private readonly PriceTag _total = new();
    private readonly Button _less, _more, _continue;
    private ulong _price;
    private int _most, _step = 1;

    public CountItemsView()
    {
        FreesCursor = true;
        _less = new Button("_saleLess", () => _amount.Value -= _step, tone: Tone.Quiet);
        // Added as long, since near int.MaxValue an int sum would wrap to a negative number. With
        // 95 of 100 picked, a step of 10 gives 100.
        _more = new Button("_saleMore", () => _amount.Value = (int)Math.Min((long)_amount.Value + _step, _most), tone: Tone.Quiet);
        _continue = new Button("_sell", Continue, tone: Tone.Accent) { Shortcut = "enter" };
        _amount.Changed += _ => ShowTotal();
        _amount.Submitted += Continue;
        Content = new Column(gap: 18, padding: 24, items: Align.Stretch)
        {
            new Column(gap: 4) { new Label("_saleHowMany", TextRole.Title), _name },
            new Row(gap: 8, justify: Justify.Center) { _less, _amount, _more, new Button("_saleAll", () => _amount.Value = _most) },
            new Row(justify: Justify.Center) { _total },
            new Row(gap: 10) { new Button("_bagCancel", () => ClosingClicked?.Invoke()) { Shortcut = "escape" }.Growing(), _continue.Growing() },
        }.Painted(Surfaces.Solid).Sized(440).At(Place.Center());
        Add(Pieces.Shade(0.4f));
        Add(Content);
    }

    public event Action? ClosingClicked;
    public event Action<int>? ContinueClicked;

    /// <param name="price">Of one.</param>
    public void Initialize(string nameKey, uint most, ulong price, int step, string continueKey)
    {
        (_most, _price, _step) = ((int)Math.Min(most, int.MaxValue), price, step);
        _name.SetKey(nameKey);
        _less.Label!.SetKey("_saleLess", step);
        _more.Label!.SetKey("_saleMore", step);
        _continue.Label!.SetKey(continueKey);
        _amount.SetLimits(0, _most);
        _amount.Value = Math.Min(1, _most); // who has one fish sells that
        // Drawn here as well, because a new price changes the total even if the amount stays the
        // same.
        ShowTotal();
        _amount.Focus();
    }

    private void Continue()
    {
        // The picker's Submitted comes here too, not only the button that ShowTotal disables at 0.
        if (_amount.Value > 0)
            ContinueClicked?.Invoke(_amount.Value);
    }

    private void ShowTotal()
    {
        _continue.Interactable = _amount.Value > 0;
        // Widened because the product can outgrow ulong: a price of 10^19 times 3 is 3*10^19,
        // above the limit of about 1.8*10^19.
        _total.Show((UInt128)_price * (uint)_amount.Value);
    }
}

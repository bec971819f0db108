/*
 * Asks the driver for a price and reports only that it was sent or refused; the listener reads the
 * amount through TryGetPrice. What was typed outlives a spell of being hidden, because OnDisabled
 * moves it to _covered and OnEnabled puts it back. SetText therefore has to come after the view is
 * enabled, or its sum would be overwritten.
 */
using System.Globalization;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Quillon.Interface;

namespace Korvane.Game.UI.Taxi;

public sealed class TaxiPriceProvider : BaseViewProvider<TaxiPriceView>;

/// <summary>A guest has said where to, and the driver says for how much.</summary>
public sealed class TaxiPriceView : BaseView
{
    /// <summary>
    /// Spaces around the number and a sign before it are accepted, separators are not: " 250 "
    /// gives 250, while "1,000" and "2.5" fail. So do -5 and 9999999999, which don't fit a uint.
    /// </summary>
    private const NumberStyles Digits = NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite | NumberStyles.AllowLeadingSign;

    private readonly Label _location = new() { Role = TextRole.Heading, MaxLines = 1 };
    private readonly Label _distance = new() { Color = Palette.Dim };
    private readonly TextInput _priceInput = new("_taxiPriceHint", InputContent.Integer, Icons.Get(MaterialIconKind.Cash)) { Limit = 10 };
    private string _covered = ""; // what stood there before a window came over it

    public TaxiPriceView()
    {
        (FreesCursor, IsUnasked) = (true, true);
        Content = new Window("_taxiPrice", shade: 0)
        {
            new Column(gap: 2) { _location, _distance },
            _priceInput,
            new Row(gap: 10)
            {
                new Button("_taxiRefuse", () => RefuseClicked?.Invoke()) { Shortcut = "escape" }.Growing(),
                new Button("_taxiOffer", () => SendClicked?.Invoke(), tone: Tone.Accent) { Shortcut = "enter" }.Growing(),
            },
        }.Sized(380).At(Place.Top(96));
        Add(Content);
        _priceInput.Submitted += _ => SendClicked?.Invoke();
        // OnDisabled names the field as first focus for the return; once it has the focus, that is
        // used up.
        _priceInput.Focused += () => FirstFocus = null;
    }

    public event Action? SendClicked;
    public event Action? RefuseClicked;

    /// <param name="fair">Stands there already, so that Enter is enough.</param>
    public void SetText(string location, string distance, ulong fair)
    {
        (_location.Text, _distance.Text) = (location, distance);
        _priceInput.SetSilently(fair.ToString(CultureInfo.InvariantCulture));
        _priceInput.Focus();
    }

    /// <summary>False and 0 for anything that is no whole amount.</summary>
    public bool TryGetPrice(out uint price) => uint.TryParse(_priceInput.Text, Digits, CultureInfo.InvariantCulture, out price);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _priceInput.SetSilently(_covered);
    }

    /// <summary>
    /// The right side is read in full before anything is assigned, so _covered gets the typed text
    /// and not the emptied one.
    /// </summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        (_covered, _priceInput.Text, FirstFocus) = (_priceInput.Text, "", _priceInput);
    }
}

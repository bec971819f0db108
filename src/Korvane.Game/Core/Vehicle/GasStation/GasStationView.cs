/*
 * Builds the refuelling window and passes its clicks and slider moves on as events, without
 * deciding anything about money or fuel itself. Whoever shows it calls SetMaxAmount first, as
 * SetAmount prints the room stored there, then SetAmount, and reads the amount back with GetAmount
 * for the price and payment buttons.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.GasStation;

/// <summary>How much petrol, and who pays.</summary>
public sealed class GasStationView : BaseView
{
    private readonly Slider _amountSlider = new(0, 1) { WholeNumbers = true, IsAside = true };
    private readonly Label _amountText = new() { Role = TextRole.Number, Size = 22 };
    private readonly Label _purse = new() { Role = TextRole.Caption, Color = Palette.Warning };
    private readonly PriceTag _price = new();
    private readonly Button _govButton, _cashButton, _cardButton;
    /// <summary>
    /// What fits into the tank, kept for the amount label. It may exceed the slider's Max, which is
    /// what can be paid for.
    /// </summary>
    private int _room;

    public GasStationView()
    {
        FreesCursor = true;
        // The lambdas here and in the buttons look up the event when they run, so handlers added
        // after construction are called, and without one nothing happens.
        _amountSlider.Changed += amount => AmountSliderChanged?.Invoke(amount);
        _govButton = new Button("_pumpGovernment", () => GovClicked?.Invoke(), Icons.Get(MaterialIconKind.Bank), Tone.Accent) { Height = 46 };
        _cashButton = new Button("_popUpCash", () => CashClicked?.Invoke(), Icons.Get(MaterialIconKind.CashMultiple), Tone.Accent) { Height = 46 };
        _cardButton = new Button("_popUpCard", () => CardClicked?.Invoke(), Icons.Get(MaterialIconKind.CreditCardOutline), Tone.Accent) { Height = 46 };
        Content = new Window("_pumpTitle", () => CloseClicked?.Invoke())
        {
            new Column(gap: 14, padding: 18)
            {
                new Row(gap: 14) { Pieces.Badge(MaterialIconKind.GasStation, Palette.Accent), _amountText.Growing(), _price },
                new Row(gap: 14) { _amountSlider.Growing(), new Button("_pumpFull", () => FullClicked?.Invoke()) },
                _purse,
            }.Painted(Surfaces.Card),
            new Row(gap: 10) { _cashButton.Growing(), _cardButton.Growing(), _govButton.Growing() },
        }.Sized(500);
        Add(Content);
    }

    public event Action? CloseClicked;
    public event Action? FullClicked;
    public event Action? CashClicked;
    public event Action? CardClicked;
    public event Action? GovClicked;
    public event Action<float>? AmountSliderChanged;

    /// <summary>A faction's vehicle has no choice of payment.</summary>
    public void ToggleGovernmentButton(bool isGovernment) =>
        (_govButton.Visible, _cashButton.Visible, _cardButton.Visible) = (isGovernment, !isGovernment, !isGovernment);

    /// <param name="amount">What can be paid for.</param>
    /// <param name="room">What fits into the tank.</param>
    public void SetMaxAmount(int amount, int room)
    {
        (_amountSlider.Max, _room, _purse.Visible) = (amount, room, amount < room);
        // Shown only when money is the limit: 25 payable with room for 40 shows it, 40 of 40 hides
        // it.
        _purse.SetKey("_pumpPurse", amount);
    }

    /// <summary>Whether either has enough for what is chosen.</summary>
    public void TogglePayments(bool byCash, bool byCard) => (_cashButton.Interactable, _cardButton.Interactable) = (byCash, byCard);

    public void SetAmount(int amount)
    {
        // Silent, because Changed would raise AmountSliderChanged, whose handler sets the amount
        // again.
        _amountSlider.SetSilently(amount);
        _amountText.SetKey("_pumpAmount", GetAmount(), _room);
    }

    /// <summary>
    /// The slider's value is a float; the cast drops a fraction.
    /// </summary>
    public int GetAmount() => (int)_amountSlider.Value;
    public void SetPrice(int price) => _price.Show(price);
}

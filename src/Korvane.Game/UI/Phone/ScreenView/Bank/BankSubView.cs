/*
 * Gives the bank's pages their return button and the BankViewInfo they share, through which they
 * also reach the Mediator.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.UI.Buttons;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Bank;

/// <summary>A page of the bank with a way back.</summary>
public abstract class BankSubView : BaseSubView
{
    protected BankSubView()
    {
        var returnButton = new ReturnBackButton();
        // Bound in the constructor but run on a click, when an override is used and Initialize
        // must have set Info.
        returnButton.Clicked += OnReturnButtonClicked;
        returnButton.Icon!.Sized(22, 22);
        Add(returnButton.Sized(36, 36).At(Place.TopLeft(14, 48)));
    }

    protected BankViewInfo Info { get; private set; } = null!; // given before it is shown
    protected Mediator Mediator => Info.Mediator;

    public virtual void Initialize(BankViewInfo info) => Info = info;

    protected virtual void OnReturnButtonClicked() => Mediator.Publish(new ShowSubView(EBankView.Menu));
}

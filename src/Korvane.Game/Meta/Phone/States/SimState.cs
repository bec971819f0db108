/*
 * Shows number and phone balance once on entering, then keeps both current through provider events
 * until Exit. Topping up is left to BankState.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>The player's number, and what is left on the phone.</summary>
public sealed class SimState(BasePhoneStateContainer container) : BasePhoneState<SimView>(container)
{
    public override void Enter()
    {
        base.Enter();
        ShowReturnButton(OnReturnPerformed);
        ScreenView.SetNumber(Container.PhoneProvider.Number);
        ScreenView.SetBalance(Balance);
        Container.MoneyProvider.MoneyChanged += OnMoneyChanged;
        // The view's own method is the handler, so Exit has to name the same view for the removal
        // to work.
        Container.PhoneProvider.NumberChanged += ScreenView.SetNumber;
        ScreenView.TopUpClicked += OnTopUpButtonClicked;
    }

    public override void Exit()
    {
        base.Exit();
        HideReturnButton();
        Container.MoneyProvider.MoneyChanged -= OnMoneyChanged;
        Container.PhoneProvider.NumberChanged -= ScreenView.SetNumber;
        ScreenView.TopUpClicked -= OnTopUpButtonClicked;
    }

    private void OnMoneyChanged(EBalanceType type, ulong amount)
    {
        // The event also tells of other balances, which would overwrite the phone's.
        if (type == EBalanceType.Phone)
            ScreenView.SetBalance(amount);
    }

    /// <summary>
    /// The payload tells the bank what the money is for.
    /// </summary>
    private void OnTopUpButtonClicked() => Navigate<BankState, ETransactionType>(ETransactionType.Phone);
}

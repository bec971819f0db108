/*
 * Opens the cash machine screen when the server says so, shows the cash and bank balances, and
 * sends transfers between them. Balances are read afresh from the money provider whenever the view
 * attaches or money changes, and are never worked out here from a transfer. The answer to a
 * transfer hides the loader and, if it succeeded, leads to the success screen and a notice.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.CashMachine;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.CashMachine;

/// <summary>The cash machine that the server has opened.</summary>
public sealed class CashMachineService(Own<INetworkMoneyProvider> money, ILoaderViewService loader, INotificationService notices, IViewService views)
    : Presenter<CashMachineView>(views.GetViewProvider<CashMachineViewProvider>())
{
    private const string WithdrawKey = "_notificationsCashMachineWithdraw", DepositKey = "_notificationsCashMachineDeposit";

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        money.Follow(line => line.CashMachineOpened += Screen.Show, line => line.CashMachineOpened -= Screen.Show);
        money.Follow(line => line.MoneyChanged += OnMoneyChanged, line => line.MoneyChanged -= OnMoneyChanged);
    }

    protected override void Attach(CashMachineView view)
    {
        view.CloseRequested += Screen.Hide;
        view.TransferRequested += Transfer;
        // Changes that came while the screen was closed reached no view, so the balances are read
        // once here.
        ShowBalance();
    }

    protected override void Detach(CashMachineView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.TransferRequested -= Transfer;
    }

    /// <summary>
    /// The arguments are ignored, since both balances are read again together.
    /// </summary>
    private void OnMoneyChanged(EBalanceType type, ulong amount) => ShowBalance();

    private void ShowBalance()
    {
        if (money.Value is not null)
            View?.SetBalance(money.Value.GetMoney(EBalanceType.Cash), money.Value.GetMoney(EBalanceType.Bank));
    }

    private void Transfer(ulong amount, EBalanceType from, EBalanceType to)
    {
        loader.Show();
        money.Value?.TransferRequest(amount, from, to, (isDone, received, commission) =>
        {
            loader.Hide(); // first, since the screen may have closed meanwhile
            // A refused transfer shows nothing from here; only the loader goes away.
            if (!isDone)
                return;

            // The notice below comes even if the view has closed by now.
            View?.OpenSuccessScreen();
            // The target names the deed: money going to cash is a withdrawal, any other a deposit.
            // The text gets the sum received and the commission, in this order.
            notices.AddNotification(new NotificationData(ENotificationType.Success, 0, to == EBalanceType.Cash ? WithdrawKey : DepositKey, true,
                [MoneyFormatter.Format(received), MoneyFormatter.Format(commission)], false, NotificationData.AllParametersMask));
        });
    }
}

using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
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
public sealed class CashMachineService(ILocalPlayerProvider players, ILoaderViewService loader, INotificationService notices, IViewService views)
    : Presenter<CashMachineView>(views.GetViewProvider<CashMachineViewProvider>())
{
    private const string WithdrawKey = "_notificationsCashMachineWithdraw", DepositKey = "_notificationsCashMachineDeposit";

    private INetworkMoneyProvider? _money; // null before the spawn

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(Follow);
    }

    public override void Dispose()
    {
        _money?.CashMachineOpened -= Screen.Show;
        _money?.MoneyChanged -= OnMoneyChanged;
        base.Dispose();
    }

    protected override void Attach(CashMachineView view)
    {
        view.CloseRequested += Screen.Hide;
        view.TransferRequested += Transfer;
        ShowBalance();
    }

    protected override void Detach(CashMachineView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.TransferRequested -= Transfer;
    }

    private void Follow(IPlayer player)
    {
        _money = player.NetworkProviders.Get<INetworkMoneyProvider>();
        _money?.CashMachineOpened += Screen.Show;
        _money?.MoneyChanged += OnMoneyChanged;
    }

    private void OnMoneyChanged(EBalanceType type, ulong amount) => ShowBalance();

    private void ShowBalance()
    {
        if (_money is not null)
            View?.SetBalance(_money.GetMoney(EBalanceType.Cash), _money.GetMoney(EBalanceType.Bank));
    }

    private void Transfer(ulong amount, EBalanceType from, EBalanceType to)
    {
        loader.Show();
        _money?.TransferRequest(amount, from, to, (isDone, received, commission) =>
        {
            loader.Hide(); // first, since the screen may have closed meanwhile
            if (!isDone)
                return;

            View?.OpenSuccessScreen();
            notices.AddNotification(new NotificationData(ENotificationType.Success, 0, to == EBalanceType.Cash ? WithdrawKey : DepositKey, true,
                [MoneyFormatter.Format(received), MoneyFormatter.Format(commission)], false, NotificationData.AllParametersMask));
        });
    }
}

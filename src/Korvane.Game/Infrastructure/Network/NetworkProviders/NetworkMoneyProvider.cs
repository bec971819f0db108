/*
 * Holds a player's cash, bank and phone balances, and carries payments, transfers and cash machine
 * moves to the server. The balances are synced values, and the hook of each raises MoneyChanged
 * with its type and the new amount. A request puts its callback into a slot and then sends its
 * command; the server's answer completes the slot. While ClientActive() is false, nothing is
 * stored or sent and the callback is not called.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Phone.States;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>A player's money: what there is of it, and how it moves.</summary>
public interface INetworkMoneyProvider : INetworkProvider
{
    /// <summary>Which balance, and how much it is now.</summary>
    event Action<EBalanceType, ulong>? MoneyChanged;

    /// <summary>The server has opened a cash machine for the player.</summary>
    event Action? CashMachineOpened;

    ulong GetMoney(EBalanceType type);

    /// <summary>Pays for a house, a business or the phone. A request that is still open fails, also one to another player.</summary>
    void ProcessTransaction(ETransactionType transactionType, ulong amount, Action<EResult> callback);

    /// <summary>Sends money to another player.</summary>
    void ProcessTransfer(string targetNickname, ulong amount, Action<EResult> callback);

    /// <summary>Moves money at a cash machine. The answer is success, what arrived, and the commission.</summary>
    void TransferRequest(ulong amount, EBalanceType from, EBalanceType to, Action<bool, ulong, ulong> callback);

    void SetMoney(EBalanceType type, ulong amount);
    void SendTransactionResult(EResult result);
    void OpenCashMachine();
    void SendTransferResult(bool success, ulong receivedAmount, ulong commission);
}

public sealed partial class NetworkMoneyProvider : NetworkComponent, INetworkMoneyProvider
{
    private readonly PendingCallback<EResult> _transaction = new(); // payments and transfers have one answer
    /// <summary>
    /// Separate from _transaction, so a move at a cash machine does not fail a payment that is
    /// still open.
    /// </summary>
    private readonly PendingCallback<(bool Success, ulong Received, ulong Commission)> _transfer = new();

    public event Action<EBalanceType, ulong>? MoneyChanged;
    public event Action? CashMachineOpened;

    [SyncVar(nameof(OnCashBalanceChanged))] private partial ulong CashBalance { get; set; }
    [SyncVar(nameof(OnBankBalanceChanged))] private partial ulong BankBalance { get; set; }
    [SyncVar(nameof(OnPhoneBalanceChanged))] private partial ulong PhoneBalance { get; set; }

    /// <summary>
    /// Any type other than Bank and Phone reads as cash. A balance type added later needs its own
    /// line here, or it would show the cash amount.
    /// </summary>
    public ulong GetMoney(EBalanceType type) => type switch
    {
        EBalanceType.Bank => BankBalance,
        EBalanceType.Phone => PhoneBalance,
        _ => CashBalance,
    };

    public void ProcessTransaction(ETransactionType transactionType, ulong amount, Action<EResult> callback)
    {
        if (!ClientActive())
            return;

        // Failure is meant for the older caller, not for this one. If a house payment is still
        // open when a transfer is asked for, the callback of the payment hears Failure and the
        // slot goes to the transfer. It only ends the wait: no command is sent to call the older
        // payment back.
        _transaction.FailAndReplace(callback, EResult.Failure);
        CmdProcessTransaction(transactionType, amount);
    }

    public void ProcessTransfer(string targetNickname, ulong amount, Action<EResult> callback)
    {
        if (!ClientActive())
            return;

        _transaction.FailAndReplace(callback, EResult.Failure);
        CmdProcessTransfer(targetNickname, amount);
    }

    public void TransferRequest(ulong amount, EBalanceType from, EBalanceType to, Action<bool, ulong, ulong> callback)
    {
        if (!ClientActive())
            return;

        // The slot holds a single value, so the lambda spreads the tuple over the three parameters
        // of the callback. The default is (false, 0, 0), which an older open request hears as no
        // success, nothing received and no commission.
        _transfer.FailAndReplace(result => callback(result.Success, result.Received, result.Commission), default);
        CmdTransferRequest(amount, from, to);
    }

    [ServerOnly] public partial void SetMoney(EBalanceType type, ulong amount);
    [ServerOnly] public partial void SendTransactionResult(EResult result);
    [ServerOnly] public partial void OpenCashMachine();
    [ServerOnly] public partial void SendTransferResult(bool success, ulong receivedAmount, ulong commission);

    [Command] private partial void CmdProcessTransaction(ETransactionType transactionType, ulong amount);
    [Command] private partial void CmdProcessTransfer(string targetNickname, ulong amount);
    [Command] private partial void CmdTransferRequest(ulong amount, EBalanceType from, EBalanceType to);

    [TargetRpc] private void TargetTransactionResult(EResult result) => _transaction.Complete(result);
    [TargetRpc] private void TargetOpenCashMachine() => CashMachineOpened?.Invoke();

    /// <summary>
    /// Packs the values into the tuple that the lambda in TransferRequest unpacks: (true, 980, 20)
    /// reaches the caller as success, 980 received and 20 commission. Both amounts are ulong, so
    /// swapping them would still compile.
    /// </summary>
    [TargetRpc]
    private void TargetTransferResult(bool success, ulong receivedAmount, ulong commission) =>
        _transfer.Complete((success, receivedAmount, commission));

    /// <summary>
    /// Each hook names its balance type itself, because the old and new amounts do not tell which
    /// balance they belong to.
    /// </summary>
    private void OnCashBalanceChanged(ulong old, ulong balance) => MoneyChanged?.Invoke(EBalanceType.Cash, balance);
    private void OnBankBalanceChanged(ulong old, ulong balance) => MoneyChanged?.Invoke(EBalanceType.Bank, balance);
    private void OnPhoneBalanceChanged(ulong old, ulong balance) => MoneyChanged?.Invoke(EBalanceType.Phone, balance);
}

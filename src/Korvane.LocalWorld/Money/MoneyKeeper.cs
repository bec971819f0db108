using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.States;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Money;

/// <summary>The bank: payments by phone, money for others, cash machines.</summary>
public sealed class MoneyKeeper(WorldPlayers players, Purses purses, ConsoleWords words) : INetworkMoneyProviderCommands, IScopeStart
{
    private const ulong CommissionPercent = 1;

    public void OnScopeStart()
    {
        words.Add("money", "money 1000: and bank or phone at the end", call =>
            purses.Add(call.Player, BalanceOf(call), (ulong)Math.Max(call.Whole(0), 0)));
        words.Add("atm", "atm: opens a cash machine", call => call.Player.Get<NetworkMoneyProvider>().Server.TargetOpenCashMachine());
    }

    public void CmdProcessTransaction(
        NetworkMoneyProvider provider, ETransactionType transactionType, ulong amount, ClientConnection sender)
    {
        var player = sender.Player();
        // Houses and businesses will take their taxes here as soon as somebody can own one.
        var result = transactionType != ETransactionType.Phone || amount == 0 ? EResult.Failure
            : !purses.TryTake(player, EBalanceType.Bank, amount) ? EResult.NotEnoughMoney
            : EResult.Success;
        if (result == EResult.Success)
            purses.Add(player, EBalanceType.Phone, amount);
        provider.Server.TargetTransactionResult(result);
    }

    public void CmdProcessTransfer(NetworkMoneyProvider provider, string targetNickname, ulong amount, ClientConnection sender)
    {
        var player = sender.Player();
        var target = players.All.FirstOrDefault(other => other.Nickname.Equals(targetNickname.Trim(), StringComparison.OrdinalIgnoreCase));
        var result = target is null || target == player || amount == 0 ? EResult.Failure
            : !purses.TryTake(player, EBalanceType.Bank, amount) ? EResult.NotEnoughMoney
            : EResult.Success;
        if (result == EResult.Success)
        {
            purses.Add(target!, EBalanceType.Bank, amount);
            if (target!.Object is not null)
                target.Notify(ENotificationType.Log, "_moneyReceived", player.Nickname, $"{amount}");
        }

        provider.Server.TargetTransactionResult(result);
    }

    public void CmdTransferRequest(
        NetworkMoneyProvider provider, ulong amount, EBalanceType from, EBalanceType to, ClientConnection sender)
    {
        var player = sender.Player();
        var isPossible = amount > 0 && (from, to) is (EBalanceType.Cash, EBalanceType.Bank) or (EBalanceType.Bank, EBalanceType.Cash);
        if (!isPossible || !purses.TryTake(player, from, amount))
        {
            provider.Server.TargetTransferResult(false, 0, 0);
            return;
        }

        var commission = amount / 100 * CommissionPercent + amount % 100 * CommissionPercent / 100;
        purses.Add(player, to, amount - commission);
        provider.Server.TargetTransferResult(true, amount - commission, commission);
    }

    private static EBalanceType BalanceOf(ConsoleCall call) =>
        call.Arguments.Length > 1 && Enum.TryParse<EBalanceType>(call.Text(1), ignoreCase: true, out var type) ? type : EBalanceType.Cash;
}

using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Scopes;

namespace Korvane.Game.Core.Money;

/// <summary>Lets the player hear cash come and go.</summary>
public sealed class MoneySounds(ILocalPlayerProvider players, Host host) : IScopeStart, IDisposable
{
    private INetworkMoneyProvider? _money; // null until the spawn
    private ulong _cash;

    public void OnScopeStart() => players.GetPlayerOnSpawned(Listen);

    public void Dispose() => _money?.MoneyChanged -= OnMoneyChanged;

    private void Listen(IPlayer player)
    {
        _money = player.NetworkProviders.Get<INetworkMoneyProvider>();
        _cash = _money?.GetMoney(EBalanceType.Cash) ?? 0;
        _money?.MoneyChanged += OnMoneyChanged;
    }

    private void OnMoneyChanged(EBalanceType type, ulong amount)
    {
        if (type != EBalanceType.Cash)
            return;

        host.Audio?.PlayInstanceOnce(amount > _cash ? "event:/Money/Cash" : "event:/Money/Note");
        _cash = amount;
    }
}

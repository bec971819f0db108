using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Money;

/// <summary>Tells players what others have sent them: at once, and what follows within seconds as one sum.</summary>
public sealed class MoneyNotes(Courtesy courtesy, Tidings tidings, FrameTasks tasks)
{
    private const string Kind = "money";

    /// <param name="name">Of the sender, as it is read.</param>
    public void Tell(Person receiver, WorldPlayer sender, string name, ulong amount)
    {
        if (receiver is not WorldPlayer player)
            return;

        var untold = player.Visit<Untold>().Sums;
        if (untold.TryAdd(sender.OrderedId, amount))
            tasks.Detach(TellAsync(player, sender, name));
        else
            untold[sender.OrderedId] += amount;
    }

    private async Task TellAsync(WorldPlayer player, WorldPlayer sender, string name)
    {
        if (courtesy.SecondsLeft(sender, player, Kind) is > 0 and var seconds)
            await tasks.RealDelay(seconds);
        courtesy.BeginPause(sender, player, Kind);
        player.Visit<Untold>().Sums.Remove(sender.OrderedId, out var sum);
        tidings.Tell(player.Holder, ENotificationType.Log, "_moneyReceived", name, MoneyFormatter.Format(sum));
    }

    private sealed class Untold
    {
        public Dictionary<uint, ulong> Sums { get; } = []; // by the sender's number
    }
}

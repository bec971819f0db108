using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Fraction;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Experience;

/// <summary>After every hour in the city, newcomers get something to live on. Who works for nobody later on has no payday to look forward to.</summary>
public sealed class Payday(
    WorldPlayers players, Levels levels, Memberships memberships, WorldTime time, Deals deals, Purses purses, Perks perks, FrameTasks tasks,
    ConsoleWords words) : IScopeStart
{
    private const string Name = "payday";
    private const double SecondsToRepeat = 60;
    private const ulong Allowance = 500;
    private const int LastNewcomerLevel = 3;

    /// <summary>An hour of the player's own time is over: whoever pays wages does so now.</summary>
    public event Action<WorldPlayer>? Due;

    public void OnScopeStart()
    {
        time.Every(Name, 3600, player =>
        {
            Show(player);
            Due?.Invoke(player);
            tasks.Detach(PayAsync(player));
        });
        time.Every("payday clock", 60, Show); // clients count on by themselves, and loading took them a while
        players.Spawning += Show;
        words.Add(Name, "payday: pays a newcomer's allowance at once", call => tasks.Detach(PayAsync(call.Player)));
    }

    /// <summary>For whoever couldn't be paid: the disk may be full just then.</summary>
    public void Repeat(WorldPlayer player) => time.Repeat(Name, player, SecondsToRepeat);

    private async Task PayAsync(WorldPlayer player)
    {
        if (!IsNewcomer(player))
            return;

        var allowance = Allowance * perks.Of(player.Holder).Allowance;
        var refusal = await deals.CloseAsync(new(player.Holder, Verb.Earned, "allowance", Money: (long)allowance),
            purses.Pay(Holder.City, player.Holder, allowance, EBalanceType.Bank));
        if (refusal is null)
        {
            player.Notify(ENotificationType.Log, "_allowance", MoneyFormatter.Format(allowance));
            return;
        }

        player.Notify(ENotificationType.Error, refusal.Key, refusal.Parameters);
        Repeat(player);
    }

    private bool IsNewcomer(WorldPlayer player) => levels.Of(player.Holder) <= LastNewcomerLevel;

    private void Show(WorldPlayer player) => player.Get<NetworkExperienceProvider>().Server.PaydayTimeRemaining =
        IsNewcomer(player) || memberships.Of(player.CharacterId) is not null ? (uint)Math.Ceiling(time.SecondsTo(Name, player)) : 0;
}

/*
 * Runs a round every DecreaseDelaySeconds in which players who can starve grow hungrier at the
 * pace of their perks. Each whole unit of appetite leads to one call of Starve, which takes
 * satiety while there is some and health after that. Dispose cancels the token and so ends the
 * rounds.
 */
using Korvane.Game.Core.Player.Hunger;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Premium;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Health;

/// <summary>Empties stomachs. Who doesn't eat gets weaker.</summary>
public sealed class Hunger(WorldPlayers players, Bodies bodies, ICharacterBook characters, Perks perks, FrameTasks tasks, Clock time)
    : IScopeStart, IDisposable
{
    private readonly HungerConfig _config = new();
    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart() => tasks.Every(_config.DecreaseDelaySeconds, () =>
    {
        // Copied first, so the walk doesn't depend on the players staying the same while Starve
        // runs.
        foreach (var player in players.All.Where(CanStarve).ToArray())
        {
            var appetite = player.Visit<Appetite>();
            if ((appetite.Felt += perks.Of(player.Holder).Hunger) < 1)
                continue;

            // Only one is taken off, so the rest counts on. At a pace of 0.75 the sums are 0.75,
            // 1.5, 1.25 and 1, which makes three meals missed in four rounds.
            appetite.Felt--;
            Starve(player);
        }
    }, _end.Token);

    /// <summary>One minute without food.</summary>
    public void Starve(WorldPlayer player)
    {
        // A round costs either food or health: the one that empties the stomach doesn't hurt yet.
        if (player.Get<NetworkHealth>().CurrentSatiety > 0)
        {
            bodies.Feed(player, -_config.DecreaseAmount);
            return;
        }

        bodies.Hurt(player, _config.HpDamageOnEmpty, EHitType.Hunger);
        var appetite = player.Visit<Appetite>();
        // The damage comes every time, but the notice only once per interval. Negative infinity at
        // the start lets the first one through.
        if (time.RealTime < appetite.LastWarning + _config.NotificationIntervalSeconds)
            return;

        appetite.LastWarning = time.RealTime;
        player.Notify(_config.PlayerIsHungryNotification.CreateData());
    }

    public void Dispose() => _end.Cancel();

    /// <summary>
    /// Without a character the level is null, and null &gt;= anything is false, so such a player
    /// doesn't starve.
    /// </summary>
    private bool CanStarve(WorldPlayer player) =>
        player.HasEntered && characters.Find(player.CharacterId)?.Lvl >= _config.PlayerLevelToUseHunger;

    private sealed class Appetite
    {
        public double LastWarning { get; set; } = double.NegativeInfinity;

        /// <summary>Of the next minute without food.</summary>
        public float Felt { get; set; }
    }
}

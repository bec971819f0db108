using Korvane.Game.Core.Minigames;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Minigames;

/// <summary>Has players prove their skill, and believes them what is possible.</summary>
public sealed class MinigameKeeper(WorldPlayers players, Clock time) : INetworkMinigameProviderCommands, IScopeStart
{
    private readonly Dictionary<WorldPlayer, Game> _games = [];

    public void OnScopeStart() => players.Leaving += player => _games.Remove(player);

    /// <summary>Instead of the one before, whose outcome then interests nobody.</summary>
    /// <param name="payload">What that kind of game wants to know, such as the crop.</param>
    /// <param name="leastSeconds">Whoever wins faster has not played: that counts as lost.</param>
    /// <param name="finished">Hears whether it was won, once. Silent when the player leaves.</param>
    public void Start(WorldPlayer player, EMinigameType type, int payload, float leastSeconds, Action<bool> finished)
    {
        _games[player] = new(time.RealTime + leastSeconds, finished);
        player.Get<NetworkMinigameProvider>().Server.TargetStartMinigame((byte)type, payload);
    }

    /// <summary>Nobody waits for the outcome any more.</summary>
    public void Forget(WorldPlayer player) => _games.Remove(player);

    public void CmdFinishMinigame(NetworkMinigameProvider provider, bool success, ClientConnection sender)
    {
        if (_games.Remove(sender.Player(), out var game))
            game.Finished(success && time.RealTime >= game.Earliest);
    }

    private readonly record struct Game(double Earliest, Action<bool> Finished);
}

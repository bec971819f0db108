using Korvane.Game.Core.Minigames;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Minigames;

/// <summary>Has players prove their skill, and believes them what is possible.</summary>
public sealed class MinigameKeeper(Clock time) : INetworkMinigameProviderCommands
{
    /// <summary>Instead of the one before, whose outcome then interests nobody.</summary>
    /// <param name="payload">What that kind of game wants to know, such as the crop.</param>
    /// <param name="leastSeconds">Whoever wins faster has not played: that counts as lost.</param>
    /// <param name="finished">Hears whether it was won, once. Silent when the player leaves.</param>
    public void Start(WorldPlayer player, EMinigameType type, int payload, float leastSeconds, Action<bool> finished)
    {
        (player.Visit<Game>().Earliest, player.Visit<Game>().Finished) = (time.RealTime + leastSeconds, finished);
        player.Get<NetworkMinigameProvider>().Server.TargetStartMinigame((byte)type, payload);
    }

    /// <summary>Nobody waits for the outcome any more.</summary>
    public void Forget(WorldPlayer player) => player.Visit<Game>().Finished = null;

    public void CmdFinishMinigame(NetworkMinigameProvider provider, bool success, ClientConnection sender)
    {
        var game = sender.Player().Visit<Game>();
        var finished = game.Finished;
        game.Finished = null; // before the call, which may begin the next one
        finished?.Invoke(success && time.RealTime >= game.Earliest);
    }

    private sealed class Game
    {
        public double Earliest { get; set; }
        public Action<bool>? Finished { get; set; } // null while none is played
    }
}

using Korvane.Content.People.Players;
using Korvane.Game.Core.AnimationPlaying;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.AnimationPlaying;

/// <summary>Remembers the gestures that players like best.</summary>
public sealed class FavoriteKeeper(WorldPlayers players) : INetworkAnimationPlayingProviderCommands, IScopeStart
{
    private const int MostFavorites = 100, LongestId = 64;

    public void OnScopeStart() => players.Entered += player =>
        player.Get<NetworkAnimationPlayingProvider>().Server.TargetSetFavorites([.. player.State.Get<Favorites>().Ids]);

    /// <summary>Adds to what is known instead of replacing it: the screen may close before the list has arrived there.</summary>
    public void CmdSaveFavorites(
        NetworkAnimationPlayingProvider provider, string[] favorites, string[] forDelete, ClientConnection sender)
    {
        var known = sender.Player().State.Get<Favorites>();
        string[] merged = [.. favorites.Union(known.Ids).Except(forDelete).Where(static id => id.Length <= LongestId).Take(MostFavorites)];
        known.Ids.Clear();
        known.Ids.AddRange(merged);
    }

    public void CmdReportAnimation(NetworkAnimationPlayingProvider provider, string clipId, ClientConnection sender)
    {
        // Quests will listen here.
    }

    public sealed class Favorites
    {
        /// <summary>A newcomer begins with a few, to try.</summary>
        public List<string> Ids { get; init; } = [.. Emotes.Config.GetAllAnimations().Take(6).Select(static gesture => gesture.Id)];
    }
}

using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>
/// Who belongs to the staff. Levels are given at the world's own terminal and stay with the character; no client can ask
/// for one. The world's owner is head admin on their own machine.
/// </summary>
public sealed class Ranks(WorldState state, WorldPlayers players, Permissions permissions, ConsoleWords words) : IScopeStart
{
    public void OnScopeStart()
    {
        players.Spawning += player =>
        {
            player.State.Get<Rank>().Last = player.AdminLevel;
            player.Get<NetworkAdminProvider>().Server.Level = player.AdminLevel;
        };
        words.Add("alevel", "alevel 17 3: makes the player of that number staff of a level from 0 to 8; only at the terminal", call =>
        {
            if (call.Caller is not null)
                throw new ConsoleException("Levels are given at the world's terminal");

            var player = players.FindNumber((uint)call.Whole(0)) ?? throw new TargetGoneException($"Nobody has the number {call.Text(0)}");
            SetLevel(player, (EAdminLevel)Math.Clamp(call.Whole(1), 0, (int)EAdminLevel.HeadAdmin));
            (call.Target, call.Reply) = ((player.Holder, 0), $"{player} is {player.AdminLevel}");
        });
    }

    /// <summary>For good, whether or not they are here.</summary>
    public EAdminLevel GrantedTo(uint characterId) => Find(characterId)?.Granted ?? EAdminLevel.None;

    /// <summary>Also of those who aren't here: what they were the last time.</summary>
    public EAdminLevel Of(uint characterId) =>
        players.FindCharacter(characterId)?.AdminLevel ?? Find(characterId)?.Last ?? EAdminLevel.None;

    public void SetLevel(WorldPlayer player, EAdminLevel level)
    {
        var rank = player.State.Get<Rank>();
        player.AdminLevel = rank.Granted = rank.Last = level;
        state.Keep(player.Holder);
        if (player.Object is null)
            return;

        player.Get<NetworkAdminProvider>().Server.Level = level;
        player.Get<NetworkNicknameProvider>().Server.IsAdmin = level > EAdminLevel.None;
        permissions.ShowRank(player);
    }

    private Rank? Find(uint characterId) => state.Find(Holder.Character(characterId))?.Find<Rank>();

    private sealed class Rank
    {
        public EAdminLevel Granted { get; set; }
        public EAdminLevel Last { get; set; }
    }
}

using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>Everybody who is connected.</summary>
public sealed class WorldPlayers(WorldState state)
{
    private readonly List<WorldPlayer> _players = [];
    private uint _lastNumber;

    /// <summary>The player's object is built, but nobody has seen it yet: the moment to fill in its first state.</summary>
    public event Action<WorldPlayer>? Spawning;

    /// <summary>The client has loaded the city: now the player can be greeted, sent about and given quests.</summary>
    public event Action<WorldPlayer>? Entered;

    /// <summary>The object still stands, if there was one: end what the player has begun with others, keep the rest.</summary>
    public event Action<WorldPlayer>? Leaving;

    public IReadOnlyList<WorldPlayer> All => _players;

    /// <summary>Null for a client that has not proved who it is.</summary>
    public WorldPlayer? Find(ClientConnection connection) => connection.Account as WorldPlayer;

    public WorldPlayer? FindCharacter(uint characterId) => Find(characterId, static player => player.CharacterId);

    public WorldPlayer? FindNumber(uint orderedId) => Find(orderedId, static player => player.OrderedId);

    /// <summary>For what a player points at in the world.</summary>
    public WorldPlayer? FindObject(uint netId) => Find(netId, static player => player.Object?.NetId);

    /// <summary>The next short number. Inhabitants have them too.</summary>
    public uint TakeNumber() => ++_lastNumber;

    internal WorldPlayer Add(ClientConnection connection, uint characterId, string nickname)
    {
        var player = new WorldPlayer(connection, characterId, nickname, TakeNumber(), state.OfCharacter(characterId));
        connection.Account = player;
        _players.Add(player);
        return player;
    }

    internal void Spawn(WorldPlayer player, NetworkObject built)
    {
        player.Object = built;
        Spawning?.Invoke(player);
    }

    internal void Enter(WorldPlayer player)
    {
        if (player.Object is null || player.HasEntered)
            return;

        player.HasEntered = true;
        Tell(Entered, player);
    }

    internal void Remove(WorldPlayer player)
    {
        _players.Remove(player);
        Tell(Leaving, player);
        player.Object = null;
        state.Keep(player.Holder);
    }

    /// <summary>Features ask in each tick, so this makes no garbage.</summary>
    private WorldPlayer? Find(uint number, Func<WorldPlayer, uint?> numberOf)
    {
        foreach (var player in _players)
        {
            if (numberOf(player) == number)
                return player;
        }

        return null;
    }

    /// <summary>One that fails takes nothing from the others, least of all the save at the end.</summary>
    private static void Tell(Action<WorldPlayer>? listeners, WorldPlayer player)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(player);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}

using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.Players;

/// <summary>The other players near enough to be seen, by the network ids of their objects.</summary>
public sealed class NearbyPlayersService
{
    private readonly Dictionary<uint, IPlayer> _players = [];

    public event Action<IPlayer>? PlayerAdded;
    public event Action<IPlayer>? PlayerRemoved;

    public void Add(IPlayer player)
    {
        if (_players.TryAdd(player.NetworkIdentity.NetId, player))
            PlayerAdded?.Invoke(player);
    }

    public void Remove(uint playerNetId)
    {
        if (_players.Remove(playerNetId, out var player))
            PlayerRemoved?.Invoke(player);
    }

    public bool TryGetPlayer(uint playerNetId, [NotNullWhen(true)] out IPlayer? player) =>
        _players.TryGetValue(playerNetId, out player);

    /// <summary>Follows all changes, so don't wait between two of them.</summary>
    public Dictionary<uint, IPlayer>.ValueCollection GetPlayers() => _players.Values;
}

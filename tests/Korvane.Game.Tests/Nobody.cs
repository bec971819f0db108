using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Tests;

/// <summary>No player has spawned, and none will.</summary>
internal sealed class Nobody : ILocalPlayerProvider
{
    public bool ContainsPlayer => false;
    public IPlayer? Player => null;
    public event Action<IPlayer>? Spawned { add { } remove { } }
    public IPlayer? GetPlayerOnSpawned(Action<IPlayer>? onSpawned) => null;
}

/*
 * Keeps the local player once a message has announced the spawn, and serves those who ask earlier
 * or later. OnScopeStart subscribes to that message; the first one sets Player, raises Spawned and
 * ends the subscription. Nothing here sets Player back to null.
 */
using Korvane.Game.Core.Player;
using Quillon.Messaging;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.LocalPlayerProvider;

public interface ILocalPlayerProvider
{
    bool ContainsPlayer { get; }

    /// <summary>Null before the spawn.</summary>
    IPlayer? Player { get; }

    event Action<IPlayer>? Spawned;

    /// <summary>Calls back once: now, or when the player has spawned.</summary>
    IPlayer? GetPlayerOnSpawned(Action<IPlayer>? onSpawned);
}

/// <summary>Hands the local player to all who ask, before or after the spawn.</summary>
public sealed class LocalPlayerProvider(ISubscriber<LocalPlayerSpawnedMessage> subscriber)
    : ILocalPlayerProvider, IScopeStart, IDisposable
{
    private IDisposable? _subscription;

    public bool ContainsPlayer => Player is not null;
    public IPlayer? Player { get; private set; }

    public event Action<IPlayer>? Spawned;

    public void OnScopeStart() => _subscription = subscriber.Subscribe(OnLocalPlayerSpawned);

    public void Dispose() => _subscription?.Dispose();

    /// <summary>
    /// The return value tells the two cases apart: the player if the callback has already run, null
    /// if it has been put off until the spawn.
    /// </summary>
    public IPlayer? GetPlayerOnSpawned(Action<IPlayer>? onSpawned)
    {
        if (Player is not null)
        {
            onSpawned?.Invoke(Player);
            return Player;
        }

        void Once(IPlayer player)
        {
            // Leaves the event before calling back, which keeps the promise of a single call.
            Spawned -= Once;
            onSpawned?.Invoke(player);
        }

        Spawned += Once;
        return null;
    }

    private void OnLocalPlayerSpawned(LocalPlayerSpawnedMessage message)
    {
        // Set before the event, so listeners that read Player or ContainsPlayer already find the
        // player there.
        Player = message.Player;
        Spawned?.Invoke(message.Player);
        _subscription?.Dispose();
    }
}

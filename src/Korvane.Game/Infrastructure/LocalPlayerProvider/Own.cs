namespace Korvane.Game.Infrastructure.LocalPlayerProvider;

/// <summary>
/// One part of the own player, such as a feature's line to the server or their health. A service asks for it in its
/// constructor, whether the player has spawned or not.
/// </summary>
public sealed class Own<T>(ILocalPlayerProvider players) : IDisposable where T : class
{
    private Action? _leave;

    /// <summary>Null before the spawn.</summary>
    public T? Value => field ??= players.Player is { } player
        ? player.NetworkProviders.Get<T>() ?? player.Transform.Object.FindInChildren<T>(includeInactive: true)
        : null;

    /// <summary>Calls <paramref name="listen"/> once, now or at the spawn, and <paramref name="leave"/> when the player's time in the city ends.</summary>
    public void Follow(Action<T> listen, Action<T>? leave = null) => players.GetPlayerOnSpawned(_ =>
    {
        if (Value is not { } part)
            return;

        listen(part);
        if (leave is not null)
            _leave += () => leave(part);
    });

    public void Dispose() => _leave?.Invoke();
}

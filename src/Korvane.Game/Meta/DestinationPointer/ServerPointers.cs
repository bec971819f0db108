/*
 * Passes the place announced by the local player's network provider on to
 * DestinationPointerService. It subscribes once the player has spawned, and Dispose unsubscribes,
 * or does nothing if no spawn came.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Meta.DestinationPointer;

/// <summary>Shows the place that the server sends the player to.</summary>
public sealed class ServerPointers(DestinationPointerService pointers, ILocalPlayerProvider players) : IScopeStart, IDisposable
{
    private INetworkCommonProvider? _provider; // null before the spawn

    public void OnScopeStart() => players.GetPlayerOnSpawned(OnSpawned);

    public void Dispose() => _provider?.PointerChanged -= OnPointerChanged;

    private void OnSpawned(IPlayer player)
    {
        _provider = player.NetworkProviders.Get<INetworkCommonProvider>()!;
        _provider.PointerChanged += OnPointerChanged;
    }

    private void OnPointerChanged(Vector3? place)
    {
        // A place replaces the sign set before, and null removes it. The class serves as the owner
        // key, so the groups of other owners stay untouched.
        if (place is { } position)
            pointers.SetPointers(typeof(ServerPointers), position);
        else
            pointers.RemovePointers(typeof(ServerPointers));
    }
}

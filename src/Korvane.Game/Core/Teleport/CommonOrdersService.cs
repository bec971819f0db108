/*
 * Passes the server's orders on to the pointers, the map and the account. At scope start it gives
 * the wrapper around the common provider a pair of actions for each event, one to subscribe and
 * one to unsubscribe, and keeps no provider itself. For pointer and path, a position means show
 * and null means take away.
 */
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Map;
using Quillon.Scopes;

namespace Korvane.Game.Core.Teleport;

/// <summary>Carries out the server's small orders: a sign on the screen, a way on the map, a new name.</summary>
public sealed class CommonOrdersService(
    DestinationPointerService pointers, MapSystem map, AccountPersistentService account, Own<INetworkCommonProvider> common)
    : IScopeStart
{
    public void OnScopeStart()
    {
        common.Follow(line => line.PointerChanged += OnPointerChanged, line => line.PointerChanged -= OnPointerChanged);
        common.Follow(line => line.NavigationPathChanged += OnPathChanged, line => line.NavigationPathChanged -= OnPathChanged);
        common.Follow(line => line.OwnNicknameChanged += account.SetNickname, line => line.OwnNicknameChanged -= account.SetNickname);
    }

    private void OnPointerChanged(Vector3? place)
    {
        // The provider's type is the key of the pointer. Both branches must use the same one, or
        // the removal would miss what was set.
        if (place is { } position)
            pointers.SetPointers(typeof(NetworkCommonProvider), position);
        else
            pointers.RemovePointers(typeof(NetworkCommonProvider));
    }

    private void OnPathChanged(Vector3? place)
    {
        if (place is { } position)
            map.AddNavigationMarkerPath(position);
        else
            map.RemoveNavigationPath();
    }
}

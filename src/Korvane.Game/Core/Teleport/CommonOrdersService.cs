using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Map;
using Quillon.Scopes;

namespace Korvane.Game.Core.Teleport;

/// <summary>Carries out the server's small orders: a sign on the screen, a way on the map, a new name.</summary>
public sealed class CommonOrdersService(
    DestinationPointerService pointers, MapSystem map, AccountPersistentService account, ILocalPlayerProvider players)
    : IScopeStart, IDisposable
{
    private INetworkCommonProvider? _provider; // null before the spawn

    public void OnScopeStart() => players.GetPlayerOnSpawned(OnSpawned);

    public void Dispose()
    {
        _provider?.PointerChanged -= OnPointerChanged;
        _provider?.NavigationPathChanged -= OnPathChanged;
        _provider?.OwnNicknameChanged -= account.SetNickname;
    }

    private void OnSpawned(IPlayer player)
    {
        _provider = player.NetworkProviders.Get<INetworkCommonProvider>()!;
        _provider.PointerChanged += OnPointerChanged;
        _provider.NavigationPathChanged += OnPathChanged;
        _provider.OwnNicknameChanged += account.SetNickname;
    }

    private void OnPointerChanged(Vector3? place)
    {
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

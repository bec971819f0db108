using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Helping others up.</summary>
public interface INetworkReviveProvider : INetworkProvider
{
    void TryRevive(IPlayer revivedPlayer);

    /// <summary>Only the last one who asked hears the answer.</summary>
    void ReviveAvailableRequest(IPlayer revivedPlayer, Action<bool> callback);
}

/// <inheritdoc cref="INetworkReviveProvider"/>
public sealed partial class NetworkReviveProvider : NetworkComponent, INetworkReviveProvider
{
    private Action<bool>? _available; // stays, so that an answer which comes again is heard again

    public void TryRevive(IPlayer revivedPlayer) => CmdRevive(revivedPlayer.NetworkIdentity.NetId);

    public void ReviveAvailableRequest(IPlayer revivedPlayer, Action<bool> callback)
    {
        if (!ClientActive())
            return;

        _available = callback;
        CmdReviveAvailableRequest(revivedPlayer.NetworkIdentity.NetId);
    }

    [Command] private partial void CmdRevive(uint revivedPlayerNetId);
    [Command] private partial void CmdReviveAvailableRequest(uint revivedPlayerNetId);

    [TargetRpc] private void TargetReviveAvailableRequest(bool isCanRevive) => _available?.Invoke(isCanRevive);
}

/*
 * Links the client's view of an opened container with the server. Requests go out through the
 * Command methods, and the TargetRpc methods turn what comes back into the three events. The
 * component keeps no copy of the contents, so subscribers have to hold on to the data they are
 * given.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Inventory;

/// <summary>The container that a player has opened. Refusals have no answer of their own: news about it follow in any case.</summary>
public interface INetworkExternalInventoryProvider : INetworkProvider
{
    event Action<InventoryData>? Refreshed;
    /// <summary>
    /// Brings the first contents together with the sort of container, which later Refreshed news
    /// doesn't repeat.
    /// </summary>
    event Action<InventoryData, EExternalInventoryType>? ServerOpened;
    event Action? ServerClosed;

    void RequestMerge(int indexFrom, int indexTo);
    void RequestSplit(int index, uint count);
    void RequestSwapCells(int indexFrom, int indexTo);
    void RequestMoveBetweenInventories(MoveBetweenInventoriesData data);
    /// <summary>
    /// Only sends the wish. ServerClosed isn't raised here but when TargetServerClose arrives, so a
    /// screen that closes itself must not wait for the event within this call.
    /// </summary>
    void CloseInventory();
}

/// <inheritdoc cref="INetworkExternalInventoryProvider"/>
public sealed partial class NetworkExternalInventoryProvider : NetworkComponent, INetworkExternalInventoryProvider
{
    public event Action<InventoryData>? Refreshed;
    public event Action<InventoryData, EExternalInventoryType>? ServerOpened;
    public event Action? ServerClosed;

    public void RequestMerge(int indexFrom, int indexTo)
    {
        // Without an active client the request is dropped silently, here and in the other four
        // methods; the caller gets no sign of it.
        if (ClientActive())
            CmdRequestMerge(indexFrom, indexTo);
    }

    public void RequestSplit(int index, uint count)
    {
        if (ClientActive())
            CmdRequestSplit(index, count);
    }

    public void RequestSwapCells(int indexFrom, int indexTo)
    {
        if (ClientActive())
            CmdRequestSwapCells(indexFrom, indexTo);
    }

    public void RequestMoveBetweenInventories(MoveBetweenInventoriesData data)
    {
        if (ClientActive())
            CmdRequestMoveBetweenInventories(data);
    }

    public void CloseInventory()
    {
        if (ClientActive())
            CmdCloseInventory();
    }

    [Command] private partial void CmdRequestMerge(int indexFrom, int indexTo);
    [Command] private partial void CmdRequestSplit(int index, uint count);
    [Command] private partial void CmdRequestSwapCells(int indexFrom, int indexTo);
    [Command] private partial void CmdRequestMoveBetweenInventories(MoveBetweenInventoriesData data);
    [Command] private partial void CmdCloseInventory();

    /// <summary>
    /// News that arrives while nobody has subscribed is lost, so subscribe before a container can
    /// open.
    /// </summary>
    [TargetRpc] private void TargetServerOpen(InventoryData data, EExternalInventoryType type) => ServerOpened?.Invoke(data, type);
    [TargetRpc] private void TargetRefreshInventory(InventoryData data) => Refreshed?.Invoke(data);
    [TargetRpc] private void TargetServerClose() => ServerClosed?.Invoke();
}

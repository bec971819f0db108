using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Talks with the people of the city.</summary>
public interface INetworkNpcProvider : INetworkProvider
{
    void RequestAction(uint npcId, string actionId);

    /// <param name="callback">Is told the id of the dialogue. A newer request takes its place.</param>
    void RequestDialog(uint npcId, Action<string> callback);

    void SendRemoteDialog(uint npcId, string dialogId, string nameKey);

    /// <summary>Somebody speaks to the player: their id, the id of the dialogue, and the key of their name.</summary>
    event Action<uint, string, string>? RemoteDialogReceived;
}

/// <inheritdoc cref="INetworkNpcProvider"/>
public sealed partial class NetworkNpcInteractionProvider : NetworkComponent, INetworkNpcProvider
{
    private readonly PendingCallback<string> _dialog = new();

    public event Action<uint, string, string>? RemoteDialogReceived;

    public void RequestAction(uint npcId, string actionId)
    {
        if (ClientActive())
            CmdRequestAction(npcId, actionId);
    }

    public void RequestDialog(uint npcId, Action<string> callback)
    {
        if (!ClientActive())
            return;

        _dialog.Replace(callback);
        CmdRequestDialog(npcId);
    }

    [ServerOnly] public partial void SendRemoteDialog(uint npcId, string dialogId, string nameKey);

    [Command] private partial void CmdRequestAction(uint npcId, string actionId);
    [Command] private partial void CmdRequestDialog(uint npcId);

    [TargetRpc] private void TargetRequestDialog(string dialogId) => _dialog.Complete(dialogId);

    [TargetRpc] private void TargetSendRemoteDialog(uint npcId, string dialogId, string nameKey) =>
        RemoteDialogReceived?.Invoke(npcId, dialogId, nameKey);
}

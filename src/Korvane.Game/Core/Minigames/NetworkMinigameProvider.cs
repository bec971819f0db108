using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Minigames;

/// <summary>Small games of skill that the server asks for and whose result it hears.</summary>
public interface INetworkMinigameProvider : INetworkProvider
{
    /// <summary>The kind, and what that kind wants to know, such as a crop.</summary>
    event Action<EMinigameType, int>? MinigameStarted;

    void FinishMinigame(bool success);
}

/// <inheritdoc cref="INetworkMinigameProvider"/>
public sealed partial class NetworkMinigameProvider : NetworkComponent, INetworkMinigameProvider
{
    public event Action<EMinigameType, int>? MinigameStarted;

    public void FinishMinigame(bool success)
    {
        if (ClientActive())
            CmdFinishMinigame(success);
    }

    [Command] private partial void CmdFinishMinigame(bool success);

    [TargetRpc] private void TargetStartMinigame(byte type, int payload) => MinigameStarted?.Invoke((EMinigameType)type, payload);
}

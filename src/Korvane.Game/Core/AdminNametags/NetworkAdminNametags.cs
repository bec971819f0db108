using Quillon.Network;

namespace Korvane.Game.Core.AdminNametags;

/// <summary>What only staff may know of the people in the city. Nobody else receives it.</summary>
public sealed partial class NetworkAdminNametags : NetworkComponent
{
    /// <summary>By the network id of the player. Filled by the server.</summary>
    public readonly SyncDictionary<uint, AdminNametagData> Players = new();

    /// <summary>From now on nothing more is told.</summary>
    public event Action<NetworkAdminNametags>? Stopped;

    protected override void OnStopClient() => Stopped?.Invoke(this);
}

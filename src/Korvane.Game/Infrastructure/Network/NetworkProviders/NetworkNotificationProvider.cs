using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Notices and alerts from the server.</summary>
public interface INetworkNotificationProvider : INetworkProvider;

public sealed partial class NetworkNotificationProvider : NetworkComponent, INetworkNotificationProvider;

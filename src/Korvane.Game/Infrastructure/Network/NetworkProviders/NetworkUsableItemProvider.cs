using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Things that are used up.</summary>
public interface INetworkUsableItemProvider : INetworkProvider;

public sealed partial class NetworkUsableItemProvider : NetworkComponent, INetworkUsableItemProvider;

using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>What administrators see and do.</summary>
public interface INetworkAdminProvider : INetworkProvider;

public sealed partial class NetworkAdminProvider : NetworkComponent, INetworkAdminProvider;

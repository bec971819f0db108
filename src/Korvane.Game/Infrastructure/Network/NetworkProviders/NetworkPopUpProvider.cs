using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Questions from the server.</summary>
public interface INetworkPopUpProvider : INetworkProvider;

public sealed partial class NetworkPopUpProvider : NetworkComponent, INetworkPopUpProvider;

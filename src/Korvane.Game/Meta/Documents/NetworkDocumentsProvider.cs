using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Meta.Documents;

/// <summary>Papers that are shown to others.</summary>
public interface INetworkDocumentsProvider : INetworkProvider;

public sealed partial class NetworkDocumentsProvider : NetworkComponent, INetworkDocumentsProvider;

using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Talks with the people of the city.</summary>
public interface INetworkNpcProvider : INetworkProvider;

public sealed partial class NetworkNpcInteractionProvider : NetworkComponent, INetworkNpcProvider;

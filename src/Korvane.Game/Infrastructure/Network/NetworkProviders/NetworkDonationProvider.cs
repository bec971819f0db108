using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>The premium shop and its cases.</summary>
public interface INetworkDonationProvider : INetworkProvider;

public sealed partial class NetworkDonationProvider : NetworkComponent, INetworkDonationProvider;

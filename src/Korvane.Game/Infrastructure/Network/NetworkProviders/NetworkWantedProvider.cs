using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>How much the police want a player.</summary>
public interface INetworkWantedProvider : INetworkProvider;

public sealed partial class NetworkWantedProvider : NetworkComponent, INetworkWantedProvider;

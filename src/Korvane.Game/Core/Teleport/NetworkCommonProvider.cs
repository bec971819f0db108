using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Teleport;

/// <summary>Where a player is: interiors, jail, teleports.</summary>
public interface INetworkCommonProvider : INetworkProvider;

public sealed partial class NetworkCommonProvider : NetworkComponent, INetworkCommonProvider;

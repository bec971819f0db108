using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Being knocked down, and what follows.</summary>
public interface INetworkDeathProvider : INetworkProvider;

public sealed partial class NetworkDeathProvider : NetworkComponent, INetworkDeathProvider;

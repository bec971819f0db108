using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Inventory;

/// <summary>The container that a player has opened.</summary>
public interface INetworkExternalInventoryProvider : INetworkProvider;

public sealed partial class NetworkExternalInventoryProvider : NetworkComponent, INetworkExternalInventoryProvider;

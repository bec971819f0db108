using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Inventory;

/// <summary>What a player carries and wears.</summary>
public interface INetworkPlayerInventoryProvider : INetworkProvider;

public sealed partial class NetworkPlayerInventoryProvider : NetworkComponent, INetworkPlayerInventoryProvider;

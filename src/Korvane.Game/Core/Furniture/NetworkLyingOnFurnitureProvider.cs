using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Furniture;

/// <summary>Beds and benches.</summary>
public interface INetworkLyingOnFurnitureProvider : INetworkProvider;

public sealed partial class NetworkLyingOnFurnitureProvider : NetworkComponent, INetworkLyingOnFurnitureProvider;

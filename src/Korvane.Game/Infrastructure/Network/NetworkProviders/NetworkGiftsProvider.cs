using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Gifts that wait for the player.</summary>
public interface INetworkGiftsProvider : INetworkProvider;

public sealed partial class NetworkGiftsProvider : NetworkComponent, INetworkGiftsProvider;

using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Nickname;

/// <summary>Whose name a player knows.</summary>
public interface INetworkFriendshipProvider : INetworkProvider;

public sealed partial class NetworkFriendshipProvider : NetworkComponent, INetworkFriendshipProvider;

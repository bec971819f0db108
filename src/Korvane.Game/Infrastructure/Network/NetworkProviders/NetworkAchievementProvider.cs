using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>What a player has achieved.</summary>
public interface INetworkAchievementProvider : INetworkProvider;

public sealed partial class NetworkAchievementProvider : NetworkComponent, INetworkAchievementProvider;

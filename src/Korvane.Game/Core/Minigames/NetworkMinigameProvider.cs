using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Minigames;

/// <summary>Small games of skill.</summary>
public interface INetworkMinigameProvider : INetworkProvider;

public sealed partial class NetworkMinigameProvider : NetworkComponent, INetworkMinigameProvider;

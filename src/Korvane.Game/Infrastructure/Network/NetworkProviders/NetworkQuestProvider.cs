using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>How far a player is in the quests.</summary>
public interface INetworkQuestProvider : INetworkProvider;

public sealed partial class NetworkQuestProvider : NetworkComponent, INetworkQuestProvider;

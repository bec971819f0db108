using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Chat lines, out and in.</summary>
public interface IChatNetworkProvider : INetworkProvider;

public sealed partial class ChatNetworkProvider : NetworkComponent, IChatNetworkProvider;

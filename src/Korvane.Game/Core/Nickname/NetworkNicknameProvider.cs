using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Nickname;

/// <summary>The name above a player's head.</summary>
public interface INetworkNicknameProvider : INetworkProvider;

public sealed partial class NetworkNicknameProvider : NetworkComponent, INetworkNicknameProvider;

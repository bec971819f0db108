using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Actions.Death;

/// <summary>Helping others up.</summary>
public interface INetworkReviveProvider : INetworkProvider;

public sealed partial class NetworkReviveProvider : NetworkComponent, INetworkReviveProvider;

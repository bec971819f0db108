using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.PlayerEffects;

/// <summary>What a blow or a shock does to a player.</summary>
public interface INetworkPlayerEffectProvider : INetworkProvider;

public sealed partial class NetworkPlayerEffectProvider : NetworkComponent, INetworkPlayerEffectProvider;

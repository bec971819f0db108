using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Guard duty.</summary>
public interface INetworkArmyFractionProvider : INetworkProvider;

public sealed partial class NetworkArmyFractionProvider : NetworkComponent, INetworkArmyFractionProvider;

using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>What the police do, and what is done to the arrested.</summary>
public interface INetworkPoliceFractionProvider : INetworkProvider;

public sealed partial class NetworkPoliceFractionProvider : NetworkComponent, INetworkPoliceFractionProvider;

using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Level, experience and the time to the next payday.</summary>
public interface INetworkExperienceProvider : INetworkProvider;

public sealed partial class NetworkExperienceProvider : NetworkComponent, INetworkExperienceProvider;

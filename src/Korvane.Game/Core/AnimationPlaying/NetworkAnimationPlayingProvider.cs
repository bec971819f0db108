using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.AnimationPlaying;

/// <summary>Gestures, and those that a player likes best.</summary>
public interface INetworkAnimationPlayingProvider : INetworkProvider;

public sealed partial class NetworkAnimationPlayingProvider : NetworkComponent, INetworkAnimationPlayingProvider;

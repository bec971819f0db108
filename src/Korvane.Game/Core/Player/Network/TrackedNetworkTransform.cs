using Korvane.Game.Infrastructure.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Shows a player where their own machine has them.</summary>
public sealed class TrackedNetworkTransform : ExtrapolatingNetworkTransform;

using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>Reports the marked places that the local player enters.</summary>
public interface INetworkTriggerPointDetector : INetworkSystem;

public sealed partial class NetworkTriggerPointDetector : NetworkComponent, INetworkTriggerPointDetector;

using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Fishing.System;

/// <summary>Rod, float and catch of a player.</summary>
public interface INetworkFishingSystem : INetworkSystem;

public sealed partial class NetworkFishingSystem : NetworkComponent, INetworkFishingSystem;

using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Reports the blows that the local player lands.</summary>
public interface INetworkHitter : INetworkSystem;

public sealed partial class NetworkHitter : NetworkComponent, INetworkHitter;

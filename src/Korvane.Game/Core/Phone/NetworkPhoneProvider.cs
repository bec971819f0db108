using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Phone;

/// <summary>Calls and messages.</summary>
public interface INetworkPhoneProvider : INetworkProvider;

public sealed partial class NetworkPhoneProvider : NetworkComponent, INetworkPhoneProvider;

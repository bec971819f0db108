using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Owned vehicles and their parking places.</summary>
public interface INetworkVehicleOwnershipProvider : INetworkProvider;

public sealed partial class NetworkVehicleOwnershipProvider : NetworkComponent, INetworkVehicleOwnershipProvider;

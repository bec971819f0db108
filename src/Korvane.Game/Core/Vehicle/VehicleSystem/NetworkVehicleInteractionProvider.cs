using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Getting in and out, engine, locks and papers.</summary>
public interface INetworkVehicleInteractionProvider : INetworkProvider;

public sealed partial class NetworkVehicleInteractionProvider : NetworkComponent, INetworkVehicleInteractionProvider;

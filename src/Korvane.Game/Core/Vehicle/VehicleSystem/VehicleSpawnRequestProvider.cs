using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Vehicles for developers.</summary>
public sealed partial class VehicleSpawnRequestProvider : NetworkComponent;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Where the camera circles around a vehicle, in metres.</summary>
public readonly record struct VehicleCameraOrbit(float Height, float Radius);

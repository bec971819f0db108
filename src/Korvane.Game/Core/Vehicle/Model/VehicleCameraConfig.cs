namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Metres above and behind the point that the camera follows.</summary>
/// <param name="LeastRadius">Nearer, one would see little but the vehicle.</param>
public readonly record struct VehicleCameraOrbit(float Height, float Radius, float LeastRadius);

public sealed record VehicleCameraConfig(VehicleCameraOrbit Orbit)
{
    public static VehicleCameraOrbit DefaultLightOrbit { get; } = new(0, 5.5f, 3.3f);
    public static VehicleCameraOrbit DefaultMediumOrbit { get; } = new(0.5f, 7.5f, 4.5f);
    public static VehicleCameraOrbit DefaultHugeOrbit { get; } = new(1, 10, 8.5f);
}

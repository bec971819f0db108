namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Metres above and behind the point that the camera follows.</summary>
public readonly record struct VehicleCameraOrbit(float Height, float Radius);

public sealed record VehicleCameraConfig(VehicleCameraOrbit Orbit)
{
    public static VehicleCameraOrbit DefaultLightOrbit { get; } = new(0, 5.5f);
    public static VehicleCameraOrbit DefaultMediumOrbit { get; } = new(0.5f, 7.5f);
    public static VehicleCameraOrbit DefaultHugeOrbit { get; } = new(1, 10);
}

using Korvane.Game.Core.Intersection;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Parameters;
using Korvane.Game.Core.Vehicle.Sound;
using Korvane.Game.Infrastructure.Enums;
using Quillon.Assets;

namespace Korvane.Game.Core.Vehicle.Model;

public enum EVehicleType
{
    Car = 0,
    Moto = 1,
}

/// <summary>The number of a vehicle model, which is all that the server says about how a vehicle looks and drives.</summary>
public readonly record struct CarIdRef(uint Id);

/// <summary>Everything about one model, car or motorcycle.</summary>
public sealed record CarConfig
{
    public EVehicleType Type { get; init; }
    public ELicense License { get; init; } = ELicense.DriverB;
    public required CarIdRef Ref { get; init; }

    /// <summary>A text key.</summary>
    public required string Name { get; init; }

    /// <summary>Leads to a <see cref="VehicleIconConfig"/>.</summary>
    public AssetReference IconConfigRef { get; init; }

    /// <summary>Leads to a <see cref="VehicleVisualModelConfig"/>.</summary>
    public AssetReference VisualModelConfigRef { get; init; }

    public VehicleParameters Parameters { get; init; }

    /// <summary>Encloses the vehicle, in its own space.</summary>
    public BoxBoundsData LocalBounds { get; init; }

    public required VehicleControlConfig ControlConfig { get; init; }

    /// <summary>Null leaves the vehicle silent.</summary>
    public CarSoundConfig? SoundConfig { get; init; }

    public VehicleCameraConfig? CameraConfig { get; init; }

    /// <summary>Seats and doors: what the server has to know of the model.</summary>
    public required VehicleLayout Layout { get; init; }

    public VehicleModelConfig? ModelConfig { get; init; }
}

/// <summary>All models, of the project's scope.</summary>
public sealed record VehicleConfigsContainer
{
    public IReadOnlyList<CarConfig> ModelConfigs { get; init; } = [];
}

using Korvane.Game.Core.Vehicle.PaintColor;
using Korvane.Game.Core.Vehicle.Sound;
using Korvane.Game.Infrastructure.Enums;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>The look of a vehicle and the facts of its model.</summary>
public interface IVehicleModel
{
    int MaxSpeed { get; }
    int MaxFuel { get; }
    EVehicleFuelType FuelType { get; }
    ELicense License { get; }
    IVehicle Vehicle { get; }

    /// <summary>A text key.</summary>
    string Name { get; }

    uint ModelId { get; }
    Color Color { get; }
    VehiclePaint Paint { get; }
    VehicleCameraConfig? CameraConfig { get; }
    CarSoundConfig? SoundConfig { get; }

    /// <summary>The vehicle is lost when water reaches it.</summary>
    Vector3 GetSinkPoint();

    /// <summary>Builds the model and calls back when it stands.</summary>
    void SetupModel(Action? onComplete);
}

using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Core.Vehicle.EmissionLight;

public interface IEmissionLightController : ICustomInitializable
{
    /// <summary>What blinks now: the driver's choice, or all lamps when the doors are locked or opened.</summary>
    EIndicatorsState IndicatorsState { get; }

    /// <summary>Seconds from dark to bright, and as many back.</summary>
    float IndicateTime { get; }

    /// <summary>Rises to that time and falls again.</summary>
    float IndicatorsTimer { get; }

    IReadOnlyList<VehicleEmissionLight> GetAllLights();
}

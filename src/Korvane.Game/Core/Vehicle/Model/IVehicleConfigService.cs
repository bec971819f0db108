/*
 * Finds vehicle models by number in a dictionary that is filled when the configs of the project's
 * scope are loaded. Until then it is empty: the count is 0, TryGetModelConfig returns false and
 * GetModelConfig throws.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Infrastructure.ConfigService;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>All vehicle models by their numbers.</summary>
public interface IVehicleConfigService
{
    /// <summary>Throws for a number without a model.</summary>
    CarConfig GetModelConfig(uint modelId);

    IReadOnlyCollection<CarConfig> GetModelConfigs();
    bool TryGetModelConfig(uint modelId, [NotNullWhen(true)] out CarConfig? config);
    int GetVehiclesCount();
}

public sealed class VehicleConfigService : IVehicleConfigService
{
    private Dictionary<uint, CarConfig> _models = [];

    /// <summary>
    /// Numbers must be unique in the container, since ToDictionary throws on a repeated key. The
    /// callback swaps in a whole new dictionary.
    /// </summary>
    public VehicleConfigService(IConfigService configs) => configs.GetOnProjectScopeLoaded<VehicleConfigsContainer>(
        container => _models = container.ModelConfigs.ToDictionary(model => model.Ref.Id));

    public CarConfig GetModelConfig(uint modelId) => _models[modelId];
    public IReadOnlyCollection<CarConfig> GetModelConfigs() => _models.Values;

    public bool TryGetModelConfig(uint modelId, [NotNullWhen(true)] out CarConfig? config) =>
        _models.TryGetValue(modelId, out config);

    public int GetVehiclesCount() => _models.Count;
}

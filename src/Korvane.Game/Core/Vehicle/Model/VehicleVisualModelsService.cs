/*
 * Loads display models through the asset cache and keeps them by id, hidden, until a caller
 * fetches one with TryGetModel. CreateModelsAsync and ReleaseModels share the map and a counter
 * that each release raises, so a creation still waiting for an asset notices that it is outdated
 * and stops. Configs are acquired in the name of the service itself, which lets one Release call
 * give them all back.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.UI.ColorPicker;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>Vehicles that only stand there to be looked at, as in a showroom.</summary>
public sealed class VehicleVisualModelsService(AssetCacheService assets, IVehicleConfigService configs) : IDisposable
{
    private readonly Dictionary<uint, (GameObject Object, VehicleVisualModelConfig Config)> _models = [];
    private int _creation; // the newest one wins

    /// <summary>Makes them hidden, one after the other, in place of those that were there before.</summary>
    public async Task CreateModelsAsync(IReadOnlyList<uint> modelIds, GameObject parent)
    {
        ReleaseModels();
        var creation = _creation;
        foreach (var id in modelIds.Distinct())
        {
            var config = await assets.AcquireAsync<VehicleVisualModelConfig>(this, configs.GetModelConfig(id).VisualModelConfigRef);
            // The map may belong to a newer call after the await, so adding to it would mix two
            // sets.
            if (creation != _creation)
                return; // the player has left meanwhile
            if (config is null)
                throw new InvalidDataException($"Model {id} has nothing to show");

            var model = config.ModelPrefab.Spawn(parent);
            model.Active = false;
            _models.Add(id, (model, config));
        }
    }

    public bool TryGetModel(uint modelId, [NotNullWhen(true)] out GameObject? model) =>
        (model = _models.GetValueOrDefault(modelId).Object) is not null;

    public void SetModelColor(uint modelId, Color color)
    {
        if (_models.TryGetValue(modelId, out var model))
            model.Config.PaintMaterial.BaseColor = color;
    }

    public void ReleaseModels()
    {
        _creation++;
        foreach (var (model, config) in _models.Values)
        {
            // The colour sits on the config's material, not on the spawned object, so destroying
            // the object wouldn't undo it.
            config.PaintMaterial.BaseColor = ColorLimits.Default.Clamp(Color.White);
            model.Destroy();
        }

        _models.Clear();
        assets.Release(this);
    }

    public void Dispose() => ReleaseModels();
}

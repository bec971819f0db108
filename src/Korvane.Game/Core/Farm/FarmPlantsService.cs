/*
 * Shows a plant for the points of each active farm and keeps it in step with the farm's data.
 * Activation warms the templates, creates what already grows there and then listens to the farm's
 * events; deactivation undoes this. A template that is at hand is spawned at once, otherwise a
 * detached load spawns it later if farm and point are still there and no other plant has taken the
 * id. Both maps are shared by these paths, so each of them has to cope with an id that has no
 * visual yet.
 */
using Korvane.Game.Core.Triggers;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Assets;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Farm;

/// <summary>Grows the plants of the farm that the player is on. Their templates stay loaded as long as the farm is active.</summary>
public sealed class FarmPlantsService(
    FarmService farms, GameConfig<FarmPointVisualConfig> config, AssetCacheService assetCache, TriggersParentService triggersParent,
    FrameTasks tasks, RandomSource random) : IScopeStart, IDisposable
{
    private readonly Dictionary<string, FarmPlantVisual> _visualsMap = []; // by the point's id
    private readonly Dictionary<NetworkFarm, HashSet<string>> _subscribedFarms = []; // with all points shown, since a cleared list names none

    private GameObject Parent
    {
        get
        {
            // Made on first use and kept, so all plants hang under one holder.
            if (field is null)
                triggersParent.Parent.Add(field = new GameObject("Farm"));
            return field;
        }
    }

    public void OnScopeStart()
    {
        farms.FarmActivated += OnFarmActivated;
        farms.FarmDeactivated += OnFarmDeactivated;
        // A farm may have become active before the subscription above, and its event won't come
        // again.
        foreach (var farm in farms.ActiveFarms.ToArray())
            OnFarmActivated(farm);
    }

    public void Dispose()
    {
        farms.FarmActivated -= OnFarmActivated;
        farms.FarmDeactivated -= OnFarmDeactivated;
        foreach (var visual in _visualsMap.Values.Where(static visual => !visual.IsDestroyed))
            visual.Object.Destroy(); // nobody sees them shrink
        // Emptied before the farms are let go: OnFarmDeactivated calls RemovePlantVisual for each
        // point, which then finds nothing to shrink.
        _visualsMap.Clear();
        foreach (var farm in _subscribedFarms.Keys.ToArray())
            OnFarmDeactivated(farm);
    }

    private void OnFarmActivated(NetworkFarm farm)
    {
        // The event and the loop in OnScopeStart may both bring the same farm; a second
        // subscription would handle each change twice.
        if (!_subscribedFarms.TryAdd(farm, []))
            return;

        // Not awaited, so the loop below may come before the templates; CreatePlantVisual then
        // waits for its own.
        tasks.Detach(assetCache.WarmAsync<Template>(farm, [.. config.Value.PlantVisuals.Values]));
        foreach (var (id, data) in farm.PointVisuals)
            CreatePlantVisual(farm, id, data);
        farm.PlantVisualAdded += CreatePlantVisual;
        farm.PlantVisualChanged += OnPlantVisualChanged;
        farm.PlantRemoved += RemovePlantVisual;
    }

    private void OnFarmDeactivated(NetworkFarm farm)
    {
        // Taken out first, so a load that ends later finds no entry for the farm and spawns
        // nothing.
        if (!_subscribedFarms.Remove(farm, out var points))
            return;

        farm.PlantVisualAdded -= CreatePlantVisual;
        farm.PlantVisualChanged -= OnPlantVisualChanged;
        farm.PlantRemoved -= RemovePlantVisual;
        foreach (var id in points)
            RemovePlantVisual(id);
        assetCache.Release(farm);
    }

    private void CreatePlantVisual(NetworkFarm farm, string id, FarmPointVisualData data)
    {
        RemovePlantVisual(id);
        // Noted even if nothing is spawned now, because a load may still bring a plant that has to
        // go with the farm.
        _subscribedFarms[farm].Add(id);
        if (!config.Value.PlantVisuals.TryGetValue(farm.GetCropType(data.FieldIndex), out var reference))
            return;

        if (assetCache.TryAcquire<Template>(farm, reference, out var template))
            Spawn(template, id, data);
        else
            tasks.Detach(LoadThenSpawnAsync(farm, id, reference));
    }

    private async Task LoadThenSpawnAsync(NetworkFarm farm, string id, AssetReference reference)
    {
        // Meanwhile the player may have left, and somebody may have picked or planted something else there.
        if (await assetCache.AcquireAsync<Template>(farm, reference) is { } template && _subscribedFarms.ContainsKey(farm)
            && !_visualsMap.ContainsKey(id) && farm.PointVisuals.TryGetValue(id, out var data))
            Spawn(template, id, data);
    }

    private void Spawn(Template template, string id, FarmPointVisualData data)
    {
        var plant = template.Spawn(Parent, built => built.Transform.SetPose(data.Position, Rotations.FromEuler(0, random.RangeInclusive(0, 360), 0)));
        var visual = _visualsMap[id] = plant.Get<FarmPlantVisual>();
        visual.SetState(data.State);
    }

    private void OnPlantVisualChanged(NetworkFarm farm, string id, FarmPointVisualData data)
    {
        // While the template is loading there is nothing to update: LoadThenSpawnAsync reads the
        // point afresh and gets the latest state.
        if (!_visualsMap.TryGetValue(id, out var visual))
            return;

        // Another crop needs another template, so the plant is replaced and not just given a new
        // state.
        if (farm.GetCropType(data.FieldIndex) == visual.CropType)
            visual.SetState(data.State);
        else
            CreatePlantVisual(farm, id, data);
    }

    private void RemovePlantVisual(string id)
    {
        // The id is free at once, even while the old object is still shrinking, so a new plant can
        // take it.
        if (_visualsMap.Remove(id, out var visual) && !visual.IsDestroyed)
            visual.Remove();
    }
}

/*
 * Logs the faults of the configured furniture list, then opens one trigger group and starts
 * spawning each table's zones into it, until Dispose removes the group.
 */
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Core.Furniture;

public sealed record FurnitureSpawnerConfig
{
    public string TriggersParentName { get; init; } = "Furniture";
    public FurnitureList FurnitureList { get; init; } = new(new(default, []), []);
}

/// <summary>Puts a place to lie down onto every bed of the city.</summary>
public sealed class FurnitureSpawner(GameConfig<FurnitureSpawnerConfig> config, TriggersSpawner spawner)
    : IGameScopeInitializable, IDisposable
{
    /// <summary>
    /// Set by Initialize; Dispose needs it to name the group.
    /// </summary>
    private int _group = -1;

    public void Initialize()
    {
        foreach (var fault in config.Value.FurnitureList.Validate())
            Log.Error(fault);

        _group = spawner.CreateNewGroupZones(config.Value.TriggersParentName);
        // Not awaited, so Initialize can return before the zones stand. Faults logged above don't
        // stop the spawning.
        foreach (var table in config.Value.FurnitureList.All)
            spawner.SpawnTriggerZonesAsync(_group, table.Prefab, table.ZonesData).Forget();
    }

    public void Dispose() => spawner.RemoveTriggersGroup(_group);
}

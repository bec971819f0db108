using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Core.Furniture;

public sealed record FurnitureSpawnerConfig
{
    public string TriggersParentName { get; init; } = "Furniture";
    public required FurnitureList FurnitureList { get; init; }
}

/// <summary>Puts a place to lie down onto every bed of the city.</summary>
public sealed class FurnitureSpawner : IGameScopeInitializable, IDisposable
{
    private readonly TriggersSpawner _spawner;
    private FurnitureSpawnerConfig? _config;
    private int _group = -1;

    public FurnitureSpawner(IConfigService configs, TriggersSpawner spawner)
    {
        _spawner = spawner;
        configs.GetOnGameScopeLoaded<FurnitureSpawnerConfig>(config => _config = config);
    }

    public void Initialize()
    {
        if (_config is null)
            return;

        foreach (var fault in _config.FurnitureList.Validate())
            Log.Error(fault);

        _group = _spawner.CreateNewGroupZones(_config.TriggersParentName);
        foreach (var table in _config.FurnitureList.All)
            _spawner.SpawnTriggerZonesAsync(_group, table.Prefab, table.ZonesData).Forget();
    }

    public void Dispose() => _spawner.RemoveTriggersGroup(_group);
}

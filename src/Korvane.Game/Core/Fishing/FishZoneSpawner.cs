/*
 * Builds the fishing spots from the config, one prefab instance for each trigger, under a holder
 * for each zone. Initialize starts this detached and the spots load one after another, so Dispose
 * may come in between. _isDisposed tells the waiting method so, and _triggers lists the spots that
 * Dispose has to give back.
 */
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Tasks;

namespace Korvane.Game.Core.Fishing;

/// <summary>Sets up the spots at which somebody can fish. Their signs stand on the maps like those of all places.</summary>
public sealed class FishZoneSpawner(
    IFactory factory, TriggersParentService triggersService, GameConfig<FishZoneSpawnerConfig> config, FrameTasks tasks)
    : IGameScopeInitializable, IDisposable
{
    private readonly List<IFishingTriggerZone> _triggers = [];
    private bool _isDisposed;

    public void Initialize() => tasks.Detach(SpawnFishingZoneAsync());

    public void Dispose()
    {
        _isDisposed = true;
        foreach (var spot in _triggers)
        {
            // A spot may already have been destroyed with its parent; only living ones go back to
            // the factory.
            if (!spot.Object.IsDestroyed)
                factory.ReleaseInstance(spot.Object);
        }

        _triggers.Clear();
    }

    private async Task SpawnFishingZoneAsync()
    {
        var container = new GameObject(config.Value.TriggersContainerName);
        triggersService.Parent.Add(container);
        foreach (var zone in config.Value.ZoneConfigs)
        {
            var holder = new GameObject(zone.Name + config.Value.TriggersContainerPostfix);
            container.Add(holder);
            for (var i = 0; i < zone.Triggers.Count; i++)
            {
                var spot = await factory.InstantiateAsync<IFishingTriggerZone>(config.Value.Prefab, holder);
                if (_isDisposed)
                {
                    factory.ReleaseInstance(spot?.Object); // the city was left while it was loading
                    return;
                }

                // A spot that failed to load is left out, and the others still come.
                if (spot is null)
                    continue;

                var trigger = zone.Triggers[i];
                // The name counts from zero within the zone, so the first spot of "Pier" is
                // "Pier_0"; it is independent of trigger.Id.
                spot.Initialize(zone.Id, trigger.Id, $"{zone.Name}_{i}");
                spot.SetPositionAndRotation(trigger.Point.Position, trigger.Point.Rotation);
                spot.SetTriggerSize(trigger.Scale);
                // Nothing is awaited between the check of _isDisposed and this line, so each spot
                // is released either there or by Dispose.
                _triggers.Add(spot);
            }
        }
    }
}

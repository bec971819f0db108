/*
 * Loads prefabs one after another below a parent object for each group and sets each up from its
 * row of a table. A caller first creates a group, then spawns into it by its number, and later
 * removes it with that number. The dictionary of parents is also the sign between these steps:
 * once a group is out of it, a spawn that is still loading gives up.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Meta.Shared;
using Quillon.Assets;

namespace Korvane.Game.Core.Triggers.TriggerZones;

/// <summary>Sets up the zones and markers of a feature's table as one group, and removes them all at once.</summary>
public sealed class TriggersSpawner(IFactory factory, TriggersParentService triggersService)
{
    private readonly Dictionary<int, GameObject> _groupParents = [];
    private int _nextGroupId;

    public int CreateNewGroupZones(string name) => CreateNewGroup(name);

    public int CreateNewGroupTriggers(string name) => CreateNewGroup(name);

    /// <summary>For callers that don't wait. Nothing happens for a group that isn't there.</summary>
    public void SpawnTriggerZones(int group, AssetReference prefab, IReadOnlyList<ClientZoneData> zones,
        Action<IReadOnlyList<ITriggerZone>?>? spawned = null, CancellationToken token = default)
    {
        // A group missing at the start means no callback at all; one removed during loading calls
        // back with null. After a cancellation the await throws, so the callback is skipped.
        if (_groupParents.ContainsKey(group))
            SpawnThenTellAsync().Forget();

        async Task SpawnThenTellAsync()
        {
            var standing = await SpawnTriggerZonesAsync(group, prefab, zones, token);
            spawned?.Invoke(standing);
        }
    }

    /// <summary>Null when the group is gone before all of them stand.</summary>
    public Task<IReadOnlyList<ITriggerZone>?> SpawnTriggerZonesAsync(
        int group, AssetReference prefab, IReadOnlyList<ClientZoneData> zones, CancellationToken token = default) =>
        SpawnAsync<ITriggerZone, ClientZoneData>(group, prefab, zones, static (zone, data) =>
        {
            zone.Initialize(data.Id, data.Name);
            zone.SetPositionAndRotation(data.Point.Position, data.Point.Rotation);
            zone.SetTriggerSize(data.Scale);
        }, token);

    /// <inheritdoc cref="SpawnTriggerZonesAsync"/>
    public Task<IReadOnlyList<ITriggerMarker>?> SpawnTriggersAsync(
        int group, AssetReference prefab, IReadOnlyList<TriggerData> triggers, CancellationToken token = default) =>
        SpawnAsync<ITriggerMarker, TriggerData>(group, prefab, triggers, static (marker, data) =>
        {
            marker.Transform.SetPose(data.Point.Position, data.Point.Rotation);
            marker.Transform.LocalScale = data.Scale;
            if (marker is IIdTriggerMarker known)
                known.Id = data.Id;
        }, token);

    public void RemoveTriggersGroup(int group)
    {
        // Taken out before anything is released, so that a spawn still waiting finds the group
        // gone.
        if (!_groupParents.Remove(group, out var parent))
            return;

        // A copy, so that the loop survives a release that takes the child from its parent.
        foreach (var trigger in parent.Children.ToArray())
            factory.ReleaseInstance(trigger);
        parent.Destroy();
    }

    private int CreateNewGroup(string name)
    {
        var parent = new GameObject(name);
        triggersService.Parent.Add(parent);
        _groupParents.Add(_nextGroupId, parent);
        // Numbers count up from 0 and aren't given out again, so a late spawn can't land in a
        // newer group.
        return _nextGroupId++;
    }

    private async Task<IReadOnlyList<TMarker>?> SpawnAsync<TMarker, TData>(int group, AssetReference prefab,
        IReadOnlyList<TData> table, Action<TMarker, TData> setUp, CancellationToken token) where TMarker : class
    {
        if (!_groupParents.TryGetValue(group, out var parent))
            return null;

        var spawned = new List<(GameObject Object, TMarker Marker)>();
        foreach (var data in table)
        {
            // An instance that is null or already destroyed is left out, so the result can be
            // shorter than the table: 5 rows with one lost give 4 markers, and indexes no longer
            // match.
            if (await factory.InstantiateAsync<GameObject>(prefab, parent) is { IsDestroyed: false } trigger)
            {
                spawned.Add((trigger, trigger.Get<TMarker>()));
                setUp(spawned[^1].Marker, data);
            }

            // Asked after each await, since the group may go or the token be cancelled while a
            // prefab loads.
            if (!token.IsCancellationRequested && _groupParents.ContainsKey(group))
                continue;

            foreach (var (thing, _) in spawned)
                factory.ReleaseInstance(thing);
            // Cancellation throws, even if the group is gone too; null means only the missing
            // group.
            token.ThrowIfCancellationRequested();
            return null;
        }

        return spawned.ConvertAll(static pair => pair.Marker);
    }
}

/*
 * Keeps one spawned marker for each id that the server adds, and reports to the server when the
 * player enters one. Detected markers and those that wait for a key press both end in OnEntered,
 * which sends once or, for a marker with Retry, starts a loop. Both ways pass through TrySend,
 * where a feature may claim the id. The markers and the running loops are kept under the same ids,
 * so removing a trigger also ends its loop.
 */
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Triggers;

/// <summary>Sets up the triggers that the server gives to this player only, and tells it who enters them.</summary>
public sealed class LocalTriggerService(
    GameConfig<LocalTriggerServiceConfig> config, Own<INetworkTriggerPointDetector> triggers, Own<ITriggerDetector> detector, FrameTasks tasks,
    TriggersParentService triggersParentService, TriggerInteractionService triggerInteractionService)
    : IScopeStart, IDisposable
{
    private readonly Dictionary<string, LocalTriggerMarker> _triggerMarkersMap = [];
    /// <summary>
    /// Has an entry only while a loop runs for the id; the source also tells that loop from a newer
    /// one.
    /// </summary>
    private readonly Dictionary<string, CancellationTokenSource> _pendingSends = [];
    private readonly List<Func<string, bool>> _sendInterceptors = [];
    private readonly List<Func<string, string?>> _offers = [];

    public void OnScopeStart()
    {
        triggerInteractionService.AddInteractionHandler<LocalInteractionTriggerMarker>(EInteractionController.Player, OnEntered);
        triggers.Follow(line => line.TriggerAdded += Add, line => line.TriggerAdded -= Add);
        triggers.Follow(line => line.TriggerRemoved += Remove, line => line.TriggerRemoved -= Remove);
        detector.Follow(near => near.GetHandler(typeof(LocalTriggerMarker)).Added += OnEntered, near => near.GetHandler(typeof(LocalTriggerMarker)).Added -= OnEntered);
    }

    public void Dispose()
    {
        // The keys are copied first because StopRepeating takes entries out of the dictionary on
        // the way.
        foreach (var id in _pendingSends.Keys.ToArray())
            StopRepeating(id);
        triggerInteractionService.RemoveInteractionHandler<LocalInteractionTriggerMarker>(EInteractionController.Player, OnEntered);
    }

    /// <summary>A feature answers true for the ids that it reports itself, when their time has come.</summary>
    public void AddSendInterceptor(Func<string, bool> interceptor) => _sendInterceptors.Add(interceptor);

    public void RemoveSendInterceptor(Func<string, bool> interceptor) => _sendInterceptors.Remove(interceptor);

    /// <summary>A feature names what a press would do now; null for ids of others.</summary>
    public void AddOffers(Func<string, string?> offers) => _offers.Add(offers);

    public void RemoveOffers(Func<string, string?> offers) => _offers.Remove(offers);

    /// <summary>
    /// Asks neither the map nor the interceptors, so a feature that claimed an id can report it
    /// through here later. Without a connection to the provider nothing is sent.
    /// </summary>
    public void SendTriggerEntered(string id) => triggers.Value?.TriggerEntered(id);

    private void Add(TriggerNetworkData data)
    {
        Remove(data.Id); // the newer order counts
        var trigger = config.Value.PrefabsMap[data.Type].Spawn(triggersParentService.Parent, built =>
        {
            built.Transform.SetPose(data.Position, Quaternion.Identity);
            var marker = built.Get<LocalTriggerMarker>();
            (marker.Id, marker.Retry) = (data.Id, data.Retry);
            (marker as LocalInteractionTriggerMarker)?.FindOffer = FindOffer;
        });
        _triggerMarkersMap[data.Id] = trigger.Get<LocalTriggerMarker>();
    }

    private void Remove(string id)
    {
        StopRepeating(id);
        if (_triggerMarkersMap.Remove(id, out var marker))
            marker.Object.Destroy();
    }

    private string? FindOffer(string id)
    {
        // Features are asked in the order in which they were added, and the first answer that is
        // not null wins. If there is none, the marker falls back to the caption of its point.
        for (var i = 0; i < _offers.Count; i++)
        {
            if (_offers[i](id) is { } offer)
                return offer;
        }

        return null;
    }

    private void OnEntered(ITriggerMarker entered)
    {
        var marker = (LocalTriggerMarker)entered;
        if (!marker.Retry)
        {
            TrySend(marker.Id);
            return;
        }

        // Entering again cancels the old loop before a new one starts, so that two do not report
        // the same id.
        StopRepeating(marker.Id);
        var repeating = _pendingSends[marker.Id] = new();
        tasks.Detach(SendAgainAndAgainAsync(marker, repeating));
    }

    /// <summary>False once the trigger is gone, or when a feature takes care of it.</summary>
    private bool TrySend(string id)
    {
        // The interceptors are asked only about ids that still have a marker. In the loop below,
        // false also ends the repeating, so a claimed id is not tried again until the next entry.
        if (!_triggerMarkersMap.ContainsKey(id) || _sendInterceptors.Exists(isClaimed => isClaimed(id)))
            return false;

        SendTriggerEntered(id);
        return true;
    }

    private async Task SendAgainAndAgainAsync(LocalTriggerMarker marker, CancellationTokenSource repeating)
    {
        var inside = detector.Value!.GetHandler(marker.GetType());
        // Sends first and waits afterwards. At the default 0.25 seconds, a player who leaves after
        // 0.6 has caused reports at about 0, 0.25 and 0.5; the look at 0.75 finds them gone.
        while (TrySend(marker.Id))
        {
            // Whoever cancelled through StopRepeating has already taken the entry out, so nothing
            // is left to tidy.
            if (!await tasks.Delay(config.Value.SendRetryInterval, repeating.Token).Quietly())
                return;
            if (!inside.Contains(marker))
                break;
        }

        // Compares the source, so that the end of this loop cannot stop a newer one under the same
        // id.
        if (_pendingSends.GetValueOrDefault(marker.Id) == repeating)
            StopRepeating(marker.Id);
    }

    private void StopRepeating(string id)
    {
        // For an id without a loop, as when a trigger is first added, nothing is removed and
        // repeating is null.
        _pendingSends.Remove(id, out var repeating);
        repeating.CancelAndDispose();
    }
}

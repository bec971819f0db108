/*
 * Runs guard duty on the soldier's own client, with the server deciding each step. After
 * RequestGuardDuty the provider may raise GuardPointRequested, upon which triggers and pointers
 * for the posts are set up. Entering a trigger sends its id, and GuardConfirmed brings the watch,
 * which is kept in _post while the markers go away. GuardStoped ends the watch. ClearGuardPoints
 * is the one place that undoes what loading has set up.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Notification;
using Quillon.Tasks;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>A soldier's watch: asks for one, leads to the free posts, and reports from the one that was taken.</summary>
public sealed class ArmyGuardService : IDisposable
{
    private readonly TriggersSpawner _spawner;
    private readonly DestinationPointerService _pointers;
    private readonly INotificationService _notices;
    private readonly GameConfig<ArmyGuardServiceConfig> _config;
    private readonly FrameTasks _tasks;
    private readonly Own<INetworkArmyFractionProvider> _army;
    private readonly Own<ITriggerDetector> _detector;
    private CancellationTokenSource? _loading; // null while no posts are shown
    /// <summary>
    /// The trigger group of the posts on show, or null when there is none to remove.
    /// </summary>
    private int? _group;
    private GuardPostData? _post; // null without a watch

    public ArmyGuardService(TriggersSpawner spawner, Own<IPlayer> soldier, Own<INetworkArmyFractionProvider> army, Own<ITriggerDetector> detector,
        GameConfig<ArmyGuardServiceConfig> config, DestinationPointerService pointers, INotificationService notices, FrameTasks tasks)
    {
        (_spawner, _army, _detector, _pointers, _notices, _config, _tasks) = (spawner, army, detector, pointers, notices, config, tasks);
        army.Follow(line => line.GuardPointRequested += OnGuardPointRequested, line => line.GuardPointRequested -= OnGuardPointRequested);
        army.Follow(line => line.GuardConfirmed += OnGuardConfirmed, line => line.GuardConfirmed -= OnGuardConfirmed);
        army.Follow(line => line.GuardStoped += OnGuardStoped, line => line.GuardStoped -= OnGuardStoped);
        soldier.Follow(player => player.LocalPlayerStopped += ClearGuardPoints, player => player.LocalPlayerStopped -= ClearGuardPoints);
    }

    /// <summary>The soldier wants to tell how things are at this post.</summary>
    public event Action<GuardPostData>? GuardReportRequested;

    /// <summary>
    /// Looked up at each use, as the detector can be absent; then subscribing and unsubscribing do
    /// nothing.
    /// </summary>
    private ITriggersHandler? Posts => _detector.Value?.GetHandler(typeof(ArmyGuardTrigger));

    public void Dispose() => ClearGuardPoints();

    public void RequestGuardDuty() => _army.Value?.RequestGuardDuty();
    public void LeaveGuardDuty() => _army.Value?.LeaveGuardDuty();
    public void SetReportCode(EGuardDutyCode code) => _army.Value?.SetGuardReportCode(code);

    /// <summary>Nothing without a post.</summary>
    public void ShowReportView()
    {
        // The pattern copies the post into a local that is not null, which the event then carries.
        if (_post is { } post)
            GuardReportRequested?.Invoke(post);
    }

    private void OnGuardPointRequested()
    {
        ClearGuardPoints(); // asked twice, they stand there once
        _loading = new CancellationTokenSource();
        LoadSentinelPointsAsync(_loading.Token).Forget();
    }

    private async Task LoadSentinelPointsAsync(CancellationToken token)
    {
        var group = _spawner.CreateNewGroupTriggers(_config.Value.GroupName);
        // Kept before the spawning is awaited, so that ClearGuardPoints can remove the group even
        // if it runs while the triggers are still loading.
        _group = group;
        // Without markers there is nothing to listen to or point at, so loading ends here.
        if (await _spawner.SpawnTriggersAsync(group, _config.Value.TriggerPrefab, _config.Value.GuardPoints, token) is not { } markers)
            return;

        Posts?.Added += OnPlayerEntered;
        await _tasks.NextFrame(token: token); // by then they have come to the ground
        _pointers.SetPointers(typeof(ArmyGuardService), [.. markers.Select(static marker => marker.Position)]);
    }

    /// <summary>
    /// The cast relies on Posts being the handler for ArmyGuardTrigger. Only the id is sent; the
    /// watch itself begins with GuardConfirmed.
    /// </summary>
    private void OnPlayerEntered(ITriggerMarker marker) => _army.Value?.SetGuardPoint(((ArmyGuardTrigger)marker).Id);

    private void OnGuardConfirmed(GuardPostData post)
    {
        // Clearing takes away the markers and pointers but leaves _post, which ShowReportView
        // needs for the whole watch.
        _post = post;
        ClearGuardPoints();
        _notices.AddNotification(_config.Value.GuardConfirmedNotification);
    }

    private void OnGuardStoped(EGuardStopReason reason)
    {
        _post = null;
        ClearGuardPoints();
        // A reason without an entry in the config ends the watch without a word.
        if (_config.Value.GuardStopNotifications.TryGetValue(reason, out var notice))
            _notices.AddNotification(notice);
    }

    /// <summary>
    /// May run at any time and more than once: removing a handler that isn't attached does nothing,
    /// and the token source and group are set to null once dealt with. Cancelling comes first, so
    /// that a load still under way is told to stop before its group is removed.
    /// </summary>
    private void ClearGuardPoints()
    {
        _loading?.Cancel();
        _loading?.Dispose();
        _loading = null;
        Posts?.Added -= OnPlayerEntered;
        _pointers.RemovePointers(typeof(ArmyGuardService));
        if (_group is { } group)
            _spawner.RemoveTriggersGroup(group);
        _group = null;
    }
}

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
    private IPlayer? _player; // null before the spawn, like the next two
    private INetworkArmyFractionProvider? _army;
    private ITriggersHandler? _posts;
    private CancellationTokenSource? _loading; // null while no posts are shown
    private int? _group;
    private GuardPostData? _post; // null without a watch

    public ArmyGuardService(TriggersSpawner spawner, ILocalPlayerProvider players, GameConfig<ArmyGuardServiceConfig> config,
        DestinationPointerService pointers, INotificationService notices, FrameTasks tasks)
    {
        (_spawner, _pointers, _notices, _config, _tasks) = (spawner, pointers, notices, config, tasks);
        players.GetPlayerOnSpawned(Attach);
    }

    /// <summary>The soldier wants to tell how things are at this post.</summary>
    public event Action<GuardPostData>? GuardReportRequested;

    public void Dispose() => Detach();

    public void RequestGuardDuty() => _army?.RequestGuardDuty();
    public void LeaveGuardDuty() => _army?.LeaveGuardDuty();
    public void SetReportCode(EGuardDutyCode code) => _army?.SetGuardReportCode(code);

    /// <summary>Nothing without a post.</summary>
    public void ShowReportView()
    {
        if (_post is { } post)
            GuardReportRequested?.Invoke(post);
    }

    private void Attach(IPlayer player)
    {
        _player = player;
        _army = player.NetworkProviders.Get<INetworkArmyFractionProvider>();
        _posts = player.LocalSystems.Get<ITriggerDetector>()?.GetHandler(typeof(ArmyGuardTrigger));
        player.LocalPlayerStopped += Detach;
        _army?.GuardPointRequested += OnGuardPointRequested;
        _army?.GuardConfirmed += OnGuardConfirmed;
        _army?.GuardStoped += OnGuardStoped;
    }

    private void Detach()
    {
        _player?.LocalPlayerStopped -= Detach;
        _army?.GuardPointRequested -= OnGuardPointRequested;
        _army?.GuardConfirmed -= OnGuardConfirmed;
        _army?.GuardStoped -= OnGuardStoped;
        ClearGuardPoints();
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
        _group = group;
        if (await _spawner.SpawnTriggersAsync(group, _config.Value.TriggerPrefab, _config.Value.GuardPoints, token) is not { } markers)
            return;

        _posts?.Added += OnPlayerEntered;
        await _tasks.NextFrame(token: token); // by then they have come to the ground
        _pointers.SetPointers(typeof(ArmyGuardService), [.. markers.Select(static marker => marker.Position)]);
    }

    private void OnPlayerEntered(ITriggerMarker marker) => _army?.SetGuardPoint(((ArmyGuardTrigger)marker).Id);

    private void OnGuardConfirmed(GuardPostData post)
    {
        _post = post;
        ClearGuardPoints();
        _notices.AddNotification(_config.Value.GuardConfirmedNotification);
    }

    private void OnGuardStoped(EGuardStopReason reason)
    {
        _post = null;
        ClearGuardPoints();
        if (_config.Value.GuardStopNotifications.TryGetValue(reason, out var notice))
            _notices.AddNotification(notice);
    }

    private void ClearGuardPoints()
    {
        _loading?.Cancel();
        _loading?.Dispose();
        _loading = null;
        _posts?.Added -= OnPlayerEntered;
        _pointers.RemovePointers(typeof(ArmyGuardService));
        if (_group is { } group)
            _spawner.RemoveTriggersGroup(group);
        _group = null;
    }
}

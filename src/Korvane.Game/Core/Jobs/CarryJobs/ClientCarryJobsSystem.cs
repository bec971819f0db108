/*
 * Takes the local player through a carry job, from a start point to an end point and back, until
 * the job ends. Attach hooks it up to the player's events once the player has spawned. A started
 * job spawns both sets of points; entering one asks the server, and its answers come back as
 * events that move the sign on to the end points, start the minigame or end the job. BeginAnew
 * goes back to the start points after a lost load, and End clears the points and the sign.
 */
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Weapon;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.PathService;
using Quillon.Scopes;
using CarryAction = Korvane.Game.Core.Player.Actions.CarryState;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Leads the local player from load to load: where to take one, where to put it down, and the small game there.</summary>
public sealed class ClientCarryJobsSystem(ILocalPlayerProvider players, GameConfig<CarryJobsConfig> config, IMinigamesService minigamesService,
    TriggersSpawner spawner, MapSystem mapSystem, MapPathService paths, DestinationPointerService pointers, Host host) : IScopeStart, IDisposable
{
    private readonly YardSign _sign = new(pointers, paths, host);
    private IPlayer _player = null!; // Attach sets these three before any other call
    private NetworkCarryJobsProvider _provider = null!;
    private INetworkMinigameProvider _minigameProvider = null!;
    private ITriggersHandler? _zones; // null for players who notice nothing
    private JobInfo? _currentJobInfo; // null while nothing is carried for anybody
    private CarryPoints? _starts, _ends; // null until they stand
    /// <summary>
    /// -1 until the first job; End leaves the last number in place.
    /// </summary>
    private int _groupIndex = -1;
    /// <summary>
    /// True from the start of the minigame until its result comes or StopMinigame calls it off.
    /// </summary>
    private bool _isDelivering;

    public void OnScopeStart() => players.GetPlayerOnSpawned(Attach);

    public void Dispose()
    {
        if (_player is not null)
            End();
    }

    private void Attach(IPlayer player)
    {
        _player = player;
        _provider = player.Transform.Object.Get<NetworkCarryJobsProvider>();
        _minigameProvider = player.NetworkProviders.Get<INetworkMinigameProvider>()!;
        _provider.ClientJobStarted += OnStartJob;
        _provider.ClientStartPointTriggered += OnStartPointTriggered;
        _provider.ClientJobFinished += _ => End();
        _provider.Visual?.PickFailed += BeginAnew;
        _minigameProvider.MinigameStarted += OnMinigameStarted;
        _zones = player.LocalSystems.Get<ITriggerDetector>()?.GetHandler(typeof(CarryJobTrigger));
        _zones?.Added += OnZoneEnter;
        player.NetworkSystems.Get<INetworkWeaponSystem>()?.WeaponChanged += OnWeaponChanged;
        player.ActionStateMachine?.Changed += OnPlayerStateChanged;
    }

    private void OnStartJob(EJobType jobType)
    {
        End(); // whoever begins anew leaves the old points behind
        // A type without an entry in the config gets no points and leaves _currentJobInfo null.
        if (config.Value.TryGetJobInfo(jobType, out var info))
            SpawnTriggersAsync(_currentJobInfo = info).Forget();
    }

    private async Task SpawnTriggersAsync(JobInfo job)
    {
        // The group is kept in a local too, since a new job overwrites _groupIndex while this one
        // may still wait.
        var group = _groupIndex = spawner.CreateNewGroupTriggers(config.Value.GroupName);
        if (await spawner.SpawnTriggersAsync(group, config.Value.StartTriggerPoint, job.StartPoints) is not { } starts
            || await spawner.SpawnTriggersAsync(group, config.Value.EndTriggerPoint, job.EndPoints) is not { } ends)
            return; // the job ended meanwhile

        // Set only once both sets have spawned; until then LeadTo gets null and does nothing.
        _starts = new(starts, ECarryTriggerType.Start, job.RandomSelectStartPoint, mapSystem);
        _ends = new(ends, ECarryTriggerType.End, job.RandomSelectEndPoint, mapSystem);
        LeadTo(_starts);
    }

    private void OnZoneEnter(ITriggerMarker marker)
    {
        var point = (CarryJobTrigger)marker;
        // The server hears of an end point at once, and of a start point too when the player lacks
        // the possibility to carry; otherwise the player must first be free to enter the carry
        // action.
        if (point.TriggerType == ECarryTriggerType.End || !_player.Possibility.HasPossibility(EPossibility.Carry))
            _provider.CheckPointTriggering(point.TriggerType, point.Id);
        else
            AskWhenFreeAsync(point).Forget();
    }

    /// <summary>Somebody who jumps into the ring lands first.</summary>
    private async Task AskWhenFreeAsync(CarryJobTrigger point)
    {
        if (!MayCarry())
            await host.Tasks.Until(() => !_zones!.Contains(point) || MayCarry());
        // Leaving the ring ends the wait as well, hence the second look before asking.
        if (_zones!.Contains(point))
            _provider.CheckPointTriggering(point.TriggerType, point.Id);

        bool MayCarry() => _player.ActionStateMachine?.CanEnter<CarryAction>() == true;
    }

    /// <summary>
    /// By now the provider has begun the pick; should it fail, PickFailed calls BeginAnew, which
    /// undoes this step.
    /// </summary>
    private void OnStartPointTriggered(uint itemId)
    {
        _starts?.Deactivate();
        LeadTo(_ends);
    }

    private void OnMinigameStarted(EMinigameType type, int payload)
    {
        if (type != EMinigameType.Carry || _currentJobInfo is not { } job)
            return;

        _sign.Hide();
        _ends?.Deactivate();
        _isDelivering = true;
        minigamesService.StartMinigame(job.MinigamePrefab, MinigameResultHandler);
    }

    private void MinigameResultHandler(bool success)
    {
        // Cleared first, so that StopMinigame won't stop a minigame that is already over.
        _isDelivering = false;
        _minigameProvider.FinishMinigame(success);
        LeadTo(_starts);
        if (success)
            _provider.Visual?.PlayDropAnimation();
        else
            _provider.Visual?.DropItem();
    }

    /// <summary>Who falls, swims, climbs, strikes or drives needs the arms.</summary>
    private void OnPlayerStateChanged(Type state)
    {
        // A load that is being picked up or put down counts here as well, not only one that is
        // held.
        if (_player.SyncClientData.CarryState == ECarryState.None || config.Value.CompatibleStates.Contains(state))
            return;

        _provider.Visual?.DropItem();
        BeginAnew();
    }

    /// <summary>The server isn't told: it hands over the next load all the same.</summary>
    private void BeginAnew()
    {
        StopMinigame();
        _ends?.Deactivate();
        LeadTo(_starts);
    }

    private void OnWeaponChanged(IWeapon? weapon)
    {
        if (weapon is null || _player.SyncClientData.CarryState != ECarryState.Hold)
            return;

        _provider.Visual?.DropItem();
        _ends?.Deactivate();
        // While the minigame runs the sign stays hidden, and MinigameResultHandler leads back to
        // the start once the result is there.
        if (!_isDelivering)
            LeadTo(_starts);
    }

    private void LeadTo(CarryPoints? points)
    {
        // Activate may give no place, and then the sign stays as it was.
        if (points?.Activate(_player.Position, host.RandomFor(nameof(ClientCarryJobsSystem))) is { } place)
            _sign.LeadTo(_player, place);
    }

    private void StopMinigame()
    {
        if (!_isDelivering)
            return;

        _isDelivering = false;
        minigamesService.StopMinigame();
    }

    /// <summary>
    /// OnStartJob calls this before the first job as well, when the points are null and the group
    /// is -1, so each step has to bear that.
    /// </summary>
    private void End()
    {
        StopMinigame();
        _starts?.RemoveMarks();
        _ends?.RemoveMarks();
        (_currentJobInfo, _starts, _ends) = (null, null, null);
        spawner.RemoveTriggersGroup(_groupIndex);
        _sign.Hide();
    }
}

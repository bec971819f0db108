using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Streaming;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.WorldStreaming;

/// <summary>
/// Has the city built around the local player: the first time behind the curtain, with nobody allowed to move before
/// there is ground, and again wherever the player is moved to.
/// </summary>
public sealed class StreamingAssetManagerService(
    SceneManager scenes, ILocalPlayerProvider players, MapGridTrackService gridTrackService, PlayerStandstill standstill,
    ICurtainService curtainService, NetworkClient client, IOtherSettingsService settings, FrameTasks tasks,
    AccountPersistentService account)
    : IScopeStart, IUpdate, IDisposable
{
    /// <summary>Where the loading of the game's scene leaves the bar.</summary>
    private const float WorldInitProgressStart = 0.55f;

    private const float GridReadyProgress = 0.25f, GridReadyDuration = 1.5f;
    private const float WorldStreamProgress = 0.9f, WorldStreamDuration = 10;
    private const float TeleportDoneDuration = 0.25f;

    private StreamingManager? _manager; // null in a scene that is there as a whole
    private IPlayer? _player; // null before the spawn
    private CancellationTokenSource? _teleport; // null while there is none

    /// <summary>The city around the player stands for the first time.</summary>
    public event Action? WorldLoaded;

    public bool IsWorldLoaded { get; private set; }

    public bool IsWorldStreamingActive => _manager is { IsInitialized: true, IsOn: true } && _player is not null;

    /// <summary>Most go on where they left, so that street is built while they still choose a place.</summary>
    public void ExpectPlayer()
    {
        if (account.PlayerResponse?.LastPosition is not { X: { } x, Y: { } y, Z: { } z } || scenes.Find<StreamingManager>() is not { } city)
            return;

        city.IsShortRange = settings.GetValue(EOtherSettingsToggleType.UseShortWorldDistance);
        city.Expect(new(x, y, z));
    }

    public void OnScopeStart() => players.GetPlayerOnSpawned(OnPlayerSpawned);

    public void Dispose()
    {
        CancelTeleport();
        _manager?.Initialized -= OnWorldInitialized;
        _player?.LocalPlayerStopped -= OnLocalPlayerStopped;
    }

    public void Update(float delta)
    {
        if (_manager is { IsInitialized: false } && _player is not null)
            curtainService.ReportProgress(WorldInitProgressStart + (1 - WorldInitProgressStart) * _manager.Progress);
    }

    /// <summary>False when the city can't come along, or when a newer move has taken the place of this one.</summary>
    public async Task<bool> TryTeleportPlayerAndWaitForWorldAsync(Vector3 position, Quaternion rotation)
    {
        if (!IsWorldStreamingActive)
            return false;

        var own = _teleport = _teleport.CancelToNew();
        var token = own.Token;
        try
        {
            curtainService.ReportProgressPoint(GridReadyProgress, GridReadyDuration);
            if (!await tasks.Until(() => !_manager!.IsBusy, token: token).Quietly())
                return false;

            gridTrackService.DetachFromPlayer();
            curtainService.ReportProgressPoint(WorldStreamProgress, WorldStreamDuration);
            if (!await _manager!.MoveTo(position, token).Quietly())
                return false;

            standstill.Put(position, rotation);
            curtainService.ReportProgressPoint(1, TeleportDoneDuration);
            return true;
        }
        finally
        {
            // A newer move may have sent the point ahead already, and a player who has left has no use for it.
            if ((_teleport == own || _teleport is null) && !_player!.Transform.Object.IsDestroyed)
                gridTrackService.AttachToPlayer();
        }
    }

    public void CancelTeleport() => _teleport = _teleport.CancelToNull();

    private void OnPlayerSpawned(IPlayer player)
    {
        _player = player;
        _manager = scenes.Find<StreamingManager>();
        if (_manager is null)
        {
            CompleteWorldLoading();
            return;
        }

        _manager.IsShortRange = settings.GetValue(EOtherSettingsToggleType.UseShortWorldDistance);
        _manager.Tracked = gridTrackService.Initialize(player);
        curtainService.Show();
        _manager.Initialized += OnWorldInitialized;
        player.LocalPlayerStopped += OnLocalPlayerStopped;
        standstill.Hold(this);
        _manager.Begin();
    }

    private void OnWorldInitialized()
    {
        _manager!.Initialized -= OnWorldInitialized;
        curtainService.Hide();
        standstill.Release(this);
        CompleteWorldLoading();
    }

    private void CompleteWorldLoading()
    {
        client.Send(new PlayerWorldLoadedMessage());
        IsWorldLoaded = true;
        WorldLoaded?.Invoke();
    }

    private void OnLocalPlayerStopped()
    {
        _player!.LocalPlayerStopped -= OnLocalPlayerStopped;
        if (_manager is { IsDestroyed: false })
            _manager.Object.Active = false;
    }
}

using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.WaterSystem;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Notification;
using Quillon.Audio;
using Quillon.Physics;
using Quillon.Scopes;
using FishingAction = Korvane.Game.Core.Player.Actions.FishingState;

namespace Korvane.Game.Core.Fishing;

/// <summary>
/// The local player at the water: a press casts, another one gives up, and when something bites it has to be landed by hand.
/// Whoever walks away or is pushed loses the fish.
/// </summary>
public sealed class FishingService(
    GameConfig<NetworkFishingSystemConfig> config, TriggerInteractionService interactions, ILocalPlayerProvider players, PhysicsWorld physics,
    IPlayerInventoryService inventory, IInventoryItemsConfigService items, INotificationService notices, IMinigamesService minigames,
    IAudioService audio, Clock time) : IScopeStart, IDisposable
{
    private IPlayer? _player; // these three are null before the spawn
    private INetworkFishingSystem? _fishing;
    private ITriggersHandler? _zones;
    private IFishingTriggerZone? _zone; // where the line was cast; null once the player has left it
    private FishingDifficultyResolver? _difficulty;
    private SoundInstance _sound;
    private double _lastStart = double.MinValue;
    private bool _isHooked; // a fish is being landed
    private bool _isLanded; // the game is over, and its result is on its way

    public void OnScopeStart()
    {
        interactions.Answer<FishingTriggerZone>(OnInteractionPerformed);
        players.GetPlayerOnSpawned(Attach);
    }

    public void Dispose()
    {
        Detach();
        StopSound();
    }

    private void Attach(IPlayer player)
    {
        Detach();
        _player = player;
        _fishing = player.NetworkSystems.Get<INetworkFishingSystem>()!;
        _fishing.StateChanged += OnStateChanged;
        _fishing.FishBit += OnFishBit;
        _fishing.StopRequested += StopMinigame;
        _zones = player.LocalSystems.Get<ITriggerDetector>()?.GetHandler(typeof(FishingTriggerZone));
        _zones?.Removed += OnZoneExit;
        player.LocalPlayerStopped += Detach;
    }

    private void Detach()
    {
        StopMinigame();
        _player?.LocalPlayerStopped -= Detach;
        _fishing?.StateChanged -= OnStateChanged;
        _fishing?.FishBit -= OnFishBit;
        _fishing?.StopRequested -= StopMinigame;
        _zones?.Removed -= OnZoneExit;
        (_player, _fishing, _zones, _zone) = (null, null, null, null);
    }

    private void OnInteractionPerformed(FishingTriggerZone spot)
    {
        if (_fishing is not { } fishing || _isHooked)
            return;

        if (fishing.CurrentState != EInteractionState.Empty)
        {
            fishing.ChangeStateType(EInteractionState.Empty);
        }
        else if (IsFishingAvailable() && time.RealTime - _lastStart >= config.Value.CycleRestartTime)
        {
            (_lastStart, _zone) = (time.RealTime, spot);
            fishing.StartFishing(spot.ZoneId, spot.Id);
        }
    }

    private bool IsFishingAvailable()
    {
        if (_player!.ActionStateMachine?.CanEnter<FishingAction>() != true)
            return false;

        if (inventory.PlayerInventory?.Data.Cells?.Any(cell => items.GetInventoryItemConfig(cell.Id) is FishingRodInventoryItemConfig) != true)
            notices.AddNotification(config.Value.PlayerMissingEquipment);
        else if (WaterSurface.FindAhead(physics, _player.Transform, config.Value.FrontOffsetFromPlayer) is null)
            notices.AddNotification(config.Value.CantFindWaterNotification);
        else
            return true;

        return false;
    }

    private void OnStateChanged(EInteractionState state)
    {
        StopSound();
        foreach (var spot in _zones?.DetectedTriggers ?? [])
            ((IFishingTriggerZone)spot).IsCast = state != EInteractionState.Empty; // between two of them the button may belong to either
        if (config.Value.Sounds.TryGetValue(state, out var sound))
            _sound = audio.PlayInstance(sound, _player!.Position);

        if (state == EInteractionState.Idle && _zone is { } zone)
        {
            _fishing!.WaitForFish(zone.ZoneId);
        }
        else if (state == EInteractionState.Idle)
        {
            _fishing!.ChangeStateType(EInteractionState.Empty);
        }
        else if (state == EInteractionState.Empty && !_isLanded)
        {
            StopMinigame();
            _fishing!.GiveUp();
        }
    }

    private void OnFishBit(float fishSpeed, byte skillLevel, uint rodId)
    {
        _isHooked = true;
        _fishing!.ChangeStateType(EInteractionState.Pull);
        audio.PlayInstanceOnce(config.Value.BiteSound, _player!.Position);
        _difficulty ??= new(config.Value.DifficultyConfig);
        var difficulty = _difficulty.Resolve(fishSpeed, skillLevel, items.GetInventoryItemConfig(rodId) as FishingRodInventoryItemConfig);
        minigames.StartMinigame(config.Value.MinigamePrefabRef, MinigameResultHandler, new FishingMinigameParameters(difficulty));
    }

    private void MinigameResultHandler(bool success)
    {
        (_isHooked, _isLanded) = (false, true);
        _fishing?.ChangeStateType(EInteractionState.Empty);
        _isLanded = false;
        _fishing?.SendResult(success);
    }

    private void OnZoneExit(ITriggerMarker marker)
    {
        ((IFishingTriggerZone)marker).IsCast = false;
        if (_zone != marker)
            return;

        _fishing?.ChangeStateType(EInteractionState.Empty);
        _zone = null;
    }

    private void StopMinigame()
    {
        if (!_isHooked)
            return;

        _isHooked = false;
        minigames.StopMinigame();
    }

    private void StopSound()
    {
        audio.StopAndRelease(_sound, fade: false);
        _sound = default;
    }
}

/*
 * Leads the local player's line through its states, from the cast to the result. A press starts
 * fishing, Idle asks for a fish, a bite opens the minigame, and its result is sent once the line
 * is back at Empty. OnStateChanged also hears the changes that this class makes itself, so the
 * flags have to be right before ChangeStateType is called. Giving up, leaving the spot and a lost
 * minigame all lead to Empty, and _isLanded tells the finished game from the rest.
 */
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
    GameConfig<NetworkFishingSystemConfig> config, TriggerInteractionService interactions, Own<IPlayer> angler, Own<INetworkFishingSystem> line,
    Own<ITriggerDetector> detector, PhysicsWorld physics, IPlayerInventoryService inventory, IInventoryItemsConfigService items,
    INotificationService notices, IMinigamesService minigames, IAudioService audio, Clock time) : IScopeStart, IDisposable
{
    private IFishingTriggerZone? _zone; // where the line was cast; null once the player has left it
    private FishingDifficultyResolver? _difficulty;
    private SoundInstance _sound;
    /// <summary>
    /// So low that the first cast passes the check of CycleRestartTime whatever the clock says.
    /// </summary>
    private double _lastStart = double.MinValue;
    private bool _isHooked; // a fish is being landed
    private bool _isLanded; // the game is over, and its result is on its way

    /// <summary>
    /// Null while there is no detector; otherwise its handler for fishing spots.
    /// </summary>
    private ITriggersHandler? Zones => detector.Value?.GetHandler(typeof(FishingTriggerZone));

    public void OnScopeStart()
    {
        interactions.Answer<FishingTriggerZone>(OnInteractionPerformed);
        line.Follow(fishing => fishing.StateChanged += OnStateChanged, fishing => fishing.StateChanged -= OnStateChanged);
        line.Follow(fishing => fishing.FishBit += OnFishBit, fishing => fishing.FishBit -= OnFishBit);
        line.Follow(fishing => fishing.StopRequested += StopMinigame, fishing => fishing.StopRequested -= StopMinigame);
        detector.Follow(_ => Zones!.Removed += OnZoneExit, _ => Zones!.Removed -= OnZoneExit);
        angler.Follow(player => player.LocalPlayerStopped += Stop, player => player.LocalPlayerStopped -= Stop);
    }

    public void Dispose()
    {
        Stop();
        // Stop leaves the sound alone, as that normally ends with the next change of state.
        StopSound();
    }

    private void Stop()
    {
        StopMinigame();
        _zone = null;
    }

    private void OnInteractionPerformed(FishingTriggerZone spot)
    {
        // While a fish is on the hook only the minigame decides, so a press neither casts nor
        // gives up.
        if (line.Value is not { } fishing || _isHooked)
            return;

        if (fishing.CurrentState != EInteractionState.Empty)
        {
            // The rest of giving up happens in OnStateChanged, which tells the server when it sees
            // Empty.
            fishing.ChangeStateType(EInteractionState.Empty);
        }
        else if (IsFishingAvailable() && time.RealTime - _lastStart >= config.Value.CycleRestartTime)
        {
            (_lastStart, _zone) = (time.RealTime, spot);
            // The spot is stored before this call, because a line that reaches Idle without one is
            // taken in again.
            fishing.StartFishing(spot.ZoneId, spot.Id);
        }
    }

    private bool IsFishingAvailable()
    {
        // Refused without a notice; only a missing rod or missing water is explained to the
        // player.
        if (angler.Value!.ActionStateMachine?.CanEnter<FishingAction>() != true)
            return false;

        // Comparing with true makes a missing inventory, or one without cells, count as having no
        // rod.
        if (inventory.PlayerInventory?.Data.Cells?.Any(cell => items.GetInventoryItemConfig(cell.Id) is FishingRodInventoryItemConfig) != true)
            notices.AddNotification(config.Value.PlayerMissingEquipment);
        else if (WaterSurface.FindAhead(physics, angler.Value.Transform, config.Value.FrontOffsetFromPlayer) is null)
            notices.AddNotification(config.Value.CantFindWaterNotification);
        else
            return true;

        return false;
    }

    private void OnStateChanged(EInteractionState state)
    {
        StopSound();
        foreach (var spot in Zones?.DetectedTriggers ?? [])
            ((IFishingTriggerZone)spot).IsCast = state != EInteractionState.Empty; // between two of them the button may belong to either
        // A state without an entry stays silent, since the sound of the one before was stopped
        // above.
        if (config.Value.Sounds.TryGetValue(state, out var sound))
            _sound = audio.PlayInstance(sound, angler.Value!.Position);

        // The zone is needed to ask for a fish. If the player left before the line came to rest,
        // it goes to Empty instead, and that change ends up in the last branch.
        if (state == EInteractionState.Idle && _zone is { } zone)
        {
            line.Value!.WaitForFish(zone.ZoneId);
        }
        else if (state == EInteractionState.Idle)
        {
            line.Value!.ChangeStateType(EInteractionState.Empty);
        }
        else if (state == EInteractionState.Empty && !_isLanded)
        {
            // Reached by a press, by leaving the spot or by any other end without a result.
            // StopMinigame does nothing if no fish was hooked.
            StopMinigame();
            line.Value!.GiveUp();
        }
    }

    private void OnFishBit(float fishSpeed, byte skillLevel, uint rodId)
    {
        _isHooked = true;
        line.Value!.ChangeStateType(EInteractionState.Pull);
        audio.PlayInstanceOnce(config.Value.BiteSound, angler.Value!.Position);
        // Made at the first bite and kept for later ones.
        _difficulty ??= new(config.Value.DifficultyConfig);
        // An id that belongs to no rod becomes null here, and the resolver gets that.
        var difficulty = _difficulty.Resolve(fishSpeed, skillLevel, items.GetInventoryItemConfig(rodId) as FishingRodInventoryItemConfig);
        minigames.StartMinigame(config.Value.MinigamePrefabRef, MinigameResultHandler, new FishingMinigameParameters(difficulty));
    }

    private void MinigameResultHandler(bool success)
    {
        (_isHooked, _isLanded) = (false, true);
        // With the flags as set above, OnStateChanged skips its give-up branch. After a catch the
        // order is therefore Empty, no GiveUp, then SendResult(true).
        line.Value?.ChangeStateType(EInteractionState.Empty);
        _isLanded = false;
        line.Value?.SendResult(success);
    }

    private void OnZoneExit(ITriggerMarker marker)
    {
        ((IFishingTriggerZone)marker).IsCast = false;
        // Spots can overlap; leaving one where the line wasn't cast doesn't end the fishing.
        if (_zone != marker)
            return;

        line.Value?.ChangeStateType(EInteractionState.Empty);
        _zone = null;
    }

    private void StopMinigame()
    {
        if (!_isHooked)
            return;

        // Cleared before the call, so a second StopMinigame from within it would return at the
        // check above.
        _isHooked = false;
        minigames.StopMinigame();
    }

    private void StopSound()
    {
        // Cut off without fading, so it doesn't run into the sound of the next state.
        audio.StopAndRelease(_sound, fade: false);
        _sound = default;
    }
}

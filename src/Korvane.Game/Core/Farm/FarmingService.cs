/*
 * Runs the local player's farm work for as long as their work data says that they work on a farm.
 * OnWorkDataChanged opens and closes that period, and only within it are presses, offers and the
 * minigame event handled. A press on an empty or planted point plays an animation, and the trigger
 * is sent when the clip's time is over. Picking starts with MinigameStarted instead, and its
 * result goes back through the same provider. CancelPointInteraction and StopPicking end the two
 * kinds of work early and reset their fields.
 */
using Korvane.Game.Core.Minigames;
using Korvane.Game.Core.Minigames.FarmMinigame;
using Korvane.Game.Core.Minigames.MinigamesService;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Work;
using Quillon.Assets;
using Quillon.Audio;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Farm;

public sealed record FarmingServiceConfig
{
    public AssetReference MinigamePrefabReference { get; init; }
    public string DigSound { get; init; } = "event:/Farm/Dig";
    public string WaterSound { get; init; } = "event:/Farm/Water";
}

/// <summary>
/// The local player's work on a field. Digging and watering take their time, and only then the server hears of them; what is
/// ripe is picked by hand.
/// </summary>
public sealed class FarmingService(
    FarmService farms, IMinigamesService minigames, TriggerInteractionService interactions, LocalTriggerService localTriggers,
    ILocalPlayerProvider players, Own<INetworkMinigameProvider> games, Own<INetworkCommonProvider> common,
    GameConfig<FarmingServiceConfig> config, ScriptedAnimationService animations, IAudioService audio, FrameTasks tasks)
    : IScopeStart, IDisposable
{
    public const string DigOffer = "_offerDig", WaterOffer = "_offerWater", PickOffer = "_offerHarvest";

    /// <summary>
    /// The same ids choose the animation, the props that Warm loads and, in OnPressed, the sound.
    /// </summary>
    private const string Dig = "farm_dig", Water = "farm_watering";

    /// <summary>
    /// _isPicking also covers crops without a harvest animation, so _harvestAnimationId can't stand
    /// in for it.
    /// </summary>
    private bool _isFarming, _isPicking;
    private string? _harvestAnimationId; // while something is picked
    private string? _pendingPointTriggerId; // while somebody digs or waters there
    private int _interactions; // one that was cut short never ends later
    private SoundInstance _sound; // of spade or can

    public void OnScopeStart()
    {
        common.Follow(line => line.WorkDataChanged += OnWorkDataChanged, line => line.WorkDataChanged -= OnWorkDataChanged);
        // Takes in the data that was there before the handler above, since no change will announce
        // it.
        common.Follow(line => OnWorkDataChanged(line.WorkData));
        farms.FarmActivated += Warm;
        farms.FarmDeactivated += animations.ReleaseProps;
    }

    public void Dispose()
    {
        EndFarming();
        farms.FarmActivated -= Warm;
        farms.FarmDeactivated -= animations.ReleaseProps;
    }

    private void Warm(NetworkFarm farm) => animations.WarmPropsAsync(farm, Dig, Water).Forget();

    private void OnWorkDataChanged(WorkData work)
    {
        // Work data may change several times during one job; _isFarming keeps the handlers from
        // being added twice.
        if (work is not { IsWorking: true, WorkType: EWorkType.Farm })
            EndFarming();
        else if (!_isFarming)
            BeginFarming();
    }

    private void BeginFarming()
    {
        _isFarming = true;
        interactions.AddInteractionHandler<LocalInteractionTriggerMarker>(EInteractionController.Player, OnPressed);
        localTriggers.AddSendInterceptor(TakesItsTime);
        localTriggers.AddOffers(FindOffer);
        games.Value!.MinigameStarted += OnMinigameStarted;
    }

    private void EndFarming()
    {
        if (!_isFarming)
            return;

        _isFarming = false;
        StopPicking();
        // FinishPointInteractionAsync may still be waiting; without a pending id it wakes up and
        // sends nothing.
        CancelPointInteraction();
        interactions.RemoveInteractionHandler<LocalInteractionTriggerMarker>(EInteractionController.Player, OnPressed);
        localTriggers.RemoveSendInterceptor(TakesItsTime);
        localTriggers.RemoveOffers(FindOffer);
        games.Value!.MinigameStarted -= OnMinigameStarted;
        farms.ForgetOwnField();
    }

    /// <summary>Null for what is no plant.</summary>
    private string? FindOffer(string triggerId) => !farms.TryGetPointVisualData(triggerId, out var point) ? null : point.State switch
    {
        EFarmPointState.Planted => WaterOffer,
        EFarmPointState.Grown => PickOffer,
        _ => DigOffer,
    };

    /// <summary>
    /// Asks the same AnimationFor as OnPressed, so the points named here are just those for which a
    /// press plays an animation first.
    /// </summary>
    private bool TakesItsTime(string triggerId) => AnimationFor(triggerId) is not null;

    /// <summary>Null for what is done at once, and for what is no plant.</summary>
    private string? AnimationFor(string triggerId) => !farms.TryGetPointVisualData(triggerId, out var point) ? null : point.State switch
    {
        EFarmPointState.Empty => Dig,
        EFarmPointState.Planted => Water,
        _ => null,
    };

    private void OnPressed(ITriggerMarker marker)
    {
        // One piece of work at a time. Grown and harvested points end here too, as AnimationFor
        // has nothing for them.
        if (_pendingPointTriggerId is not null || marker is not LocalTriggerMarker { Id: var id } || AnimationFor(id) is not { } animation)
            return;

        players.Player?.Transform.TurnTo(marker.Position);
        // If the animation can't be played, nothing is pending yet and the server hears nothing.
        if (!animations.TryPlay(animation, returnToMotionOnEnd: false, null))
            return;

        _pendingPointTriggerId = id;
        _sound = audio.PlayInstance(animation == Dig ? config.Value.DigSound : config.Value.WaterSound, marker.Position);
        // Added only after TryPlay, so a stop raised within that call can't cancel the new work.
        animations.Stopped += CancelPointInteraction;
        tasks.Detach(FinishPointInteractionAsync(id, ++_interactions, animations.GetClipLength(animation)));
    }

    private async Task FinishPointInteractionAsync(string id, int interaction, float seconds)
    {
        await tasks.Delay(seconds);
        // The pending id alone isn't enough. If work 1 is cut short and work 2 begins before the
        // first delay ends, an id is pending again, but 1 is not 2, so the first one leaves and
        // the second is not sent too early.
        if (_pendingPointTriggerId is null || interaction != _interactions)
            return;

        // Comes before Stop, since it takes the handler off Stopped: our own stop must not count
        // as an interruption. The id to send is the parameter, because the field is null from here
        // on.
        CancelPointInteraction();
        animations.Stop();
        localTriggers.SendTriggerEntered(id);
    }

    /// <summary>Cut short, nothing has been done.</summary>
    private void CancelPointInteraction()
    {
        // EndFarming calls this with nothing pending too; removing a handler that isn't there does
        // nothing.
        animations.Stopped -= CancelPointInteraction;
        _pendingPointTriggerId = null;
        audio.StopAndRelease(_sound);
        _sound = default;
    }

    private void OnMinigameStarted(EMinigameType type, int payload)
    {
        if (type != EMinigameType.Farm)
            return;

        var crop = (ECropType)payload;
        // The animation is only an extra: without one for this crop, or if it can't be played, the
        // minigame starts all the same.
        if (HarvestOf(crop) is { } harvest && animations.TryPlay(harvest, returnToMotionOnEnd: false, null))
            _harvestAnimationId = harvest;
        // Set before the start, because a result that came within StartMinigame would otherwise be
        // followed by a true that nobody clears.
        _isPicking = true;
        minigames.StartMinigame(config.Value.MinigamePrefabReference, MinigameResultHandler, new FarmMinigameParameters(crop));
    }

    private void MinigameResultHandler(bool success)
    {
        _isPicking = false;
        StopHarvestAnimation();
        // If the provider is gone by now, the result is dropped.
        games.Value?.FinishMinigame(success);
    }

    /// <summary>Whoever falls, is arrested or has no field any more picks nothing, and has something else to look at.</summary>
    private void StopPicking()
    {
        StopHarvestAnimation();
        if (!_isPicking)
            return;

        _isPicking = false;
        minigames.StopMinigame();
    }

    private void StopHarvestAnimation()
    {
        // Something else may have replaced the harvest animation meanwhile, and that one has to go
        // on.
        if (_harvestAnimationId is not null && animations.CurrentAnimationId == _harvestAnimationId)
            animations.Stop();
        _harvestAnimationId = null;
    }

    /// <summary>
    /// Grouped by where the hand has to reach: the ground, a bush or a tree. Null means picking
    /// without an animation.
    /// </summary>
    private static string? HarvestOf(ECropType crop) => crop switch
    {
        ECropType.Strawberry or ECropType.Carrot or ECropType.Cabbage => "farm_harvest_ground",
        ECropType.Raspberry or ECropType.Blueberry => "farm_harvest_bush",
        ECropType.Apple or ECropType.Orange => "farm_harvest_tree",
        _ => null,
    };
}

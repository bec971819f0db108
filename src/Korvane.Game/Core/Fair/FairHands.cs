/*
 * Plays the visitor's animation when a booth's point is pressed, and starts a detached task for
 * what must follow later. For the plates that task throws the stand's ball once the hand lets go;
 * for the vegetable bed it ends the watering after one clip. The handler is registered when the
 * scope starts and removed on disposal.
 */
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Fair;

/// <summary>What a visitor's own hands do at the booths of Fair Lane; the world does the rest.</summary>
public sealed class FairHands(TriggerInteractionService interactions, ScriptedAnimationService animations, ILocalPlayerProvider players, FrameTasks tasks)
    : IScopeStart, IDisposable
{
    private const string Throw = "throw", Water = "farm_watering";
    private const float ThrowSeconds = 0.45f; // until the ball leaves the hand
    private const int Misses = 3; // each third throw

    private static readonly Vector3 Hand = new(-0.1f, 1.6f, 0.5f);

    private int _thrown; // the world counts too, and says what came of it

    public void OnScopeStart() => interactions.AddInteractionHandler<InteractionTriggerPointMarker>(EInteractionController.Player, OnPressed);

    public void Dispose() => interactions.RemoveInteractionHandler<InteractionTriggerPointMarker>(EInteractionController.Player, OnPressed);

    private void OnPressed(ITriggerMarker marker)
    {
        switch (((InteractionTriggerPointMarker)marker).TriggerPoint.Id)
        {
            case "fair_Plates":
                // Counted before the animation is tried, so a press that plays nothing counts as
                // well. Counts 1 and 2 hit, 3 % 3 is 0 and misses, 4 hits again.
                var hits = ++_thrown % Misses != 0;
                if (animations.TryPlay(Throw, returnToMotionOnEnd: true, ended: null))
                    tasks.Detach(ThrowAsync(hits));
                break;
            // Without a player or provider the comparison is with null and fails, so nothing
            // plays.
            case "fair_VegetableBed" when players.Player?.NetworkProviders.Get<INetworkCommonProvider>()?.HandItem == EPlayerProp.WateringCan:
                if (animations.TryPlay(Water, returnToMotionOnEnd: true, ended: null))
                    tasks.Detach(StopWateringAsync());
                break;
        }
    }

    private async Task ThrowAsync(bool hits)
    {
        await tasks.Delay(ThrowSeconds);
        // Looked up after the delay, as the player or the stand may have gone in the meantime.
        if (players.Player is { } player && Host.Current.Scenes.Find<ThrowingStand>() is { } stand)
            await stand.ThrowAsync(player.Transform.ToWorldPoint(Hand), hits);
    }

    private async Task StopWateringAsync()
    {
        await tasks.Delay(animations.GetClipLength(Water));
        // Another animation may have taken over during the delay, and that one must not be
        // stopped.
        if (animations.CurrentAnimationId == Water)
            animations.Stop();
    }
}

/*
 * Drives one FishFight and reports how it ends. StartMinigame creates the fight, and each Update
 * reads the pull, steps the fight, draws it and checks whether it is over. Fight is also the
 * running flag: while it is null, Update does nothing.
 */
using Korvane.Game.Core.Minigames.MinigamesService;
using Quillon.Input;

namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>Keep the hook under the fish until it is tired.</summary>
public sealed class FishingMinigame : MinigameBase, IUpdate
{
    public required FishingMinigameCanvas Canvas { get; init; }
    public FishingMinigameConfig Config { get; init; } = new();

    /// <summary>Null while nobody fights.</summary>
    public FishFight? Fight { get; private set; }

    public override void StartMinigame(IMinigameParameters? parameters)
    {
        if (parameters is not IFishingMinigameParameters { Difficulty: var difficulty })
        {
            EndGame(false);
            return;
        }

        // The fish's width comes from the canvas, so that the fight judges by the same track scale
        // as the picture.
        Fight = new(Config, difficulty, FishingMinigameCanvas.FishWidth, Host.RandomFor(nameof(FishingMinigame)));
        Canvas.Show(Fight);
    }

    public override void StopMinigame() => Fight = null;

    public void Update(float delta)
    {
        if (Fight is not { } fight)
            return;

        fight.Step(ReadDirection(fight), delta);
        // Drawn before the check, so that the last state is shown too.
        Canvas.Show(fight);
        if (!fight.IsOver)
            return;

        // Cleared before the outcome is reported, since the listener may release the game during
        // that call, and so that no later Update reports again.
        Fight = null;
        if (fight.Progress >= 1)
            Win();
        else
            Lose();
    }

    /// <summary>Keys and sticks pull to their side, a held mouse button towards the pointer.</summary>
    private float ReadDirection(FishFight fight)
    {
        // Without an input system this is 0, and the pointer alone decides. Any key or stick
        // deflection overrides the pointer.
        var keys = Host.TryGet<InputSystem>(out var input) ? input["UI"]["Navigate"].Vector.X : 0;
        return Math.Clamp(keys != 0 ? keys : Canvas.PullTowardsPointer(fight.Hook.PositionNormalized), -1, 1);
    }
}

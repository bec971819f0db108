using Korvane.Game.UI.Effects;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;

namespace Korvane.Game.Core.Minigames.MinigamesService;

/// <summary>
/// Rests on the root of a minigame's template, above the canvas in which it is played. It reports its outcome once, by
/// <see cref="Win"/>, <see cref="Lose"/> or <see cref="EndGame"/>.
/// </summary>
public abstract class MinigameBase : Component
{
    /// <summary>Of its canvas: above the HUD and below windows, for a friend may want something in the middle of it.</summary>
    public const int Layer = (int)EViewSortingOrder.UpperBottom + 1;

    private const float ShakeStrength = 0.6f, ShakeSeconds = 0.15f;

    private ScreenFadeEffect? _screenFadeEffect; // null where there are no effects

    public event Action<bool>? GameFinished;

    public MinigamesScreenConfig ScreenConfig { get; init; } = new();

    public void Construct(IViewService viewService)
    {
        if (viewService.GetViewProvider<EffectViewProvider>() is { IsReady: true, View: { } effects })
            effects.TryGetEffect(out _screenFadeEffect);
    }

    /// <summary>Ends it by <see cref="EndGame"/> when it can't be played with these.</summary>
    public abstract void StartMinigame(IMinigameParameters? parameters);

    /// <summary>Whatever runs, ends here. Comes before the game is taken away, with an outcome or without.</summary>
    public virtual void StopMinigame()
    {
    }

    protected void Win()
    {
        WinBlink();
        EndGame(true);
    }

    protected void Lose()
    {
        Vibrate();
        LoseBlink();
        EndGame(false);
    }

    /// <summary>Without any sign.</summary>
    protected void EndGame(bool win) => GameFinished?.Invoke(win);

    protected void WinBlink() => Blink(ScreenConfig.BlinkDuration, ScreenConfig.WinColor);

    protected void LoseBlink() => Blink(ScreenConfig.BlinkDuration, ScreenConfig.LoseColor);

    protected virtual void Blink(float duration, Color color)
    {
        _screenFadeEffect?.SetColor(color);
        _screenFadeEffect?.Blink(duration);
    }

    /// <summary>What the hands hold shakes for a moment, if it can.</summary>
    protected void Vibrate()
    {
        if (Host.TryGet<InputSystem>(out var input))
            input.State.Shake(ShakeStrength, ShakeSeconds);
    }
}

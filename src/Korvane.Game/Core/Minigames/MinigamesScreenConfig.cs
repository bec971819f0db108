namespace Korvane.Game.Core.Minigames;

/// <summary>How the picture blinks at the end of a game. The opacity of a colour is that of the blink at its height.</summary>
public sealed record MinigamesScreenConfig
{
    public Color WinColor { get; init; }
    public Color LoseColor { get; init; }

    /// <summary>Seconds.</summary>
    public float BlinkDuration { get; init; } = 1;
}

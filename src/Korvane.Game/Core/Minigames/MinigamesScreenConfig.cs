using Korvane.Game.UI.Design;

namespace Korvane.Game.Core.Minigames;

/// <summary>How the picture blinks at the end of a game. The opacity of a colour is that of the blink at its height.</summary>
public sealed record MinigamesScreenConfig
{
    public Color WinColor { get; init; } = Palette.Good.WithAlpha(0.28f);
    public Color LoseColor { get; init; } = Palette.Bad.WithAlpha(0.28f);

    /// <summary>Seconds.</summary>
    public float BlinkDuration { get; init; } = 1;
}

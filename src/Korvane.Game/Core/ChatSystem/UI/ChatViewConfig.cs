namespace Korvane.Game.Core.ChatSystem.UI;

public sealed record ChatViewConfig
{
    public float FadeTime { get; init; } = 0.25f;
    public float FadedAlpha { get; init; } = 0.05f;

    /// <summary>Seconds without a line.</summary>
    public float TimeBeforeChatHided { get; init; } = 10;

    public int MaxAmountLinesInChat { get; init; } = 21;

    /// <summary>Letters that nobody can type. None are needed against markup: what players write is read as it stands.</summary>
    public string AllocateSymbols { get; init; } = "";

    /// <summary>Typed after a command to choose its channel.</summary>
    public string ChatCommandSeparator { get; init; } = " ";
}

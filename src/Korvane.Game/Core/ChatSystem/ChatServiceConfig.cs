namespace Korvane.Game.Core.ChatSystem;

/// <summary>How the lines of one channel look.</summary>
public record BaseChatFormatterConfig(EChatType ChatType, Color MessageColor)
{
    public TimeFormatConfig TimeFormat { get; init; } = new();
}

/// <summary>The time takes the first colour that the line itself names.</summary>
public sealed record LogChatFormatterConfig(EChatType ChatType, Color MessageColor) : BaseChatFormatterConfig(ChatType, MessageColor)
{
    public string RegexColorMatchPattern { get; init; } = "<color=([^>]+)>";
}

public sealed record TimeFormatConfig
{
    public string TimePrefix { get; init; } = "[";
    public string TimePostfix { get; init; } = "]";
    public string TimeSeparator { get; init; } = " ";

    /// <summary>A standard format; "T" is the long time of the player's country.</summary>
    public string TimeStringFormat { get; init; } = "T";
}

public sealed record ChatServiceConfig
{
    public IReadOnlyList<BaseChatFormatterConfig> Formatters { get; init; } = [];
}

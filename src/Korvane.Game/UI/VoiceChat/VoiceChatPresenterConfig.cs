namespace Korvane.Game.UI.VoiceChat;

public sealed record VoiceChatPresenterConfig
{
    public VoiceIndicatorsViewConfig VoiceIndicatorsViewConfig { get; init; } = new();
}

/// <summary>Where the signs of those who talk float. In metres.</summary>
public sealed record VoiceIndicatorsViewConfig
{
    /// <summary>Above the joint of the head, right before the camera and at the end of the reach. There the name below needs more room.</summary>
    public float MinHeight { get; init; } = 0.55f;

    public float MaxHeight { get; init; } = 0.87f;

    /// <summary>From the camera.</summary>
    public float MaxDistance { get; init; } = 12;
}

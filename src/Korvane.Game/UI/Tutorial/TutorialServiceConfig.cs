namespace Korvane.Game.UI.Tutorial;

public enum ETutorialTargetKind
{
    Button = 0,
    Zone = 1,
}

public enum ETutorialZone
{
    None = 0,
    MiniMap = 1,
    Chat = 2,

    /// <summary>For fingers only.</summary>
    Joystick = 3,

    /// <summary>The middle of the ring of actions.</summary>
    RadialClose = 4,

    Speedometer = 5,
}

public enum ETutorialHighlightShape
{
    Circle = 0,
    RoundedRect = 1,
}

public enum ETutorialCalloutSide
{
    Right = 0,
    Left = 1,
    Top = 2,
    Bottom = 3,
    Auto = 4,
}

/// <summary>One thing on the HUD, and what is said about it.</summary>
public sealed record TutorialStepConfig(string LocalizationKey)
{
    public ETutorialTargetKind TargetKind { get; init; }

    /// <summary>Id of an element that players can put elsewhere.</summary>
    public string? ButtonId { get; init; }

    /// <summary>In the same light.</summary>
    public IReadOnlyList<string> AdditionalButtonIds { get; init; } = [];

    public ETutorialZone Zone { get; init; }
    public ETutorialHighlightShape HighlightShape { get; init; }

    /// <summary>Of a rounded rectangle.</summary>
    public float CornerRadius { get; init; } = 32;

    public ETutorialCalloutSide CalloutSide { get; init; } = ETutorialCalloutSide.Auto;

    /// <summary>Map and name of what the lit element does. Its key ends the step like a click does.</summary>
    public string Action { get; init; } = "UI/Submit";
}

public sealed record TutorialServiceConfig
{
    public float PlayerStartDelaySeconds { get; init; } = 2.5f;

    /// <summary>Between two lessons there is time to play.</summary>
    public float PauseSeconds { get; init; } = 5;

    public IReadOnlyList<TutorialStepConfig> PlayerSteps { get; init; } = [];
    public IReadOnlyList<TutorialStepConfig> VehicleSteps { get; init; } = [];
    public IReadOnlyList<TutorialStepConfig> RefuelingSteps { get; init; } = [];
}

namespace Korvane.Game.UI.Notification;

public sealed record NotificationServiceConfig
{
    /// <summary>Seconds of a notice that doesn't say how long it wants to be read. A long one stays longer.</summary>
    public float DefaultShowTime { get; init; } = 4;

    public float LettersPerSecond { get; init; } = 15;

    /// <summary>Keys of what is true only now, so that it comes at once. The newest of a row takes the place of the others in it.</summary>
    public IReadOnlyList<string[]> Passing { get; init; } = [];
}

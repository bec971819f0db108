namespace Korvane.Game.Core.Minigames.DropboxMinigame;

/// <summary>Lengths are units of the screen, which is 720 high.</summary>
public sealed record DropboxMinigameConfig
{
    public int AmountBoxesToWin { get; init; } = 3;
    public float MovingBoxSpeed { get; init; } = 275;

    /// <summary>A box rests when it is no faster than this.</summary>
    public float RestLinearVelocity { get; init; } = 5;

    /// <summary>Degrees a second.</summary>
    public float RestAngularVelocity { get; init; } = 5;

    /// <summary>Seconds that a box has to come to rest before it is lost.</summary>
    public float RestTimeout { get; init; } = 5;

    public float GravityScale { get; init; } = 5;
}

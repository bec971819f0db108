namespace Korvane.Game.Infrastructure.Camera.PostFX.Volume;

public sealed record VolumeConfig
{
    /// <summary>Percent of contrast that shade adds at most.</summary>
    public float MaxContrast { get; init; } = 8;
}

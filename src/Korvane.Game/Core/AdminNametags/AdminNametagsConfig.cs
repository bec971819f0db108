namespace Korvane.Game.Core.AdminNametags;

public sealed record AdminNametagsConfig
{
    /// <summary>Metres.</summary>
    public float MaxDistance { get; init; } = 150;

    public float FontSize { get; init; } = 12;
}

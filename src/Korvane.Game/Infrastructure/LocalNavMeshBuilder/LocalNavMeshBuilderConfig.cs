namespace Korvane.Game.Infrastructure.LocalNavMeshBuilder;

public sealed record LocalNavMeshBuilderConfig
{
    public LayerMask Ground { get; init; } = LayerMask.Of(Layers.Default, Layers.Map);

    /// <summary>Metres; smaller ones find narrower places and cost more.</summary>
    public float CellSize { get; init; } = 0.5f;

    /// <summary>Degrees.</summary>
    public float MaxSlope { get; init; } = Constants.Grounding.GroundAngle;
}

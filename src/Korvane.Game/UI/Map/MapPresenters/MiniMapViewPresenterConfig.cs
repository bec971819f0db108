namespace Korvane.Game.UI.Map.MapPresenters;

public sealed record MiniMapViewPresenterConfig
{
    /// <summary>Width of the ground that is drawn at a time.</summary>
    public float GroundMetres { get; init; } = 1600;

    /// <summary>It is drawn anew when its edge comes so near.</summary>
    public float MarginMetres { get; init; } = 450;
}

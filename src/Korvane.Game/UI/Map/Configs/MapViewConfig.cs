namespace Korvane.Game.UI.Map.Configs;

/// <summary>How the big map moves. Distances on the screen are canvas units.</summary>
public sealed record MapViewConfig : BaseMapViewConfig
{
    /// <summary>At zoom 1, when the whole city is in sight.</summary>
    public float UnitsPerMetre { get; init; } = 0.072f;

    public float DefaultZoom { get; init; } = 3;

    /// <summary>For whoever is asked for a place, which may be across the city: from the port, the flag at home lies beside the list of signs.</summary>
    public float ChoosingZoom { get; init; } = 1.5f;

    public float MinZoom { get; init; } = 1;
    public float MaxZoom { get; init; } = 16;

    /// <summary>Of one step of the wheel, in doublings.</summary>
    public float ScrollZoomStep { get; init; } = 0.25f;

    /// <summary>Seconds that it takes to glide to a place.</summary>
    public float MovementSpeed { get; init; } = 0.35f;

    /// <summary>A sign so near to the cross is chosen, at the highest zoom and at the lowest.</summary>
    public float MinInteractionRadius { get; init; } = 28;

    public float MaxInteractionRadius { get; init; } = 36;

    /// <summary>Beyond this it is let go.</summary>
    public float NonInteractionRadius { get; init; } = 44;
}

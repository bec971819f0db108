using Korvane.Game.UI.Map.Configs;
using static Korvane.Game.Constants.GameWorld;

namespace Korvane.Game.UI.Map.MapMechanics;

/// <summary>What lies under the cross in the middle of a map, and how close it is.</summary>
public sealed class MapMover(MapViewConfig config)
{
    /// <summary>x and z in metres.</summary>
    public Vector2 Middle { get; set; }

    public float Zoom { get; private set; } = config.DefaultZoom;

    /// <summary>Canvas units for a metre.</summary>
    public float Scale => Zoom * config.UnitsPerMetre;

    /// <summary>0 at the lowest zoom and 1 at the highest; each doubling counts the same.</summary>
    public float NormalizedZoom => config.MaxZoom <= config.MinZoom ? 0 : MathF.Log(Zoom / config.MinZoom) / MathF.Log(config.MaxZoom / config.MinZoom);

    public void Reset(Vector2 middle, float zoom) => (Middle, Zoom) = (middle, zoom);

    /// <summary>The ground stays under the pointer that drags it, up to the edge of the world.</summary>
    public void Drag(Vector2 units) => Middle = Vector2.Clamp(Middle - units / Scale, WorldOrigin, WorldOrigin + new Vector2(Size));

    public void ZoomBy(float doublings) => Zoom = Math.Clamp(Zoom * MathF.Pow(2, doublings), config.MinZoom, config.MaxZoom);
}

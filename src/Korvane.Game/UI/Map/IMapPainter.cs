using Quillon.Rendering;

namespace Korvane.Game.UI.Map;

/// <summary>Draws maps of the world that it stands in.</summary>
public interface IMapPainter
{
    /// <summary>Width of the ground that a picture shows.</summary>
    float Metres { get; }

    /// <summary>North up. Works on any thread.</summary>
    /// <param name="middle">x and z in metres.</param>
    Texture Paint(Vector2 middle);
}

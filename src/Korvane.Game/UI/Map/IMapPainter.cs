using Quillon.Rendering;

namespace Korvane.Game.UI.Map;

/// <summary>Draws maps of the world that it stands in.</summary>
public interface IMapPainter
{
    /// <summary>Width of the ground around the player that the small map gets.</summary>
    float Metres { get; }

    /// <summary>What is written on the map.</summary>
    IReadOnlyList<MapName> Names { get; }

    /// <summary>North up. Works on any thread.</summary>
    /// <param name="middle">x and z in metres.</param>
    Texture Paint(Vector2 middle);

    /// <summary>Any part of the world at any size, which takes longer. Wider than the world, it shows only what lies round that.</summary>
    Texture Paint(Vector2 middle, float metres, int pixels);
}

/// <param name="Key">Of its text.</param>
/// <param name="Place">Of its middle: x and z in metres.</param>
/// <param name="Angle">Degrees clockwise, along a street; never upside down.</param>
/// <param name="FromScale">Canvas units for a metre, below which there is no room for it.</param>
public readonly record struct MapName(string Key, Vector2 Place, MapNameKind Kind, float Angle = 0, float FromScale = 0);

public enum MapNameKind
{
    District,
    Street,
    Water,
    Territory,
}

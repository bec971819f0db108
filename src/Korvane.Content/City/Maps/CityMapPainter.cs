using System.Numerics;
using Korvane.Game.UI.Map;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Stands in the city and draws it for whoever carries a map.</summary>
public sealed class CityMapPainter(MapSheets sheets) : Component, IMapPainter
{
    public float Metres => MapSheets.Metres;

    public Texture Paint(Vector2 middle) => sheets.Around(middle);
}

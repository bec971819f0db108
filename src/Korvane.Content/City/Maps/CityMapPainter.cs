using System.Numerics;
using Korvane.Content.City.Maps;
using Korvane.Game.UI.Map;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Stands in the city and draws it for whoever carries a map.</summary>
public sealed class CityMapPainter(CityPlan plan, MapSheets sheets) : Component, IMapPainter
{
    public float Metres => MapSheets.Metres;

    public IReadOnlyList<MapName> Names => MapNames.All;

    public Texture Paint(Vector2 middle) => sheets.Around(middle);

    public Texture Paint(Vector2 middle, float metres, int pixels) => MapPainter.Part(plan, middle, metres, pixels);
}

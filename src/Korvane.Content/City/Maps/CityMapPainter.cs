using System.Numerics;
using Korvane.Game.UI.Map;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Stands in the city and draws it for whoever carries a map.</summary>
public sealed class CityMapPainter(CityPlan plan) : Component, IMapPainter
{
    public Texture Paint(Vector2 middle, float metres) => MapPainter.Surroundings(plan, middle, metres);
}

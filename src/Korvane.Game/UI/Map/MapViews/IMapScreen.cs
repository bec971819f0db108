namespace Korvane.Game.UI.Map.MapViews;

/// <summary>A screen with a map of the city: the small one, the menu, the big one.</summary>
public interface IMapScreen
{
    MapPanel Map { get; }
}

namespace Korvane.Game.UI.Map.MapViews;

public enum MapScaleState
{
    Default,

    /// <summary>Shows more of the city, for those who drive.</summary>
    Decreased,
}

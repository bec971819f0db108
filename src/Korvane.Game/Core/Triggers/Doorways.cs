namespace Korvane.Game.Core.Triggers;

/// <summary>The ids by which a world marks the two sides of a door, so that the button can say where it leads.</summary>
public static class Doorways
{
    public const string WayOut = "way_out";

    public const string WayIn = "door_";

    public static string Into(string place) => WayIn + place;
}

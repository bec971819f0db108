using Korvane.Game.UI.Map.MapMarkerTarget;
using static Korvane.Game.Constants.GameWorld;

namespace Korvane.Game.UI.Map;

/// <summary>From places in the world to the map's plane and back. A unit is a metre; east is right, north is up.</summary>
public static class MapUtility
{
    public static Vector3 GetMarkerLocalPosition(IMapTarget target) => GetMenuMapPlayerMarkerPosition(target.Position);

    public static Vector3 GetMenuMapPlayerMarkerPosition(Vector3 position) => new Vector3(position.X, position.Z, 0) + InversionOffsetFromCenter3D;

    public static Vector2 GetPathPointIntoMap(Vector3 point) => new Vector2(point.X, point.Z) + InversionOffsetFromCenter;

    public static Vector2 GetPathTargetIntoMap(Vector3 target) => GetPathPointIntoMap(target);

    /// <param name="place">x and z of the region, and what is to stay as it is.</param>
    public static Vector3 GetGangRegionPosition(Vector3 place) => place + InversionOffsetFromCenter3D;

    /// <summary>Where a layer of the map has to be for this place to lie at its origin.</summary>
    public static Vector3 GetMapPosition(Vector3 position) => -GetMenuMapPlayerMarkerPosition(position);

    /// <summary>On the ground at height 0.</summary>
    public static Vector3 GetWorldPosition(Vector2 point)
    {
        var place = point + OffsetFromCenter;
        return new(place.X, 0, place.Y);
    }
}

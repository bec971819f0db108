using System.Numerics;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Game.UI.Map;

/// <summary>What features and the server put on the map.</summary>
public sealed class MapSystem(MapPathService paths)
{
    /// <summary>Shows the way there instead of the one before.</summary>
    public void AddNavigationMarkerPath(Vector3 position) => paths.CreatePath(position);

    public void RemoveNavigationPath() => paths.RemovePath();
}

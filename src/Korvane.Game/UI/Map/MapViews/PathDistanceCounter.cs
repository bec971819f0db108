using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.Map.PathService;
using Quillon.Localization;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>Writes how far it still is to the goal that counts most, in its own colour.</summary>
public sealed class PathDistanceCounter(MapPathService paths, Texts texts) : IDisposable
{
    private readonly DistanceFormatter _distances = new(texts, new DestinationPointerPresenterConfig());

    /// <summary>Each frame.</summary>
    public void ShowOn(MiniMapView view)
    {
        if (paths.Paths.Count == 0)
        {
            view.SetDistance([]);
            return;
        }

        var path = paths.Paths[^1];
        Span<char> text = stackalloc char[32];
        view.SetDistance(text[.._distances.Format(path.DistanceToArriving, text)], view.Map.Signs.Config.GetPathConfig(path).Color);
    }

    public void Dispose() => _distances.Dispose();
}

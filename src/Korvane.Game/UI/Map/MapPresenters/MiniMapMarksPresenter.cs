/*
 * Hands the small map its route and the goals of all pointers, each as a whole new set. Events
 * keep the goals by owner even while the map is closed, and Attach shows the present state, since
 * a new view has missed everything before it.
 */
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Puts the way on the small map, and every place that a sign on the screen leads to.</summary>
public sealed class MiniMapMarksPresenter(IViewService views, MapPathService paths, DestinationPointerService pointers)
    : Presenter<MiniMapView>(views.GetViewProvider<MiniMapViewProvider>())
{
    private readonly Dictionary<Type, Pointer[]> _goals = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        paths.PathChanged += ShowRoute;
        pointers.PointersCreated += AddGoals;
        pointers.PointersRemoving += RemoveGoals;
    }

    public override void Dispose()
    {
        paths.PathChanged -= ShowRoute;
        pointers.PointersCreated -= AddGoals;
        pointers.PointersRemoving -= RemoveGoals;
        base.Dispose();
    }

    protected override void Attach(MiniMapView view)
    {
        ShowRoute();
        ShowGoals();
    }

    protected override void Detach(MiniMapView view) { }

    private void AddGoals(Type owner, Pointer[] goals)
    {
        // A second set from the same owner replaces the first.
        _goals[owner] = goals;
        ShowGoals();
    }

    private void RemoveGoals(Type owner)
    {
        _goals.Remove(owner);
        ShowGoals();
    }

    /// <summary>
    /// Without a way an empty route is set, which clears the old line; with no view nothing
    /// happens.
    /// </summary>
    private void ShowRoute() => View?.SetRoute(paths.Path?.Points ?? []);

    private void ShowGoals() => View?.SetGoals(_goals.Values.SelectMany(static goals => goals));
}

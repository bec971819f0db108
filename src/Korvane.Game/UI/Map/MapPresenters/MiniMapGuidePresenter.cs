/*
 * Adds to the small map what belongs to it alone: a north sign, the goals of signs on the screen,
 * and the remaining distance. Goals are collected by owner for the whole scope, even while the map
 * is closed, and ShowGoals copies them to the view whenever they change or a view is attached. The
 * north sign, by contrast, lives only from Attach to Detach.
 */
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Localization;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Shows on the small map where north is, where signs on the screen lead to, and how far it still is.</summary>
public sealed class MiniMapGuidePresenter(
    IViewService views, MapSystem marks, MapPathService paths, DestinationPointerService pointers, Texts texts)
    : Presenter<MiniMapView>(views.GetViewProvider<MiniMapViewProvider>()), ILateUpdate
{
    private readonly Dictionary<Type, Pointer[]> _goals = [];
    private readonly PathDistanceCounter _distance = new(paths, texts);
    private IMapTarget? _north; // null while the map is closed

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        pointers.PointersCreated += AddGoals;
        pointers.PointersRemoving += RemoveGoals;
    }

    public override void Dispose()
    {
        pointers.PointersCreated -= AddGoals;
        pointers.PointersRemoving -= RemoveGoals;
        base.Dispose();
        _distance.Dispose();
    }

    public void LateUpdate(float delta)
    {
        if (View is { } view)
            _distance.ShowOn(view);
    }

    protected override void Attach(MiniMapView view)
    {
        // CreateTarget doesn't list the sign, so the other maps don't get it and it has to go into
        // Own here. It is null where the content has no compass kind.
        _north = marks.CreateTarget<CompassTargetConfig>(Constants.GameWorld.NorthMarkerPosition);
        if (_north is not null)
            view.Map.Signs.Own.Add(_north);
        ShowGoals();
    }

    protected override void Detach(MiniMapView view)
    {
        // RemoveTarget also destroys the object that was made to hold the sign.
        if (_north is not null)
            marks.RemoveTarget(_north);
        _north = null;
        view.Map.Signs.Own.Clear();
    }

    private void AddGoals(Type owner, Pointer[] goals)
    {
        if (owner != typeof(NavigationPath)) // its end has a sign already
            _goals[owner] = goals;
        ShowGoals();
    }

    private void RemoveGoals(Type owner)
    {
        // Harmless for an owner that AddGoals left out.
        _goals.Remove(owner);
        ShowGoals();
    }

    private void ShowGoals()
    {
        if (View?.Map.Signs is not { } signs)
            return;

        signs.Goals.Clear();
        // The list is rebuilt from all owners, leaving out pointers that have a Goal set.
        signs.Goals.AddRange(_goals.Values.SelectMany(static goals => goals).Where(static goal => goal.Goal is null));
        signs.Repaint();
    }
}

using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.UI.Tutorial.Targets;

/// <summary>Finds on the screen what a step is about.</summary>
public sealed class TutorialTargetResolver(IViewService views)
{
    /// <summary>In pixels; null while it isn't there, or has no size.</summary>
    public Area? Resolve(TutorialStepConfig step, TutorialView view)
    {
        if (step.TargetKind == ETutorialTargetKind.Zone)
            return AreaOf(view.GetZone(step.Zone));

        Area? all = null;
        foreach (var id in step.AdditionalButtonIds.Prepend(step.ButtonId ?? ""))
        {
            if (AreaOf(Find(id)) is { } area)
                all = all is { } other ? new(Vector2.Min(other.Min, area.Min), Vector2.Max(other.Max, area.Max)) : area;
        }

        return all;
    }

    private Widget? Find(string id)
    {
        foreach (var view in (BaseView?[])
        [
            views.GetViewProvider<ActionInputViewProvider>().View, views.GetViewProvider<SharedInputViewProvider>().View,
            views.GetViewProvider<VehicleDriverViewProvider>().View, views.GetViewProvider<VoiceInputViewProvider>().View,
            views.GetViewProvider<RadioInputViewProvider>().View,
        ])
        {
            if (view is IItemViewManagement { Items: var items } && items.FirstOrDefault(item => item.Id == id) is { } found)
                return found.Widget;
        }

        return null;
    }

    private static Area? AreaOf(Widget? widget)
    {
        if (widget is not { IsOn: true, Alpha: > 0 })
            return null;

        var area = widget.Rect.World;
        return area is { Width: > 0, Height: > 0 } ? area : null;
    }
}

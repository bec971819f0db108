/*
 * Turns a tutorial step into the widgets it speaks of: buttons found by id in the input views, the
 * speedometer, or a zone of the tutorial view. Resolve looks afresh on each call and drops what is
 * missing or unseen, so a caller can ask again until something appears. AreaOf joins the result
 * into one rectangle and needs at least one widget, since it aggregates without a seed.
 */
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.UI.Tutorial.Targets;

/// <summary>Finds on the screen what a step is about.</summary>
public sealed class TutorialTargetResolver(IViewService views)
{
    /// <summary>Empty while none of it can be seen.</summary>
    public Widget[] Resolve(TutorialStepConfig step, TutorialView view)
    {
        // The first match wins, so a Button step goes by its ids whatever its zone says. Ids that
        // aren't found and views that aren't there give null, which OfType drops below.
        Widget?[] all = step switch
        {
            { TargetKind: ETutorialTargetKind.Button } => [.. step.AdditionalButtonIds.Prepend(step.ButtonId ?? "").Select(Find)],
            { Zone: ETutorialZone.Speedometer } => [views.GetViewProvider<VehicleDriverViewProvider>().View?.Speedometer],
            _ => [view.GetZone(step.Zone)],
        };
        return [.. all.OfType<Widget>().Where(IsSeen)];
    }

    /// <summary>
    /// Being switched on isn't enough: a fully transparent widget, or one with a width or height of
    /// 0, counts as unseen.
    /// </summary>
    public static bool IsSeen(Widget widget) => widget is { IsOn: true, Alpha: > 0, Rect.World: { Width: > 0, Height: > 0 } };

    /// <summary>In pixels, around all of them.</summary>
    public static Area AreaOf(Widget[] widgets) =>
        widgets.Select(static widget => widget.Rect.World).Aggregate(static (all, area) => new(Vector2.Min(all.Min, area.Min), Vector2.Max(all.Max, area.Max)));

    private Widget? Find(string id)
    {
        // The first view in this order that has the id wins. Views that are null or hold no items
        // are passed over.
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
}

using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Positions go from (0, 0) at the lower left end to (1, 1); points count from the lower left corner of the content. For lists that bring one of their lines to the middle.</summary>
public static class ScrollViewExtensions
{
    private static readonly TweenProperty<ScrollView> Position = TweenProperty<ScrollView>.Of(
        static view => view.Position, static (view, value) => view.Position = value);

    public static void SetNormalizedPosition(this ScrollView view, Vector2 position) => view.Position = position;

    /// <summary>At the end of the frame, when all that is added in it counts.</summary>
    public static void SetNormalizedPosition(this ScrollView view, float vertical) => ScrollLaterAsync(view, vertical).Forget();

    /// <summary>Has the point in the middle, as far as the content reaches. An axis that doesn't scroll stays.</summary>
    public static Vector2 CalculateFocusedScrollPosition(this ScrollView view, Vector2 point)
    {
        view.LayoutNow();
        var (position, range, corner) = (view.Position, view.Range, point - view.Rect.Size / 2);
        return new(
            view.Horizontal && range.X > 0 ? Math.Clamp(corner.X / range.X, 0, 1) : position.X,
            view.Vertical && range.Y > 0 ? Math.Clamp(corner.Y / range.Y, 0, 1) : position.Y);
    }

    public static Vector2 CalculateFocusedScrollPosition(this ScrollView view, Widget item)
    {
        view.LayoutNow();
        var (content, area) = (view.Content!.Rect, item.Rect.Local);
        return view.CalculateFocusedScrollPosition(content.ToLocal(item.Rect.ToWorld((area.Min + area.Max) / 2)) - content.Local.Min);
    }

    public static void FocusAtPoint(this ScrollView view, Vector2 point) => view.Position = view.CalculateFocusedScrollPosition(point);

    public static void FocusOnItem(this ScrollView view, Widget item) => view.Position = view.CalculateFocusedScrollPosition(item);

    public static Task FocusAtPointAsync(this ScrollView view, Vector2 point, float speed) =>
        view.LerpToScrollPositionAsync(view.CalculateFocusedScrollPosition(point), speed);

    public static Task FocusOnItemAsync(this ScrollView view, Widget item, float speed) =>
        view.LerpToScrollPositionAsync(view.CalculateFocusedScrollPosition(item), speed);

    /// <summary>Takes 1 / speed seconds. A scroll that is still on its way in this view ends where it is.</summary>
    public static async Task LerpToScrollPositionAsync(this ScrollView view, Vector2 target, float speed)
    {
        var host = view.Host;
        host.Tweens.Kill(view);
        await host.Tweens.To(view, Position, new Vector4(target, 0, 0), 1 / speed).With(Ease.OutQuad).Unscaled().Ended();
    }

    public static void Enable(this ScrollView view) => view.Enabled = true;

    public static void Disable(this ScrollView view) => view.Enabled = false;

    private static async Task ScrollLaterAsync(ScrollView view, float vertical)
    {
        await view.Host.Tasks.Next(FramePhase.EndOfFrame, view.Object.LifeToken);
        view.Position = view.Position with { Y = vertical };
    }
}

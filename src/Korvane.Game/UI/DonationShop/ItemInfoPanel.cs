/*
 * Lays a title and a grid of lines over each other in the same space and shows one of them by
 * fading. Toggle and SetExpanded change the state, and Fade replaces whatever a widget was doing,
 * so quick clicks can't leave two tweens on it.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.DonationShop;

/// <summary>A short text that makes room for lines, which appear one after another. A click changes between the two.</summary>
public sealed class ItemInfoPanel : Panel
{
    private const float TitleFadeSeconds = 0.2f, LineFadeSeconds = 0.2f, LineDelaySeconds = 0.1f, FadeOutSeconds = 0.3f;

    private readonly Label _title;
    private readonly Widget[] _lines;

    /// <param name="columns">In which the lines stand.</param>
    public ItemInfoPanel(string titleKey, int columns, IEnumerable<Widget> lines)
    {
        (CatchesPointer, PointerShape) = (true, PointerShape.Hand);
        Add(_title = new Label(titleKey) { Color = Palette.Dim, Wraps = true }.At(Place.Fill()));
        // Stored as an array, so that the sequence runs once and the fades reach the very widgets
        // in the grid.
        _lines = [.. lines.Select(static line => line.Also(static hidden => hidden.Alpha = 0))];
        Add(new Grid(columns, gap: 6) { _lines }.At(Place.Fill()));
        On(PointerKind.Click, _ => Toggle());
    }

    public bool IsExpanded { get; private set; }

    public void Toggle() => SetExpanded(!IsExpanded);

    public void SetExpanded(bool isExpanded)
    {
        if (isExpanded == IsExpanded)
            return;

        IsExpanded = isExpanded;
        Fade(_title, isExpanded ? 0 : 1, TitleFadeSeconds);
        // Opening staggers the lines: the third one (i = 2) starts after 0.2 seconds. Closing
        // fades them all at once.
        foreach (var (i, line) in _lines.Index())
            Fade(line, isExpanded ? 1 : 0, isExpanded ? LineFadeSeconds : FadeOutSeconds).Delay(isExpanded ? i * LineDelaySeconds : 0);
    }

    private static Tween Fade(Widget widget, float alpha, float seconds)
    {
        Host.Current.Tweens.Kill(widget);
        return widget.FadeTo(alpha, seconds).With(Ease.InOutSine);
    }
}

/*
 * Lays out its content in a padded control that can be lit, and reports clicks of button 0 while
 * it is interactable. It passes itself along, so one listener can serve several and decide which
 * to Highlight or Lowlight.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Gestures;

/// <summary>One of several things to click on. Its owner says which of them is lit.</summary>
public sealed class HighlightedClickHandler : Control
{
    private bool _isLit;

    public HighlightedClickHandler() : base(gap: 8, padding: new Edges(14, 10)) => On(PointerKind.Click, data =>
    {
        if (data.Button == 0 && IsInteractable)
            OnClick?.Invoke(this);
    });

    public event Action<HighlightedClickHandler>? OnClick;

    public void Highlight() => Set(ref _isLit, true);

    public void Lowlight() => Set(ref _isLit, false);

    protected override void OnPaint(DrawList list) =>
        list.Box(Rect.Local, _isLit ? Surfaces.CardChosen : Surface.None, _isLit ? Surfaces.CardChosen : Surfaces.CardHover, Glow);
}

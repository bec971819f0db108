/*
 * Shows a chip with the key of UI/Cancel and a caption, and passes a click on it to
 * StopAnimationButtonClicked; whoever listens ends the gesture.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The way out of a gesture.</summary>
public sealed class StopAnimationPlayingView : BaseView
{
    public StopAnimationPlayingView() => Add(new Row(gap: 10, padding: new Edges(14, 0))
    {
        new KeyName("UI/Cancel"),
        new Label("_emoteStop"),
    }.Painted(Surfaces.Chip).OnClick(() => StopAnimationButtonClicked?.Invoke()).At(HudPlaces.EndOfGesture));

    public event Action? StopAnimationButtonClicked;
}

using Korvane.Game.Core.Radio;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>The radio of a vehicle. One can drive on while it is open.</summary>
public sealed class RadioView : BaseView
{
    public RadioView()
    {
        (FreesCursor, LetsPlayOn) = (true, true);
        Add(CanvasController.At(Place.Center()));
    }

    public RadioCanvasController CanvasController { get; } = new();
}

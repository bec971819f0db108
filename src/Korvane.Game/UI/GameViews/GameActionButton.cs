using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.GameViews;

/// <summary>A button of the HUD: what it does as a picture, and the key that does the same.</summary>
public sealed class GameActionButton : TouchButton
{
    private const float Size = 54;

    /// <param name="control">The key that it holds down while it is pressed, such as "keyboard/e".</param>
    public GameActionButton(string control, MaterialIconKind icon) : base(control)
    {
        (Width, Height) = (Size, Size + 16);
        Icon = new Image(Icons.Get(icon), Size * 0.5f) { Tint = Palette.Ink, Place = Place.Center() };
        Add(new Panel { Icon }.Painted(Surfaces.Chip with { Corners = Corners.Round }).Sized(Size, Size).At(Place.Top()));
        Add(Pieces.KeyCap(KeyLabels.For(control)).At(Place.Bottom()));
    }

    public Image Icon { get; }

    public void Display(bool isVisible, float duration = 0.25f) => WidgetTweens.Display(this, isVisible, duration);
}

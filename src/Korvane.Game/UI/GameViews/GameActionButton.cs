using System.Numerics;
using Korvane.Game.UI.Design;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>A button of the HUD: what it does as a picture, and the key that does the same.</summary>
public sealed class GameActionButton : TouchControl
{
    private const float Size = 54;

    private readonly string _action;

    /// <param name="action">Map and name of what it holds down while it is pressed, such as "Player/Jump".</param>
    public GameActionButton(string action, MaterialIconKind icon)
    {
        _action = action;
        (Width, Height) = (Size, Size + 16);
        Icon = new Image(Icons.Get(icon), Size * 0.5f) { Tint = Palette.Ink, Place = Place.Center() };
        Face = new Panel { Icon }.Painted(Surfaces.Chip with { Corners = Corners.Round }).Sized(Size, Size).At(Place.Top());
        Add(Face);
        Add(new KeyName(action).At(Place.Bottom()));
        On(PointerKind.Down, _ => Hold(true));
        On(PointerKind.Up, _ => Hold(false));
    }

    public Panel Face { get; }

    public Image Icon { get; }

    public void Display(bool isVisible, float duration = 0.25f) => WidgetTweens.Display(this, isVisible, duration);

    private void Hold(bool isDown)
    {
        var bindings = Host.Get<InputSystem>().Find(_action).Bindings;
        var own = bindings.FirstOrDefault(binding => binding.Control.Device == "screen") ?? bindings[0];
        Write(own.Control.Path, isDown ? Vector2.UnitX : default);
    }
}

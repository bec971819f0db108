/*
 * Draws an icon on a tinted ground and blends both towards grey while the mouse is over them.
 * Enter and exit only set the goal and start the animation; OnAnimate then moves the one shared
 * greyness, from 0 to 1, and Show applies it to the icon and repaints the ground.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.DonationShop;

/// <summary>An icon on a ground of its colour. Both turn grey under the mouse.</summary>
public sealed class GrayscaleOnHover : Panel
{
    private const float FadeSeconds = 0.17f;

    private readonly Image _icon;
    private readonly Color _color, _greyColor;
    private readonly Surface _colored, _grey;
    private bool _isUnderMouse;
    private float _greyness;

    public GrayscaleOnHover(MaterialIconKind icon, Color color, float iconSize)
    {
        // Weighted brightness, as the eye sees green brighter than blue: pure red (1, 0, 0)
        // becomes a grey of 0.3.
        var light = color.R * 0.3f + color.G * 0.59f + color.B * 0.11f;
        (_color, _greyColor) = (color, new(light, light, light));
        (_colored, _grey) = (Surfaces.Tinted(_color), Surfaces.Tinted(_greyColor));
        Add((_icon = Pieces.Icon(icon, iconSize, color)).At(Place.Center()));
        On(PointerKind.Enter, pointer => Fade(pointer.Pointer == 0)); // a finger covers it anyway
        On(PointerKind.Exit, _ => Fade(false));
    }

    protected override void OnPaint(DrawList list) => list.Box(Rect.Local, _colored, _grey, _greyness);

    protected override bool OnAnimate(float delta)
    {
        Show(Math.Clamp(_greyness + (_isUnderMouse ? delta : -delta) / FadeSeconds, 0, 1));
        // Goes on until the goal is reached. The clamp lands exactly on 0 or 1, so the comparison
        // does end.
        return _greyness != (_isUnderMouse ? 1 : 0);
    }

    protected override void OnDisabled()
    {
        _isUnderMouse = false;
        Show(0);
    }

    private void Fade(bool isUnderMouse)
    {
        _isUnderMouse = isUnderMouse;
        Animate();
    }

    private void Show(float greyness)
    {
        _greyness = greyness;
        _icon.Tint = Color.Lerp(_color, _greyColor, greyness);
        Repaint();
    }
}

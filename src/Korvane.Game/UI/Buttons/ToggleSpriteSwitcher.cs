/*
 * Paints a toggle as a 40 by 40 button whose picture and tint follow Checked, while the state
 * itself stays with the base class.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Buttons;

/// <summary>A toggle that is one picture while it is on and another one while it is off.</summary>
public sealed class ToggleSpriteSwitcher : Toggle
{
    private const float IconSize = 20;

    private readonly Picture _onSprite, _offSprite;

    public ToggleSpriteSwitcher(Picture onSprite, Picture offSprite) => (_onSprite, _offSprite, Width, Height) = (onSprite, offSprite, 40, 40);

    /// <summary>
    /// OnPaint draws no mark here, so it claims no size.
    /// </summary>
    protected override Vector2 MarkSize => Vector2.Zero;

    protected override Corners FocusCorners => Theme.Focus.Corners;

    protected override void OnPaint(DrawList list)
    {
        var (look, half) = (Theme.For(Tone.Quiet), new Vector2(IconSize / 2));
        list.Box(Rect.Local, look.Normal, look.Hover, Glow);
        // Half of 20 to each side of the centre, so the picture covers 10 to 30 of the 40.
        list.Picture(Checked ? _onSprite : _offSprite, new Area(Rect.Local.Center - half, Rect.Local.Center + half),
            Checked ? Palette.Accent : look.Content);
    }
}

/*
 * Paints the aiming mark in the middle of the screen. The view only hands type and colour to its
 * Reticle, which draws the same shape twice: first a wider dark one, then the coloured one on top.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.GameViews;

public enum EHitMarksType
{
    None = 0,
    Default = 1,
    Aim = 2,
}

/// <summary>Where a weapon points.</summary>
public sealed class CrosshairView : BaseView
{
    private readonly Reticle _reticle = new();

    public CrosshairView() => Add(_reticle.At(Place.Center()));

    public void ChangeCrosshairIcon(EHitMarksType type) => _reticle.Type = type;

    public void UpdateCrosshairColor(bool foundTarget) => _reticle.Color = foundTarget ? Palette.Bad : Color.White;

    /// <summary>A dot, with four lines around it for closer looks. A dark rim keeps it visible on white walls.</summary>
    private sealed class Reticle : Widget
    {
        public Reticle() => (Width, Height) = (40, 40);

        public EHitMarksType Type
        {
            get;
            set => Set(ref field, value);
        }

        public Color Color
        {
            get;
            set => Set(ref field, value);
        } = Color.White;

        protected override void OnPaint(DrawList list)
        {
            // The rim must come first, or it would cover the coloured shape.
            Draw(list, rim: 1, Color.Black.WithAlpha(0.45f));
            Draw(list, rim: 0, Color);
        }

        private void Draw(DrawList list, float rim, Color color)
        {
            // Half the size of the dot, measured from the centre: 5 across in colour and 7 with
            // the rim.
            var dot = new Vector2(2.5f + rim);
            list.Box(new Area(-dot, dot), color, Corners.Round);
            if (Type == EHitMarksType.None)
                return;

            // Distances from the centre where each line begins and ends. Aim draws them closer in,
            // and both ends stay within the widget's half size of 20.
            var (near, far) = Type == EHitMarksType.Aim ? (6f, 13f) : (9f, 15f);
            // The rim adds 1 on either side of a line, 4 wide under 2, but does not lengthen it.
            foreach (var way in (ReadOnlySpan<Vector2>)[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
                list.Line(way * near, way * far, 2 + 2 * rim, color);
        }
    }
}

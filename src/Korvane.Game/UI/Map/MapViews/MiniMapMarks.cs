/*
 * Paints in units from the middle of the widget, where the viewer stands. The setters keep route,
 * place, turn and scale, and OnPaint projects each point anew from them, so route and goals move
 * together.
 */
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>Draws the way and the goals over the small map. A goal beyond the rim stays on the rim.</summary>
internal sealed class MiniMapMarks : Widget
{
    private const float Rim = 13, LineWidth = 3.5f;

    private readonly List<Vector3> _route = [];
    private Vector2 _viewer;
    private Matrix3x2 _turn = Matrix3x2.Identity;

    public List<Pointer> Goals { get; } = [];

    public float UnitsPerMetre { get; set => Set(ref field, value); } = 0.8f;

    public void SetRoute(IReadOnlyList<Vector3> points)
    {
        _route.Clear();
        _route.AddRange(points);
        Repaint();
    }

    /// <param name="place">x and z in metres.</param>
    public void MoveTo(Vector2 place) => Set(ref _viewer, place);

    /// <param name="heading">Degrees from north to the right.</param>
    public void TurnTo(float heading) => Set(ref _turn, Matrix3x2.CreateRotation(float.DegreesToRadians(heading)));

    protected override void OnPaint(DrawList list)
    {
        var sight = Rect.Size.Length() / 2;
        for (var i = 1; i < _route.Count; i++)
        {
            // The first piece starts at the viewer instead of the route's first point, so the line
            // stays joined to the middle.
            var (from, to) = (i == 1 ? Vector2.Zero : Project(_route[i - 1]), Project(_route[i]));
            // No point of the piece can be nearer than this difference, so a long one that crosses
            // the view with both ends outside is still drawn: 300 away and 250 long gives 50.
            if (from.Length() - Vector2.Distance(from, to) < sight)
                list.Line(from, to, LineWidth, Palette.Accent);
        }

        var room = Rect.Size / 2 - new Vector2(Rim);
        foreach (var goal in Goals)
        {
            var place = Project(goal.GetPosition());
            // One divisor for both axes keeps the direction: in a room of 80 by 80, (160, 40)
            // becomes (80, 20). A goal inside is divided by 1.
            place /= Math.Max(1, Math.Max(Math.Abs(place.X) / room.X, Math.Abs(place.Y) / room.Y));
            list.Box(new Area(place - new Vector2(7), place + new Vector2(7)), Palette.Accent, Corners.Round, Palette.Night, 2);
        }
    }

    private Vector2 Project(Vector3 place) => Vector2.Transform((new Vector2(place.X, place.Z) - _viewer) * UnitsPerMetre, _turn);
}

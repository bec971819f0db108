/*
 * Turns a vehicle model into one small mesh that can then be drawn for any number of parked cars
 * or wrecks. The constructor collects points and triangle indices in two lists, going from body to
 * cabin, wheels and panels, and the lists stay unchanged afterwards. Drawing copies them into a
 * pen with the paint, place and turn of one car. Helpers that add quads refer to points by their
 * index in the list, so points must be added before the quads that use them.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Shaping;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>A car as it looks from the next corner. All models have the same number of triangles.</summary>
internal sealed class CarBlock
{
    /// <summary>
    /// Body 48, cabin 18, four wheels at 6 each and five panels at 2 each make 100. Any change to
    /// Rings, Profile or the number of panels changes this sum.
    /// </summary>
    public const int Triangles = 100;

    private const float Pane = 0.8f; // where the windows end, as a share of the cabin's height
    private const float Proud = 0.015f; // metres by which lamps and wheels stand out
    private const float Pressed = 0.7f; // what is left of a wreck's height

    private static readonly Color Glass = Color.FromHex("464849"), Rubber = Color.FromHex("1C2024"), Tail = Color.FromHex("A81C14"), Head = Color.FromHex("E4E8EA");
    /// <summary>
    /// Shares of the body's length at which a cross-section is taken, closer together near both
    /// ends.
    /// </summary>
    private static readonly float[] Rings = [0, 0.08f, 0.5f, 0.92f, 1];
    /// <summary>
    /// Runs from one sill over the top to the other. AddBody relies on this order and on there
    /// being six points when it closes the ends.
    /// </summary>
    private static readonly (float Aside, float Up)[] Profile = [(1, 0), (1, 0.6f), (0.86f, 1), (-0.86f, 1), (-1, 0.6f), (-1, 0)];
    /// <summary>
    /// In order around the cabin, so that each corner and the next one share a wall.
    /// </summary>
    private static readonly (float Aside, float Ahead)[] Corners = [(1, 1), (-1, 1), (-1, 0), (1, 0)];

    /// <summary>
    /// A null tint takes the paint of the car being drawn, which lets one mesh serve cars of all
    /// colours.
    /// </summary>
    private readonly List<(Vector3 Place, Vector3 Normal, Color? Tint, float Openness)> _points = [];
    private readonly List<uint> _triangles = [];

    public CarBlock(VehicleModel model)
    {
        var car = model.Car!;
        AddBody(car.Body);
        AddCabin(car.Cabin, car.IsOpen);
        foreach (var (_, place) in VehicleBuilder.WheelsOf(model))
            AddWheel(car.Body, place, car.WheelRadius + 0.03f);
        // Only the first grille is used, moved to the middle. A car without one gets a panel at a
        // height of 0.35 m.
        AddPanel(car.Body, 1, car.Grilles is [var grille, ..] ? grille.Center with { X = 0 } : new(0, 0.35f), Glass, 1, width: 0.8f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            AddPanel(car.Body, side, car.TailLamps is [var light, ..] ? light.Center : new(0.6f, 0.8f), Tail, -1);
            AddPanel(car.Body, side, car.HeadLamps is [var lamp, ..] ? lamp.Center : new(0.6f, 0.62f), Head, 1);
        }
    }

    public void Draw(Pen pen, in ParkedCar car) => Draw(pen, Skin.Metal, car.Color, car.Place, car.Turn, 1);

    /// <summary>Pressed a little and without shine, as cars lie on a scrapyard.</summary>
    public void DrawWreck(Sketch s, Color paint) => Draw(s.LargePen, Skin.Plaster, paint, s.At(default), Obstacle.TurnOf(s.Ahead), Pressed);

    private void Draw(Pen pen, Skin skin, Color paint, Vector3 foot, Quaternion turn, float height)
    {
        var first = 0u;
        for (var i = 0; i < _points.Count; i++)
        {
            var (place, normal, tint, openness) = _points[i];
            // The height is pressed before the turn, while Y is still the car's own up. Normals
            // are only turned, not pressed.
            var vertex = pen.With(skin, tint ?? paint, openness).Vertex(foot + Vector3.Transform(place with { Y = place.Y * height }, turn), Vector3.Transform(normal, turn));
            // Indices in the list start at 0, so the pen's number for the first point is added to
            // each of them. This needs the pen to number vertices one after another.
            first = i == 0 ? vertex : first;
        }

        for (var i = 0; i < _triangles.Count; i += 3)
            pen.Triangle(first + _triangles[i], first + _triangles[i + 1], first + _triangles[i + 2]);
    }

    private void AddBody(Hull body)
    {
        var first = _points.Count;
        foreach (var ahead in Rings)
        {
            foreach (var (aside, up) in Profile)
                AddPoint(body, body.Place(aside, up, ahead), up == 0 ? 0.6f : 1);
        }

        for (var at = first; at < _points.Count - Profile.Length; at++)
        {
            // Skips the last point of each ring, the sixth of six, as joining it to the next would
            // run into the following ring. The underside therefore stays open.
            if ((at - first) % Profile.Length != Profile.Length - 1)
                AddQuad(at, at + 1, at + Profile.Length + 1, at + Profile.Length);
        }

        // The first and last ring are closed with two quads each, the lower one from points 0, 1,
        // 4, 5 and the upper one from 1, 2, 3, 4.
        foreach (var end in (ReadOnlySpan<int>)[first, _points.Count - Profile.Length])
        {
            AddQuad(end, end + 1, end + 4, end + 5);
            AddQuad(end + 1, end + 2, end + 3, end + 4);
        }
    }

    /// <summary>Of an open car there are only the seats.</summary>
    private void AddCabin(Hull cabin, bool isOpen)
    {
        var (roof, tall) = (_points.Count, isOpen ? 0.35f : 1);
        // Two rings of four points, at 0.8 and 1 of the cabin's height, or at 0.28 and 0.35 for an
        // open car.
        foreach (var up in (ReadOnlySpan<float>)[Pane * tall, tall])
        {
            foreach (var (aside, ahead) in Corners)
                _points.Add((cabin.Place(aside, up, ahead), cabin.Normal(cabin.Place(aside, up, ahead)), isOpen ? Glass : null, 1));
        }

        AddQuad(roof + 4, roof + 5, roof + 6, roof + 7);
        for (var i = 0; i < Corners.Length; i++)
        {
            var (next, ((aside, ahead), (otherAside, otherAhead))) = ((i + 1) % Corners.Length, (Corners[i], Corners[(i + 1) % Corners.Length]));
            AddQuad(roof + i, roof + next, roof + 4 + next, roof + 4 + i);
            // The window ends at the lower ring but gets points of its own, so the glass doesn't
            // share colour or normals with the painted edge above it.
            AddFace(Glass, cabin.Place(aside, 0, ahead), cabin.Place(otherAside, 0, otherAhead), _points[roof + next].Place, _points[roof + i].Place);
        }
    }

    private void AddWheel(Hull body, Vector3 middle, float radius)
    {
        var (x, side) = (body.HalfWidth(middle.Y, middle.Z) + Proud, MathF.Sign(middle.X));
        var first = _points.Count;
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            _points.Add((new(x * side, middle.Y + sin * radius, middle.Z + cos * radius), new(side, 0, 0), Rubber, 0.7f));
        }

        // Two quads over the points 0 to 3 and 0, 3, 4, 5 fill the hexagon.
        AddQuad(first, first + 1, first + 2, first + 3);
        AddQuad(first, first + 3, first + 4, first + 5);

        // Whoever looks along the car sees the tread below the bumper.
        var (outer, inner, z) = ((x - 0.04f) * side, (x - 0.24f) * side, middle.Z + radius * 0.8f * MathF.Sign(middle.Z));
        AddFace(Rubber, new(outer, 0.02f, z), new(inner, 0.02f, z), new(inner, middle.Y, z), new(outer, middle.Y, z));
    }

    /// <summary>A lamp or the grille, on the nose or the tail.</summary>
    private void AddPanel(Hull body, float side, Vector2 middle, Color tint, int end, float width = 0.3f)
    {
        var (half, up) = (new Vector3(width / 2, 0, 0), new Vector3(0, 0.06f, 0));
        // The ends are curved, so the panel moves back with the square of its distance from the
        // middle and stays on the surface.
        var face = end > 0 ? body.Nose.At(middle.Y) - body.NoseBend * middle.X * middle.X : body.Tail.At(middle.Y) + body.TailBend * middle.X * middle.X;
        // Keeps the panel 6 cm inside the body's edge. With a half width of 0.9 m and a lamp 0.3 m
        // wide, a centre at 0.8 m moves in to 0.69 m.
        var place = new Vector3(MathF.Min(middle.X, body.HalfWidth(middle.Y, face) - half.X - 0.06f) * side, middle.Y, face + Proud * end);
        AddFace(tint, place - half - up, place + half - up, place + half + up, place - half + up);
    }

    private void AddPoint(Hull hull, Vector3 place, float openness = 1) => _points.Add((place, hull.Normal(place), null, openness));

    /// <summary>With edges of its own, and its front away from the middle of the car.</summary>
    private void AddFace(Color tint, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        var normal = Vector3.Normalize(Vector3.Cross(c - a, d - b));
        // The cross product may point either way, so it is compared with the direction from a
        // point 0.6 m above the ground in the middle of the car.
        if (Vector3.Dot(normal, (a + c) / 2 - new Vector3(0, 0.6f, 0)) < 0)
            normal = -normal;
        foreach (var place in (ReadOnlySpan<Vector3>)[a, b, c, d])
            _points.Add((place, normal, tint, 1));
        AddQuad(_points.Count - 4, _points.Count - 3, _points.Count - 2, _points.Count - 1);
    }

    /// <summary>
    /// Takes the corners in order around the quad, in either direction. If the face turns against
    /// the normals of a and c, b and d change places, so callers needn't mind the winding.
    /// </summary>
    private void AddQuad(int a, int b, int c, int d)
    {
        var facing = Vector3.Cross(_points[c].Place - _points[a].Place, _points[d].Place - _points[b].Place);
        if (Vector3.Dot(facing, _points[a].Normal + _points[c].Normal) < 0)
            (b, d) = (d, b);
        _triangles.AddRange((uint)a, (uint)b, (uint)c, (uint)a, (uint)c, (uint)d);
    }
}

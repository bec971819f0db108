using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Shaping;

/// <summary>
/// The picture on panes that nobody looks through any more: a seat before the light of the other side. By it they look like
/// the clear ones from near, and are told from dark paint as from light.
/// </summary>
internal static class PaneView
{
    private const int Pixels = 64;
    private const float Size = 0.86f; // metres from one row of seats to the next

    private const float Seat = 0.5f, Low = 0.4f; // how much is left there of the light

    public static Texture Picture { get; } = Paint();

    /// <summary>Where a point of the cabin lies on the picture.</summary>
    public static Vector2 At(CarDesign car, Vector3 point)
    {
        var (faces, head) = (car.Cabin.Faces(point), car.Seats[0] + new Vector3(0, car.SeatHeight + 0.64f, -0.37f));
        var aside = faces.Side > MathF.Max(faces.Nose, faces.Tail) ? point.Z - head.Z : MathF.Abs(point.X) - MathF.Abs(head.X);
        return new Vector2(aside, point.Y - head.Y) / Size + new Vector2(0.5f);
    }

    private static Texture Paint()
    {
        var picture = new Texture("Panes", Pixels, Pixels);
        for (var i = 0; i < Pixels * Pixels; i++)
        {
            var (aside, up) = (MathF.Abs((i % Pixels + 0.5f) / Pixels - 0.5f) * Size, ((i / Pixels + 0.5f) / Pixels - 0.5f) * Size);
            var light = up < -0.25f ? Low : aside < (up < -0.09f ? 0.16f : up < 0.08f ? 0.1f : 0) ? Seat : 1;
            picture.Pixels.AsSpan(i * 4, 4).Fill(Color.ToByte(light));
        }

        return picture;
    }
}

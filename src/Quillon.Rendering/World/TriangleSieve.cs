using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quillon.Rendering.World;

/// <summary>
/// Tells which triangles can colour a pixel. In a street three of four can't: they turn their back, lie beside the picture,
/// fall between the middles of its pixels or stand behind a house.
/// </summary>
internal readonly struct TriangleSieve
{
    /// <summary>Of a pixel: drivers round corners to a finer grid than this, and their numbers may differ from ours by less.</summary>
    private const float Doubt = 1 / 64f;

    private readonly Vector3 _origin;
    private readonly Matrix4x4 _toPixels;
    private readonly Vector2 _pixels;

    /// <param name="matrix">Relative position to clip space with depth 0..1.</param>
    public TriangleSieve(Vector3 origin, in Matrix4x4 matrix, Vector2 pixels) => (_origin, _pixels, _toPixels) =
        (origin, pixels, matrix * Matrix4x4.CreateScale(pixels.X / 2, pixels.Y / 2, 1) * Matrix4x4.CreateTranslation(pixels.X / 2, pixels.Y / 2, 0));

    public enum Verdict { Unseen, Inside, AtEdge }

    public bool SeesBacks { get; init; }

    /// <summary>A pixel is asked at several places, and not only in its middle.</summary>
    public bool HasSamples { get; init; }

    public HiddenSpace? Hidden { get; init; }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Verdict Judge(Vector3 first, Vector3 second, Vector3 third)
    {
        var a = Vector4.Transform(first - _origin, _toPixels);
        var b = Vector4.Transform(second - _origin, _toPixels);
        var c = Vector4.Transform(third - _origin, _toPixels);
        if (Vector4.MinNative(a, Vector4.MinNative(b, c)).Z <= 0) // it passes the viewer
            return Vector4.MaxNative(a, Vector4.MaxNative(b, c)).Z < 0 ? Verdict.Unseen : Verdict.AtEdge;

        var (p, q, r) = ((a / a.W).AsVector2(), (b / b.W).AsVector2(), (c / c.W).AsVector2());
        var margin = new Vector2(HasSamples ? Doubt + 0.5f : Doubt);
        var min = Vector2.MinNative(p, Vector2.MinNative(q, r)) - margin;
        var max = Vector2.MaxNative(p, Vector2.MaxNative(q, r)) + margin;
        var (side, other, size) = (q - p, r - p, max - min);
        var middles = Vector2.Round(Vector2.MinNative(max, _pixels)) - Vector2.Round(Vector2.MaxNative(min, Vector2.Zero));
        var isBack = side.X * other.Y - side.Y * other.X > Doubt * (size.X + size.Y);
        if (middles.X <= 0 | middles.Y <= 0 | (isBack & !SeesBacks) || IsHidden(first, second, third))
            return Verdict.Unseen;

        return min.X > 0 & min.Y > 0 & max.X < _pixels.X & max.Y < _pixels.Y ? Verdict.Inside : Verdict.AtEdge;
    }

    private bool IsHidden(Vector3 a, Vector3 b, Vector3 c)
    {
        var (min, max) = (Vector3.MinNative(a, Vector3.MinNative(b, c)), Vector3.MaxNative(a, Vector3.MaxNative(b, c)));
        return Hidden is not null && Hidden.Hides((min + max) / 2, (max - min) / 2);
    }
}

/*
 * Packs vertices into 25 bytes each and indices into 16 bits, and unpacks them again on demand.
 * The constructor measures the bounds first, since positions are stored as whole steps from their
 * lowest corner, and hands both arrays to stored ones. Writing reads those back in blocks through
 * the stack, so it allocates no array for them here.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Storage;

namespace Quillon.Rendering;

/// <summary>The vertices and indices of a small mesh in two thirds of the room. On a car they are true to a tenth of a millimetre.</summary>
internal sealed class PackedShape
{
    private const int Step = 1024; // that are read at once

    private readonly Vector3 _origin, _step;
    private readonly StoredArray<Corner> _corners;
    private readonly StoredArray<ushort> _indices;

    public PackedShape(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<uint> indices, DiskRoom? room)
    {
        var bounds = Bounds.Empty;
        // Positions get 65535 steps per axis: 6.5535 metres make steps of 0.1 millimetres, and
        // rounding is off by half of one at most. The tiny lower limit lets a flat axis give 0 /
        // step = 0 instead of NaN.
        foreach (ref readonly var vertex in vertices)
            bounds = bounds.Include(vertex.Position);
        (_origin, _step) = (bounds.Min, Vector3.Max(bounds.Size / ushort.MaxValue, new(float.Epsilon)));
        var (corners, triangles) = (new Corner[vertices.Length], new ushort[indices.Length]);
        for (var i = 0; i < corners.Length; i++)
        {
            var (place, normal) = (Vector3.Round((vertices[i].Position - _origin) / _step), Vector3.Round(vertices[i].Normal * short.MaxValue));
            corners[i] = new((ushort)place.X, (ushort)place.Y, (ushort)place.Z, (short)normal.X, (short)normal.Y, (short)normal.Z,
                vertices[i].Uv, vertices[i].Color, checked((byte)vertices[i].Slot));
        }

        // An index above 65535 throws here instead of wrapping round to another vertex, as does a
        // slot above 255 in the loop before.
        for (var i = 0; i < triangles.Length; i++)
            triangles[i] = checked((ushort)indices[i]);
        (_corners, _indices) = (new(corners, room), new(triangles, room));
    }

    /// <summary>
    /// Both spans need room for all that was packed. 2500 vertices come in blocks of 1024, 1024 and
    /// 452.
    /// </summary>
    public void Write(Span<MeshVertex> vertices, Span<uint> indices)
    {
        Span<Corner> corners = stackalloc Corner[Step];
        for (var first = 0; first < _corners.Length; first += Step)
        {
            var part = corners[..Math.Min(Step, _corners.Length - first)];
            _corners.Read(first, part);
            for (var i = 0; i < part.Length; i++)
                vertices[first + i] = Unpack(part[i]);
        }

        Span<ushort> triangles = stackalloc ushort[Step];
        for (var first = 0; first < _indices.Length; first += Step)
        {
            var part = triangles[..Math.Min(Step, _indices.Length - first)];
            _indices.Read(first, part);
            for (var i = 0; i < part.Length; i++)
                indices[first + i] = part[i];
        }
    }

    private MeshVertex Unpack(in Corner corner) => new(_origin + new Vector3(corner.X, corner.Y, corner.Z) * _step,
        new Vector3(corner.NormalX, corner.NormalY, corner.NormalZ) / short.MaxValue, corner.Uv, corner.Color, corner.Slot);

    /// <summary>
    /// Without the packing, alignment would pad the 25 bytes to 28.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private readonly record struct Corner(ushort X, ushort Y, ushort Z, short NormalX, short NormalY, short NormalZ, Vector2 Uv, uint Color, byte Slot);
}

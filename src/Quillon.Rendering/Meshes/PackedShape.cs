using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillon.Rendering;

/// <summary>The vertices and indices of a small mesh in two thirds of the room. On a car they are true to a tenth of a millimetre.</summary>
internal sealed class PackedShape
{
    private readonly Vector3 _origin, _step;
    private readonly Corner[] _corners;
    private readonly ushort[] _indices;

    public PackedShape(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<uint> indices)
    {
        var bounds = Bounds.Empty;
        foreach (ref readonly var vertex in vertices)
            bounds = bounds.Include(vertex.Position);
        (_origin, _step) = (bounds.Min, Vector3.Max(bounds.Size / ushort.MaxValue, new(float.Epsilon)));
        (_corners, _indices) = (new Corner[vertices.Length], new ushort[indices.Length]);
        for (var i = 0; i < _corners.Length; i++)
        {
            var (place, normal) = (Vector3.Round((vertices[i].Position - _origin) / _step), Vector3.Round(vertices[i].Normal * short.MaxValue));
            _corners[i] = new((ushort)place.X, (ushort)place.Y, (ushort)place.Z, (short)normal.X, (short)normal.Y, (short)normal.Z,
                vertices[i].Uv, vertices[i].Color, checked((byte)vertices[i].Slot));
        }

        for (var i = 0; i < _indices.Length; i++)
            _indices[i] = checked((ushort)indices[i]);
    }

    public void Write(Span<MeshVertex> vertices, Span<uint> indices)
    {
        for (var i = 0; i < _corners.Length; i++)
        {
            ref readonly var corner = ref _corners[i];
            vertices[i] = new(_origin + new Vector3(corner.X, corner.Y, corner.Z) * _step,
                new Vector3(corner.NormalX, corner.NormalY, corner.NormalZ) / short.MaxValue, corner.Uv, corner.Color, corner.Slot);
        }

        for (var i = 0; i < _indices.Length; i++)
            indices[i] = _indices[i];
    }

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    private readonly record struct Corner(ushort X, ushort Y, ushort Z, short NormalX, short NormalY, short NormalZ, Vector2 Uv, uint Color, byte Slot);
}

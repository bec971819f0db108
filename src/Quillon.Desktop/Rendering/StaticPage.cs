using System.Buffers;
using Quillon.Desktop.Graphics;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>Buffers of a fixed size for static meshes. The world grows by whole pages, so that it never has to move at once.</summary>
internal sealed class StaticPage : IDisposable
{
    public const int LeastVertices = 1 << 17;

    private const int LeastIndices = LeastVertices * 2;

    private readonly GlBuffer _vertices, _indices;
    private readonly GlVertexArray _vertexArray;
    private readonly RangeAllocator _vertexRanges = new(), _indexRanges = new();

    /// <param name="vertices">Of the first mesh that it has to take.</param>
    public StaticPage(GlDevice device, int number, int vertices, int indices)
    {
        (Number, HasLongIndices) = (number, NeedsLongIndices(vertices));
        _vertices = device.CreateSharedBuffer(BufferKind.Vertex, Math.Max(vertices, LeastVertices) * StaticVertex.Size);
        _indices = device.CreateSharedBuffer(BufferKind.Index, Math.Max(indices, LeastIndices) * IndexSize);
        _vertexArray = device.CreateVertexArray(_indices, Layout(_vertices));
    }

    public readonly record struct Room(StaticPage Page, int FirstVertex, int VertexCount, int FirstIndex, int IndexCount)
    {
        /// <param name="first">Counts from the mesh's own first vertex.</param>
        public void WriteVertices(int first, ReadOnlySpan<StaticVertex> vertices) =>
            Page._vertices.WriteAt((FirstVertex + first) * StaticVertex.Size, vertices);
    }

    public int Number { get; }

    /// <summary>Of 32 bits; the usual 16 are too few for a very large mesh.</summary>
    public bool HasLongIndices { get; }
    public int IndexSize => HasLongIndices ? sizeof(uint) : sizeof(ushort);

    public bool IsEmpty => _vertexRanges.Size == 0;
    public long Bytes => _vertices.Size + _indices.Size;
    public int VertexCount => _vertexRanges.Taken;
    public int SpareVertices => _vertices.Size / StaticVertex.Size - VertexCount;

    /// <summary>Empty unless the device <see cref="GlDevice.SharesBuffers"/>.</summary>
    public ReadOnlySpan<StaticVertex> Vertices => _vertices.Content<StaticVertex>();
    public ReadOnlySpan<ushort> ShortIndices => _indices.Content<ushort>();

    public static VertexAttribute[] Layout(GlBuffer vertices) =>
    [
        new(0, VertexFormat.Float3, 0, StaticVertex.Size, vertices),
        new(1, VertexFormat.NormalizedByte4, 12, StaticVertex.Size, vertices),
        new(2, VertexFormat.Float2, 16, StaticVertex.Size, vertices),
        new(3, VertexFormat.NormalizedByte4, 24, StaticVertex.Size, vertices),
        new(4, VertexFormat.Int1, 28, StaticVertex.Size, vertices),
    ];

    /// <summary>Vertices that would be left of the gap that a mesh goes into; negative when it doesn't fit.</summary>
    public int SpareAfter(int vertices, int indices) =>
        HasLongIndices == NeedsLongIndices(vertices) && _indexRanges.Fits(indices, _indices.Size / IndexSize) ? _vertexRanges.SpareAfter(vertices, _vertices.Size / StaticVertex.Size) : -1;

    /// <summary>The vertices follow, see <see cref="Room.WriteVertices"/>.</summary>
    public Room Write(int vertices, ReadOnlySpan<uint> indices)
    {
        var room = Take(vertices, indices.Length);
        if (HasLongIndices)
            _indices.WriteAt(room.FirstIndex * IndexSize, indices);
        else
            WriteShort(room, indices);
        return room;
    }

    /// <summary>Takes over what lies in another page.</summary>
    public Room Adopt(in Room other)
    {
        var room = Take(other.VertexCount, other.IndexCount);
        other.Page._vertices.CopyTo(_vertices, other.FirstVertex * StaticVertex.Size, room.FirstVertex * StaticVertex.Size, room.VertexCount * StaticVertex.Size);
        other.Page._indices.CopyTo(_indices, other.FirstIndex * IndexSize, room.FirstIndex * IndexSize, room.IndexCount * IndexSize);
        other.Page.Release(other);
        return room;
    }

    /// <param name="indices">Null for its own.</param>
    public void Bind(GlBuffer? indices) => _vertexArray.BindWith(indices ?? _indices);

    public void Release(in Room room)
    {
        _vertexRanges.Release(room.FirstVertex, room.VertexCount);
        _indexRanges.Release(room.FirstIndex, room.IndexCount);
    }

    public void Dispose()
    {
        _vertexArray.Dispose();
        _vertices.Dispose();
        _indices.Dispose();
    }

    private static bool NeedsLongIndices(int vertices) => vertices > ushort.MaxValue + 1;

    private void WriteShort(in Room room, ReadOnlySpan<uint> indices)
    {
        var rented = ArrayPool<ushort>.Shared.Rent(indices.Length);
        for (var i = 0; i < indices.Length; i++)
            rented[i] = (ushort)indices[i];
        _indices.WriteAt<ushort>(room.FirstIndex * IndexSize, rented.AsSpan(0, indices.Length));
        ArrayPool<ushort>.Shared.Return(rented);
    }

    private Room Take(int vertices, int indices) => new(this, _vertexRanges.Take(vertices), vertices, _indexRanges.Take(indices), indices);
}

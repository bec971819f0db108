/*
 * Packs many meshes into one vertex and one index buffer, with a third for bone weights if the
 * page is skinned. A page starts folded; Unfold gives it memory, Fits tells whether a mesh finds
 * room, and Write takes a range in each buffer and returns where they start. The caller keeps
 * those numbers to draw with and hands them to Release later. Weights have no ranges of their own:
 * they lie at the same vertex numbers as the vertices.
 */
using System.Runtime.CompilerServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>Buffers of a fixed size for meshes that move. Folded up they take no memory, and are ready for the next meshes.</summary>
internal sealed class MeshPage : IDisposable
{
    /// <summary>
    /// Unfolding for a mesh of 20,000 vertices and 30,000 indices gives room for 20,000 and 65,536,
    /// as each least applies by itself.
    /// </summary>
    private const int LeastVertices = 1 << 14, LeastIndices = LeastVertices * 4, WeightSize = 8;

    private static readonly int Stride = Unsafe.SizeOf<MeshVertex>();

    private readonly GlBuffer _vertices, _indices;
    private readonly GlBuffer? _weights;
    private readonly RangeAllocator _vertexRanges = new(), _indexRanges = new();

    public MeshPage(GlDevice device, bool isSkinned)
    {
        _vertices = device.CreateSharedBuffer(BufferKind.Vertex, 0);
        _indices = device.CreateSharedBuffer(BufferKind.Index, 0);
        _weights = isSkinned ? device.CreateSharedBuffer(BufferKind.Vertex, 0) : null;
        // Made once, while the buffers are still empty; folding and unfolding change only their
        // size.
        VertexArray = device.SharesBuffers ? null : device.CreateVertexArray(_indices, Layout(_vertices, _weights));
    }

    /// <summary>Null where the driver gets only what a <see cref="Poser"/> has made of the meshes.</summary>
    public GlVertexArray? VertexArray { get; }

    /// <summary>Empty unless the device <see cref="GlDevice.SharesBuffers"/>.</summary>
    public ReadOnlySpan<MeshVertex> Vertices => _vertices.Content<MeshVertex>();

    /// <inheritdoc cref="Vertices"/>
    public ReadOnlySpan<uint> Indices => _indices.Content<uint>();

    /// <inheritdoc cref="Vertices"/>
    public ReadOnlySpan<BoneWeight> Weights => _weights!.Content<BoneWeight>();

    public bool IsEmpty => _vertexRanges.Size == 0 && _indexRanges.Size == 0;
    public bool IsFolded { get; private set; } = true;
    public bool IsSkinned => _weights is not null;

    /// <summary>
    /// The offsets follow the fields of MeshVertex and have to change with them. Weights come from
    /// a second buffer, eight bytes a vertex: four plain, then four normalized.
    /// </summary>
    public static VertexAttribute[] Layout(GlBuffer vertices, GlBuffer? weights)
    {
        VertexAttribute[] rigid =
        [
            new(0, VertexFormat.Float3, 0, Stride, vertices),
            new(1, VertexFormat.Float3, 12, Stride, vertices),
            new(2, VertexFormat.Float2, 24, Stride, vertices),
            new(3, VertexFormat.NormalizedByte4, 32, Stride, vertices),
            new(4, VertexFormat.Int1, 36, Stride, vertices),
        ];
        return weights is null ? rigid : [.. rigid, new(5, VertexFormat.Byte4, 0, WeightSize, weights), new(6, VertexFormat.NormalizedByte4, 4, WeightSize, weights)];
    }

    /// <param name="first">It has room for this one at least.</param>
    public void Unfold(Mesh first) => Resize(Math.Max(first.VertexCount, LeastVertices), Math.Max(first.IndexCount, LeastIndices));

    /// <summary>
    /// Leaves the allocators as they are, so all ranges should have been released before.
    /// </summary>
    public void Fold() => Resize(0, 0);

    /// <summary>
    /// Both ranges must fit, measured in elements and not bytes; a folded page takes nothing, not
    /// even an empty mesh.
    /// </summary>
    public bool Fits(Mesh mesh) =>
        !IsFolded && _vertexRanges.Fits(mesh.VertexCount, _vertices.Size / Stride) && _indexRanges.Fits(mesh.IndexCount, _indices.Size / sizeof(uint));

    /// <summary>
    /// Ask Fits first, since nothing is checked here. The indices are stored as they come, so a
    /// draw has to add the returned first vertex.
    /// </summary>
    public (int FirstVertex, int FirstIndex) Write(Mesh mesh, ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<uint> indices)
    {
        var (vertex, index) = (_vertexRanges.Take(mesh.VertexCount), _indexRanges.Take(mesh.IndexCount));
        _vertices.WriteAt(vertex * Stride, vertices);
        _indices.WriteAt(index * sizeof(uint), indices);
        if (_weights is not null)
        {
            var at = vertex;
            // The rows follow each other without gaps and together should be as long as the mesh
            // has vertices, or they would reach into the next mesh's weights.
            foreach (var row in mesh.Skin!.Weights)
            {
                _weights.WriteAt<BoneWeight>(at * WeightSize, row);
                at += row.Length;
            }
        }

        return (vertex, index);
    }

    /// <summary>
    /// Takes the starts that Write returned and the same counts; the buffers' contents stay until
    /// something overwrites them.
    /// </summary>
    public void Release(int firstVertex, int vertices, int firstIndex, int indices)
    {
        _vertexRanges.Release(firstVertex, vertices);
        _indexRanges.Release(firstIndex, indices);
    }

    public void Dispose()
    {
        VertexArray?.Dispose();
        _vertices.Dispose();
        _indices.Dispose();
        _weights?.Dispose();
    }

    private void Resize(int vertices, int indices)
    {
        _vertices.Resize(vertices * Stride);
        _indices.Resize(indices * sizeof(uint));
        _weights?.Resize(vertices * WeightSize);
        // Zero vertices is what marks a page as folded, which Unfold avoids through its least
        // size.
        IsFolded = vertices == 0;
    }
}

/*
 * Poses the vertices of moving items on worker threads and draws only the triangles that are left
 * after sifting. Prepare divides the items into pieces, gives them room in two shared buffers and
 * starts the crew, which runs Pose for each piece: Poser writes the vertices, then Sift copies the
 * remaining indices and leaves their counts in _left. Draw waits for the crew and sends neighbours
 * of like state together. Lists, arrays and buffers are shared without locks, so the main thread
 * changes them only after _crew.Wait.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// A software driver works through all vertices on the main thread. So other threads put them where they are seen, and leave
/// out the triangles that colour no pixel, while the main thread draws something else.
/// </summary>
internal sealed class PosedItems : IMovingPainter
{
    private const int IndicesForThread = 30_000;

    /// <summary>Of a usual crowd. For a larger one the lists grow, which costs a frame.</summary>
    private const int MostVertices = 3 << 15;

    /// <summary>All parts of an item, which share its vertices.</summary>
    private readonly record struct Piece(int First, int Count, int FirstVertex);

    /// <summary>The triangles of a part that are left, as places in the list of indices.</summary>
    /// <param name="AtEdge">Lie at the end: one triangle that must be cut slows down all that are drawn with it.</param>
    private record struct Left(int Start, int End, int Inside, int AtEdge);

    private readonly GlDevice _device;
    private readonly SurfacePrograms _programs;
    private readonly Crew _crew;
    private readonly GlBuffer _vertices, _indices;
    private readonly List<Piece> _pieces = new(1024);
    private readonly List<int> _order = new(1024);
    private GlVertexArray _vertexArray;
    /// <summary>
    /// The caller's own list, not a copy: it must stay as it is until the crew is done and the last
    /// Draw is over.
    /// </summary>
    private List<VisibleItem> _items = [];
    private Left[] _left = new Left[1024];
    /// <summary>
    /// Twice as long as _left, because an item adds at most two ranges, one inside and one at the
    /// edge.
    /// </summary>
    private uint[] _counts = new uint[2048];
    private nint[] _offsets = new nint[2048];
    /// <summary>
    /// Stays all zero, since Sift already adds the first vertex to the indices it writes.
    /// </summary>
    private int[] _bases = new int[2048];
    private TriangleSieve? _sieve; // null where nobody counts the pixels
    private Vector3 _eye;

    public PosedItems(GlDevice device, SurfacePrograms programs)
    {
        (_device, _programs, _crew) = (device, programs, new("Poser", Pose));
        _vertices = device.CreateSharedBuffer(BufferKind.Vertex, PosedVertex.Size * MostVertices);
        _indices = device.CreateSharedBuffer(BufferKind.Index, sizeof(uint) * MostVertices * 4);
        _vertexArray = device.CreateVertexArray(_indices, PosedVertex.Layout(_vertices));
    }

    /// <summary>
    /// The threads still read the poses and meshes of the last items, so they must be through
    /// before a new frame goes on.
    /// </summary>
    public void BeginFrame() => _crew.Wait();

    /// <summary>The nearest first, which spares the pixels behind it.</summary>
    public ulong OrderOf(in VisibleItem item) => (item.State.Cull == CullMode.None ? 0 : 1ul << 55) | (IsFading(item) ? 1ul << 54 : 0) | BitConverter.SingleToUInt32Bits(item.Distance);

    public void Prepare(in ViewPoint view, List<VisibleItem> items, ReadOnlySpan<int> order)
    {
        _crew.Wait();
        (_items, _eye) = (items, view.Position);
        // Posed vertices are relative to the viewer, so the sieve looks from zero. Without pixel
        // counts there is no sieve, and all triangles stay.
        _sieve = view.Pixels is { } pixels ? new(Vector3.Zero, view.Matrix, pixels) { HasSamples = view.HasSamples } : null;
        _order.Clear();
        _order.AddRange(order);
        var (vertices, indices) = Divide();
        MakeRoom(vertices * PosedVertex.Size, indices * sizeof(uint));
        // Comes last, as the threads need the finished pieces and buffers. 70,000 indices ask for
        // 70,000 / 30,000 + 1 = 3 threads.
        _crew.Begin(_pieces.Count, indices / IndicesForThread + 1);
    }

    /// <summary>
    /// One Prepare serves both passes; each picks its own items from the same order.
    /// </summary>
    public void Draw(bool transparent)
    {
        _crew.Wait();
        var (ranges, call) = (0, default(VisibleItem));
        foreach (var place in _order)
        {
            var (visible, left) = (_items[place], _left[place]);
            if (visible.IsTransparent != transparent || left.Inside + left.AtEdge == 0)
                continue;

            // Only neighbours in the order can share a call. Before the first range, call is still
            // empty and must not be compared.
            if (ranges > 0 && (visible.State != call.State || visible.Run.Kind != call.Run.Kind || IsFading(visible) != IsFading(call)))
            {
                Send(call, ranges);
                ranges = 0;
            }

            call = visible;
            AddRange(ref ranges, left.Start, left.Inside);
            AddRange(ref ranges, left.End - left.AtEdge, left.AtEdge);
        }

        if (ranges > 0)
            Send(call, ranges);
    }

    public void BindTextures() { }

    public void Dispose()
    {
        _crew.Dispose();
        _vertexArray.Dispose();
        _vertices.Dispose();
        _indices.Dispose();
    }

    /// <summary>Of what is rare no program without it is worth its memory.</summary>
    private static bool IsFading(in VisibleItem item) => item.Run.Kind is not (SurfaceKind.Solid or SurfaceKind.Ground) || (int)(item.Fade * 127) != 127;

    /// <summary>Gives each item its room.</summary>
    private (int Vertices, int Indices) Divide()
    {
        var (vertices, indices) = (0, 0);
        // Nothing is copied over, because the entries in use are written anew. 1,500 items give
        // 3,000 places and 6,000 ranges.
        if (_left.Length < _items.Count)
            (_left, _counts, _offsets, _bases) = (new Left[_items.Count * 2], new uint[_items.Count * 4], new nint[_items.Count * 4], new int[_items.Count * 4]);
        _pieces.Clear();
        for (var i = 0; i < _items.Count; i++)
        {
            // Parts of an item are joined only when they follow one another in the list; apart,
            // they would be posed once for each group.
            if (_pieces is [.., var last] && _items[last.First].Item == _items[i].Item)
                _pieces[^1] = last with { Count = last.Count + 1 };
            else
            {
                _pieces.Add(new(i, 1, vertices));
                vertices += _items[i].Mesh.VertexCount;
            }

            // Arguments are evaluated from left to right, so runs of 300 and 600 indices get 0 to
            // 300 and 300 to 900. These rooms never overlap, which lets threads write without
            // locks.
            _left[i] = new(indices, indices += _items[i].Run.IndexCount, 0, 0);
        }

        return (vertices, indices);
    }

    private void MakeRoom(int vertexBytes, int indexBytes)
    {
        if (vertexBytes <= _vertices.Size && indexBytes <= _indices.Size)
            return;

        // The vertex array refers to both buffers, so it goes before they are resized and is made
        // again afterwards. Old contents don't matter, as posing has not begun.
        _vertexArray.Dispose();
        _vertices.Resize((int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(vertexBytes, _vertices.Size)));
        _indices.Resize((int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(indexBytes, _indices.Size)));
        _vertexArray = _device.CreateVertexArray(_indices, PosedVertex.Layout(_vertices));
    }

    private void AddRange(ref int ranges, int start, int count)
    {
        // Offsets are in bytes: a range from index 300 begins at 1,200. Empty ranges are left out.
        if (count > 0)
            (_counts[ranges], _offsets[ranges++]) = ((uint)count, start * sizeof(uint));
    }

    private void Send(in VisibleItem call, int ranges)
    {
        _device.SetState(call.State);
        _device.Use(_programs.Get(call.Run.Kind, VertexKind.Posed, IsFading(call)).Program);
        _device.Bind(_vertexArray);
        _device.DrawIndexedRanges(_counts.AsSpan(0, ranges), _offsets.AsSpan(0, ranges), _bases.AsSpan(0, ranges), isShort: false);
        _device.HandOver();
    }

    private void Pose(int number)
    {
        var piece = _pieces[number];
        var parts = CollectionsMarshal.AsSpan(_items).Slice(piece.First, piece.Count);
        var vertices = _vertices.Content<PosedVertex>().Slice(piece.FirstVertex, parts[0].Mesh.VertexCount);
        var hasLeaves = false;
        foreach (ref readonly var part in parts)
            hasLeaves |= part.Run.Kind == SurfaceKind.Foliage;
        // Leaves need their full vertices even where no colour is written, because their sway is
        // packed with the normal.
        Poser.Pose(parts[0], _eye, onlyPlaces: parts[0].State.NoColor && !hasLeaves, vertices);
        for (var i = 0; i < parts.Length; i++)
            Sift(parts[i], piece.FirstVertex, vertices, ref _left[piece.First + i]);
    }

    /// <summary>Leaves sway, so that nobody but the shader knows where they are, and the order of what is transparent must stay.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Sift(in VisibleItem visible, int firstVertex, ReadOnlySpan<PosedVertex> vertices, ref Left left)
    {
        var indices = visible.Mesh.Page.Indices.Slice(visible.Mesh.FirstIndex + visible.Run.FirstIndex, visible.Run.IndexCount);
        var kept = _indices.Content<uint>();
        // A copy for this call, so that threads with different culling don't disturb each other.
        var sieve = _sieve.GetValueOrDefault() with { SeesBacks = visible.State.Cull == CullMode.None };
        var (isSifted, isOrdered) = (_sieve is not null && visible.Run.Kind != SurfaceKind.Foliage, visible.IsTransparent);
        var (inside, atEdge) = (left.Start, left.End);
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (indices[i], indices[i + 1], indices[i + 2]);
            var verdict = isSifted ? sieve.Judge(vertices[(int)a].Position, vertices[(int)b].Position, vertices[(int)c].Position) : TriangleSieve.Verdict.Inside;
            if (verdict == TriangleSieve.Verdict.Unseen)
                continue;

            // Inside triangles fill the room from the front, those at the edge from the back: in a
            // room from 300 to 900 the first of each go to 300 and 897. Filling from the back
            // reverses the order, so transparent ones all go to the front. The two ends can't
            // cross, since the room holds the whole run.
            var at = isOrdered || verdict == TriangleSieve.Verdict.Inside ? (inside += 3) - 3 : atEdge -= 3;
            (kept[at], kept[at + 1], kept[at + 2]) = ((uint)firstVertex + a, (uint)firstVertex + b, (uint)firstVertex + c);
        }

        (left.Inside, left.AtEdge) = (inside - left.Start, left.End - atEdge);
    }
}

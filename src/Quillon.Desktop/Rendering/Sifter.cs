using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// A software driver works through all triangles on the main thread. These threads take out beforehand what a
/// <see cref="TriangleSieve"/> finds unseen, while the main thread draws something else.
/// </summary>
internal sealed class Sifter : IDisposable
{
    private const int IndicesInBatch = 12_000, IndicesForThread = 60_000;

    /// <summary>Patches of one page whose remaining triangles are drawn together.</summary>
    /// <param name="Start">Of its room in <see cref="Indices"/>.</param>
    /// <param name="AtEdge">Lie at the end of that room: one triangle that must be cut slows down all that are drawn with it.</param>
    public record struct Batch(int FirstPatch, int Patches, int Start, int End, int Inside = 0, int AtEdge = 0);

    private readonly List<VisiblePatch> _patches = [];
    private readonly List<Batch> _batches = [];
    private readonly Crew _crew;
    private TriangleSieve _sieve;
    private int _indices;

    /// <param name="room">For so many indices; what a view has beyond them is drawn as it is.</param>
    public Sifter(GlDevice device, int room)
    {
        Indices = device.CreateSharedBuffer(BufferKind.Index, room * sizeof(uint));
        _crew = new("Sifter", Sift);
    }

    public GlBuffer Indices { get; }

    public VisiblePatch FirstOf(in Batch batch) => _patches[batch.FirstPatch];

    public void Clear()
    {
        _crew.Wait();
        _patches.Clear();
        _batches.Clear();
        _indices = 0;
    }

    /// <summary>False when there is no room, and for very large meshes.</summary>
    public bool TryAdd(in VisiblePatch patch)
    {
        if ((_indices + patch.IndexCount) * sizeof(uint) > Indices.Size || patch.Page.HasLongIndices)
            return false;

        if (_batches is [.., var last] && _indices - last.Start < IndicesInBatch && FirstOf(last).IsDrawnWith(patch))
            _batches[^1] = last with { Patches = last.Patches + 1, End = last.End + patch.IndexCount };
        else
            _batches.Add(new(_patches.Count, 1, _indices, _indices + patch.IndexCount));
        _patches.Add(patch);
        _indices += patch.IndexCount;
        return true;
    }

    public void Begin(in TriangleSieve sieve)
    {
        _sieve = sieve;
        _crew.Begin(_batches.Count, _indices / IndicesForThread + 1);
    }

    /// <summary>Waits until they are sifted.</summary>
    public ReadOnlySpan<Batch> TakeBatches()
    {
        _crew.Wait();
        return CollectionsMarshal.AsSpan(_batches);
    }

    public void Dispose()
    {
        _crew.Dispose();
        Indices.Dispose();
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Sift(int number)
    {
        ref var batch = ref CollectionsMarshal.AsSpan(_batches)[number];
        var kept = Indices.Content<uint>();
        var (inside, atEdge) = (batch.Start, batch.End);
        foreach (ref readonly var patch in CollectionsMarshal.AsSpan(_patches).Slice(batch.FirstPatch, batch.Patches))
        {
            var vertices = patch.Page.Vertices;
            var indices = patch.Page.ShortIndices.Slice(patch.FirstIndex, patch.IndexCount);
            for (var i = 0; i < indices.Length; i += 3)
            {
                var (a, b, c) = (patch.FirstVertex + indices[i], patch.FirstVertex + indices[i + 1], patch.FirstVertex + indices[i + 2]);
                var verdict = _sieve.Judge(vertices[a].Position, vertices[b].Position, vertices[c].Position);
                if (verdict == TriangleSieve.Verdict.Unseen)
                    continue;

                var at = verdict == TriangleSieve.Verdict.Inside ? (inside += 3) - 3 : atEdge -= 3;
                (kept[at], kept[at + 1], kept[at + 2]) = ((uint)a, (uint)b, (uint)c);
            }
        }

        (batch.Inside, batch.AtEdge) = (inside - batch.Start, batch.End - atEdge);
    }
}

using System.Numerics;
using System.Runtime.CompilerServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>Paints <see cref="SkyProfile.Backdrop"/> over the sky: of a mesh that is cut into patches only those in sight.</summary>
internal sealed class BackdropPass : IDisposable
{
    /// <summary>In backdrop.vert: how much taller things can get, and the share of the view's reach within which nothing shows.</summary>
    private const float Growth = 1.85f, Unseen = 0.75f;

    private readonly GlDevice _device;
    private readonly ShaderLibrary _shaders;
    private readonly GlBuffer _vertices, _indices;
    private readonly GlVertexArray _vertexArray;
    private GlProgram? _program; // null until there is a backdrop
    private Mesh? _held;
    private MeshPatch[] _patches = [];
    private ulong[] _order = []; // the number of a patch in the lower half
    private uint[] _counts = [];
    private nint[] _offsets = [];
    private int[] _bases = [];

    public BackdropPass(GlDevice device, ShaderLibrary shaders)
    {
        (_device, _shaders) = (device, shaders);
        (_vertices, _indices) = (device.CreateBuffer(BufferKind.Vertex), device.CreateBuffer(BufferKind.Index));
        var stride = Unsafe.SizeOf<MeshVertex>();
        _vertexArray = device.CreateVertexArray(_indices,
            new(0, VertexFormat.Float3, 0, stride, _vertices), new(1, VertexFormat.Float3, 12, stride, _vertices),
            new(2, VertexFormat.NormalizedByte4, 32, stride, _vertices), new(3, VertexFormat.Float2, 24, stride, _vertices));
    }

    public void Draw(Mesh backdrop, in ViewPoint view)
    {
        Take(backdrop);
        // The nearest last, since nothing here hides by its depth.
        for (var i = 0; i < _patches.Length; i++)
            _order[i] = (ulong)~BitConverter.SingleToUInt32Bits(Vector3.DistanceSquared(_patches[i].Bounds.Center, view.Position)) << 32 | (uint)i;
        _order.AsSpan().Sort();
        var ranges = 0;
        foreach (var key in _order)
        {
            ref readonly var patch = ref _patches[(uint)key];
            if (IsInSight(patch.Bounds, view))
                (_counts[ranges], _offsets[ranges++]) = ((uint)patch.Part.IndexCount, patch.Part.FirstIndex * sizeof(uint));
        }

        if (ranges > 0)
            Send(ranges);
    }

    public void WarmUp(Mesh backdrop)
    {
        Take(backdrop);
        (_counts[0], _offsets[0]) = (3, 0);
        Send(1);
    }

    public void Dispose()
    {
        _program?.Dispose();
        _vertexArray.Dispose();
        _vertices.Dispose();
        _indices.Dispose();
    }

    private void Take(Mesh backdrop)
    {
        if (backdrop == _held)
            return;

        _patches = PatchesOf(backdrop);
        (_order, _counts, _offsets, _bases) = (new ulong[_patches.Length], new uint[_patches.Length], new nint[_patches.Length], new int[_patches.Length]);
        _vertices.Write<MeshVertex>(backdrop.Vertices);
        _indices.Write<uint>(backdrop.Indices);
        backdrop.ForgetVertices();
        _held = backdrop;
    }

    private void Send(int ranges)
    {
        _device.SetState(new(Depth: DepthMode.Test, Cull: CullMode.Back));
        _device.Use(_program ??= _shaders.Load("backdrop.vert", "backdrop.frag"));
        _device.Bind(_vertexArray);
        _device.DrawIndexedRanges(_counts.AsSpan(0, ranges), _offsets.AsSpan(0, ranges), _bases.AsSpan(0, ranges), isShort: false);
    }

    private static MeshPatch[] PatchesOf(Mesh backdrop) =>
        backdrop.Patches ?? [.. backdrop.Parts.Select(part => new MeshPatch(part, backdrop.Bounds))];

    private static bool IsInSight(Bounds bounds, in ViewPoint view)
    {
        bounds = bounds.Include(bounds.Max with { Y = bounds.Max.Y * Growth });
        var (away, radius) = (bounds.Center - view.Position, bounds.Radius);
        var farthest = away.Length() + radius;
        // It lies beyond the view's reach, but what comes nearer on a straight line stays in the same part of the picture.
        var share = Math.Min(view.Far * Unseen / farthest, 1);
        return share < 1 && view.Frustum.Sees(new Vector4(view.Position + away * share, radius * share))
            && view.Hidden?.Hides(bounds.Center, bounds.Size / 2) != true;
    }
}

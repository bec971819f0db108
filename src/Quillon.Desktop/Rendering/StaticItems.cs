using System.Numerics;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <param name="Fade">In steps; 0 is all there but for what stands in the <see cref="Gap"/>.</param>
/// <param name="HidesMuch">It is near, and wholly there.</param>
internal readonly record struct VisiblePatch(StaticPage Page, int FirstVertex, int FirstIndex, int IndexCount, SurfaceKind Kind, int Fade, bool HidesMuch)
{
    public bool IsDrawnWith(in VisiblePatch other) => Page == other.Page && Kind == other.Kind && Fade == other.Fade;
}

/// <summary>Draws the static world: all visible patches of one kind of surface in a few calls, whatever they wear.</summary>
/// <param name="room">Indices that can be sifted for a view, see <see cref="Sifter"/>.</param>
internal sealed class StaticItems(GlDevice device, StaticPool pool, SurfacePrograms programs, int room) : IDisposable
{
    /// <summary>What fades does so in this many steps, each a call of its own.</summary>
    private const int FadeSteps = 6, Gapped = 0;

    /// <summary>Up to this share of its draw distance, something may still be fading out.</summary>
    private const float Lingering = 1.15f;

    private readonly Sifter? _sifter = device.SharesBuffers ? new(device, room) : null;
    private VisiblePatch[] _visible = new VisiblePatch[4096];
    private ulong[] _keys = new ulong[4096];
    private uint[] _counts = new uint[4096];
    private nint[] _offsets = new nint[4096];
    private int[] _bases = new int[4096];
    private int _count, _kinds;
    private long _frame;
    private Gap _gap;
    private bool _isInGap; // only what stands there is drawn
    private (ViewPoint View, int Pool, int? Hidden, Gap Gap)? _settled; // what the selection is good for; null while something fades

    /// <summary>Of the gap in the view that was selected.</summary>
    public float Openness => _gap.Openness;

    /// <summary>Collects what a view sees. Call <see cref="Draw"/> next.</summary>
    /// <param name="delta">Seconds since the last picture, for the one view that sees things arrive.</param>
    public void Select(in ViewPoint view, bool shadowsOnly, float? delta = null, Gap gap = default)
    {
        _gap = gap;
        var open = gap with { Openness = MathF.Ceiling(gap.Openness) };

        // Who stands still sees the same patches, and the sifter has their triangles already.
        var sight = (view, pool.Version, view.Hidden?.Version, open);
        if (delta is not null && _settled == sight)
            return;

        (_count, _kinds, _settled) = (0, 0, delta is null ? null : sight);
        _frame += delta is null ? 0 : 1;
        foreach (ref readonly var entry in pool.Entries)
        {
            if (!entry.IsVisible || (shadowsOnly && !entry.CastsShadow) || !view.Frustum.Sees(entry.Sphere))
                continue;

            var distance = Vector3.Distance(entry.Sphere.AsVector3(), view.Eye);
            if ((entry.To > 0 && (distance - entry.Sphere.W) * view.DetailScale > entry.To * Lingering)
                || !view.Layers.Has(entry.Item.Owner.Object.Layer) || !view.Sees(entry.Sphere, entry.HalfSize))
                continue;

            var shape = entry.Shape;
            for (var i = 0; i < shape.PatchCount; i++)
            {
                ref readonly var patch = ref shape.Patches[i];
                var nearest = entry.From > 0 ? Vector3.Distance(patch.Sphere.AsVector3(), view.Eye)
                    : Vector3.Max(Vector3.Abs(patch.Sphere.AsVector3() - view.Eye) - patch.HalfSize, Vector3.Zero).Length();
                var share = view.Fade(shape.IsCut ? nearest : distance, shadowsOnly ? 0 : entry.From, entry.To); // the coarsest is enough for a shadow
                if (shape.Arrives)
                {
                    share = delta is { } seconds ? shape.Arrivals[i].Step(share > 0, _frame, seconds) : MathF.Ceiling(share);
                    if (share is > 0 and < 1)
                        (share, _settled) = (view.IsNearerTo(entry.From, entry.To, shape.IsCut ? nearest : distance) ? -share : share, null);
                }

                var fade = (int)(programs.FadesStatic(patch.Kind) ? MathF.Round(share * FadeSteps) : MathF.Round(share) * FadeSteps);
                if (fade != 0 && !(shadowsOnly && patch.Kind is SurfaceKind.Transparent or SurfaceKind.Water)
                    && (!shape.IsCut || view.Sees(patch.Sphere, patch.HalfSize)))
                    Add(shape.Room, patch, shadowsOnly || fade == -FadeSteps ? FadeSteps : fade == FadeSteps && gap.Openness > 0 && IsIn(gap, patch) ? Gapped : fade, nearest);
            }
        }

        _keys.AsSpan(0, _count).Sort();
        Sift(view, shadowsOnly);
    }

    public bool Has(SurfaceKind kind) => (_kinds & 1 << (int)kind) != 0;

    public void Draw(SurfaceKind kind, bool onlyWhatHides = false)
    {
        if (_sifter is not null && Has(kind))
            DrawSifted(_sifter, kind, onlyWhatHides);
        DrawKeys(kind, onlyWhatHides);
    }

    /// <summary>What stands in the gap, which <see cref="Draw"/> leaves out.</summary>
    public void DrawGap()
    {
        _isInGap = true;
        DrawKeys(SurfaceKind.Solid, onlyWhatHides: false);
        _isInGap = false;
    }

    public void Dispose() => _sifter?.Dispose();

    private void DrawKeys(SurfaceKind kind, bool onlyWhatHides)
    {
        var (ranges, call) = (0, default(VisiblePatch));
        for (var i = 0; i < _count && Has(kind); i++)
        {
            ref readonly var visible = ref _visible[_keys[i] & 0xFFFFF];
            if (visible.Kind != kind || (onlyWhatHides && !visible.HidesMuch) || (_isInGap && visible.Fade != Gapped))
                continue;

            if (ranges > 0 && !visible.IsDrawnWith(call))
            {
                Send(call, ranges);
                ranges = 0;
            }

            call = visible;
            (_counts[ranges], _offsets[ranges], _bases[ranges]) = ((uint)visible.IndexCount, (nint)visible.FirstIndex * visible.Page.IndexSize, visible.FirstVertex);
            ranges++;
        }

        if (ranges > 0)
            Send(call, ranges);
    }

    private static bool IsIn(in Gap gap, in StaticPatch patch)
    {
        var away = Vector2.Abs(gap.Place - new Vector2(patch.Sphere.X, patch.Sphere.Z)) - new Vector2(patch.HalfSize.X, patch.HalfSize.Z);
        return patch.Kind == SurfaceKind.Solid && Math.Max(away.X, away.Y) < gap.Radius;
    }

    /// <summary>What the sifter takes leaves the keys. Leaves sway, so that nobody but the shader knows where they are.</summary>
    private void Sift(in ViewPoint view, bool shadowsOnly)
    {
        _sifter?.Clear();
        if (_sifter is null || view.Pixels is not { } pixels)
            return;

        var left = 0;
        foreach (var key in _keys.AsSpan(0, _count))
        {
            ref readonly var visible = ref _visible[key & 0xFFFFF];
            if (visible.Kind is SurfaceKind.Foliage or SurfaceKind.Transparent || visible.Fade == Gapped || !_sifter.TryAdd(visible))
                _keys[left++] = key;
        }

        _count = left;
        _sifter.Begin(new TriangleSieve(view.Position, view.Matrix, pixels) { SeesBacks = shadowsOnly, HasSamples = view.HasSamples, Hidden = view.Hidden });
    }

    private void DrawSifted(Sifter sifter, SurfaceKind kind, bool onlyWhatHides)
    {
        foreach (ref readonly var batch in sifter.TakeBatches())
        {
            var first = sifter.FirstOf(batch);
            if (first.Kind != kind || (onlyWhatHides && !first.HidesMuch) || batch.Inside + batch.AtEdge == 0)
                continue;

            Prepare(first, sifter.Indices);
            device.DrawIndexed(batch.Start, batch.Inside);
            device.DrawIndexed(batch.End - batch.AtEdge, batch.AtEdge);
            device.HandOver();
        }
    }

    private void Send(in VisiblePatch call, int ranges)
    {
        Prepare(call, null);
        device.DrawIndexedRanges(_counts.AsSpan(0, ranges), _offsets.AsSpan(0, ranges), _bases.AsSpan(0, ranges), isShort: !call.Page.HasLongIndices);
        device.HandOver();
    }

    private void Prepare(in VisiblePatch call, GlBuffer? indices)
    {
        var program = programs.Get(call.Kind, VertexKind.Static, fading: call.Fade != FadeSteps);
        program.Program.Set(program.Fade, call.Fade == Gapped ? (_isInGap ? 0 : 1) : (float)call.Fade / FadeSteps);
        program.Program.Set(program.Gap, call.Fade == Gapped ? new(_gap.Place, _gap.Radius * _gap.Radius, _isInGap ? 1 : 0) : Vector4.Zero);
        call.Page.Bind(indices);
    }

    // Roughly the nearest first, which spares the pixels behind it; what is transparent strictly from far to near.
    private void Add(in StaticPage.Room room, in StaticPatch patch, int fade, float distance)
    {
        if (_count == _visible.Length)
            Enlarge(_count * 2);

        var metres = (ulong)Math.Min(distance * 4, ushort.MaxValue);
        var band = distance < 40 ? 0ul : distance < 160 ? 1ul : 2ul;
        var order = patch.Kind == SurfaceKind.Transparent
            ? ushort.MaxValue - metres
            : (ulong)(FadeSteps - fade) << 34 | band << 32 | (ulong)(ushort)room.Page.Number << 16 | metres;
        _keys[_count] = (ulong)patch.Kind << 60 | order << 20 | (uint)_count;
        _visible[_count++] = new(room.Page, room.FirstVertex, patch.FirstIndex, patch.IndexCount, patch.Kind, fade, HidesMuch: fade == FadeSteps && band < 2);
        _kinds |= 1 << (int)patch.Kind;
    }

    private void Enlarge(int length)
    {
        Array.Resize(ref _visible, length);
        Array.Resize(ref _keys, length);
        (_counts, _offsets, _bases) = (new uint[length], new nint[length], new int[length]);
    }
}

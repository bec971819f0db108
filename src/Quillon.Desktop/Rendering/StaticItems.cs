using System.Numerics;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>Draws the static world: all visible patches of one kind of surface in a few calls, whatever they wear.</summary>
internal sealed class StaticItems(GlDevice device, StaticPool pool, SurfacePrograms programs)
{
    /// <summary>What fades does so in this many steps, each a call of its own.</summary>
    private const int FadeSteps = 6;

    private readonly record struct Visible(StaticPage Page, int FirstVertex, int FirstIndex, int IndexCount, SurfaceKind Kind, int Fade);

    private Visible[] _visible = new Visible[4096];
    private ulong[] _keys = new ulong[4096];
    private uint[] _counts = new uint[4096];
    private nint[] _offsets = new nint[4096];
    private int[] _bases = new int[4096];
    private int _count, _kinds;

    /// <summary>Collects what a view sees. Call <see cref="Draw"/> next.</summary>
    public void Select(in ViewPoint view, bool shadowsOnly)
    {
        (_count, _kinds) = (0, 0);
        foreach (ref readonly var entry in pool.Entries)
        {
            if (!entry.IsVisible || (shadowsOnly && !entry.CastsShadow) || !view.Frustum.Sees(entry.Sphere))
                continue;

            var distance = Vector3.Distance(entry.Sphere.AsVector3(), view.Eye);
            if ((entry.To > 0 && (distance - entry.Sphere.W) * view.DetailScale > entry.To)
                || !view.Layers.Has(entry.Item.Owner.Object.Layer) || !view.Sees(entry.Sphere, entry.HalfSize))
                continue;

            var shape = entry.Shape;
            foreach (ref readonly var patch in shape.Patches.AsSpan())
            {
                var nearest = Vector3.Max(Vector3.Abs(patch.Sphere.AsVector3() - view.Eye) - patch.HalfSize, Vector3.Zero).Length();
                var share = view.Fade(shape.IsCut ? nearest : distance, entry.From, entry.To);
                var fade = (int)(programs.FadesStatics ? MathF.Round(share * FadeSteps) : MathF.Round(share) * FadeSteps);
                if (fade != 0 && !(shadowsOnly && patch.Kind is SurfaceKind.Transparent or SurfaceKind.Water)
                    && (!shape.IsCut || view.Sees(patch.Sphere, patch.HalfSize)))
                    Add(shape.Room, patch, shadowsOnly || fade == -FadeSteps ? FadeSteps : fade, nearest);
            }
        }

        _keys.AsSpan(0, _count).Sort();
    }

    public bool Has(SurfaceKind kind) => (_kinds & 1 << (int)kind) != 0;

    public void Draw(SurfaceKind kind, bool withFading = true)
    {
        var (ranges, call) = (0, default(Visible));
        for (var i = 0; i < _count && Has(kind); i++)
        {
            ref readonly var visible = ref _visible[_keys[i] & 0xFFFFF];
            if (visible.Kind != kind || (!withFading && visible.Fade != FadeSteps))
                continue;

            if (ranges > 0 && (visible.Page != call.Page || visible.Fade != call.Fade))
            {
                Send(call, ranges);
                ranges = 0;
            }

            call = visible;
            (_counts[ranges], _offsets[ranges], _bases[ranges]) = ((uint)visible.IndexCount, (nint)visible.FirstIndex * sizeof(uint), visible.FirstVertex);
            ranges++;
        }

        if (ranges > 0)
            Send(call, ranges);
    }

    private void Send(in Visible call, int ranges)
    {
        var program = programs.Get(call.Kind, VertexKind.Static, fading: call.Fade != FadeSteps);
        program.Program.Set(program.Fade, (float)call.Fade / FadeSteps);
        device.Bind(call.Page.VertexArray);
        device.DrawIndexedRanges(_counts.AsSpan(0, ranges), _offsets.AsSpan(0, ranges), _bases.AsSpan(0, ranges));
        device.HandOver();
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
        _keys[_count] = order << 20 | (uint)_count;
        _visible[_count++] = new(room.Page, room.FirstVertex, patch.FirstIndex, patch.IndexCount, patch.Kind, fade);
        _kinds |= 1 << (int)patch.Kind;
    }

    private void Enlarge(int length)
    {
        Array.Resize(ref _visible, length);
        Array.Resize(ref _keys, length);
        (_counts, _offsets, _bases) = (new uint[length], new nint[length], new int[length]);
    }
}

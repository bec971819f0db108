/*
 * Draws visible items in batches, with the data that differs kept in two buffer textures. Prepare
 * walks the items in the given order, copies each one's Data into one list, puts its bones into
 * another and uploads both. Draw then walks the same items, merges neighbours that share a call
 * and tells the shader where their data begins. BeginFrame must come before the first Prepare of a
 * frame, since bone rows are shared by all that is prepared until the next one.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Items with the same mesh share a call; what differs between them (place, colours, bones) lies in a long list that the
/// shader reads.
/// </summary>
internal sealed class CopiedItems(GlDevice device, SurfacePrograms programs) : IMovingPainter
{
    private readonly GlBufferTexture _instanceTexture = device.CreateBufferTexture(1 << 16);
    private readonly GlBufferTexture _boneTexture = device.CreateBufferTexture(1 << 16);
    private readonly List<Vector4> _instances = [];
    private readonly List<Vector4> _boneRows = [];
    private readonly List<VisibleItem> _items = new(1024); // as they are drawn
    private long _frame;

    public void BeginFrame()
    {
        // Slots filled under the old number become stale here, as their rows point into the list
        // that is cleared next.
        _frame++;
        _boneRows.Clear();
    }

    /// <summary>
    /// Sorting by this key brings items of one call side by side, which Draw relies on to merge
    /// them. From the top: culling at bit 55, mesh kind from 52, mesh number from 28, first index
    /// below. So the kind has to stay under 8 and the number under 1 &lt;&lt; 24, or they spill
    /// into their neighbours.
    /// </summary>
    public ulong OrderOf(in VisibleItem item) =>
        (item.State.Cull == CullMode.None ? 0 : 1ul << 55) | (ulong)item.Mesh.Kind << 52 | (ulong)(uint)item.Mesh.Number << 28
            | (uint)(item.Run.FirstIndex + item.FirstVertex) & 0xFFFFFFF;

    public void Prepare(in ViewPoint view, List<VisibleItem> items, ReadOnlySpan<int> order)
    {
        _items.Clear();
        _instances.Clear();
        foreach (var place in order)
        {
            var visible = items[place];
            var item = visible.Item;
            _items.Add(visible);
            item.Data[3].X = visible.Fade;
            // Has to be set before Data is copied below. Items without a pose leave it alone.
            if (item.Pose is not null)
                item.Data[3].Z = BonesOf(item);
            _instances.AddRange(item.Data.AsSpan());
        }

        _instanceTexture.Write<Vector4>(CollectionsMarshal.AsSpan(_instances));
        _boneTexture.Write<Vector4>(CollectionsMarshal.AsSpan(_boneRows));
    }

    public void Draw(bool transparent)
    {
        BindTextures();
        var first = 0;
        for (var i = 0; i < _items.Count;)
        {
            var visible = _items[i];
            var copies = 1;
            while (i + copies < _items.Count && IsSameCall(visible, _items[i + copies]))
                copies++;

            var stride = visible.Item.Data.Length;
            if (visible.IsTransparent == transparent)
                Send(visible, first, stride, copies);

            // Counts vectors, not items, and moves on for skipped ones too, since their data lies
            // in the list as well: three copies of stride 4 at 0 put the next call at 12.
            first += stride * copies;
            i += copies;
        }
    }

    public void BindTextures()
    {
        device.Bind(SceneTextures.Instances, _instanceTexture);
        device.Bind(SceneTextures.Bones, _boneTexture);
    }

    public void Dispose()
    {
        _instanceTexture.Dispose();
        _boneTexture.Dispose();
    }

    /// <summary>
    /// Transparent items are never merged, so each is drawn in its own turn.
    /// </summary>
    private static bool IsSameCall(in VisibleItem a, in VisibleItem b) =>
        a.Mesh == b.Mesh && a.Run == b.Run && !a.IsTransparent && a.FirstVertex == b.FirstVertex && a.State == b.State;

    private void Send(in VisibleItem visible, int first, int stride, int copies)
    {
        var program = programs.Get(visible.Run.Kind, visible.Mesh.Kind, fading: true); // for all, or there would be twice as many
        device.SetState(visible.State);
        device.Bind(visible.Mesh.Page.VertexArray!);
        program.Program.Set(program.FirstInstance, first);
        program.Program.Set(program.InstanceStride, stride);
        device.DrawIndexed(visible.Mesh.FirstIndex + visible.Run.FirstIndex, visible.Run.IndexCount, visible.Mesh.FirstVertex + visible.FirstVertex, copies);
        device.HandOver();
    }

    private int BonesOf(RenderItem item)
    {
        var pose = item.Pose!;
        // Without a map the rows depend on the pose alone, so items that share it share them; a
        // map picks its own bones and needs its own slot.
        ref var slot = ref item.BoneMap is null ? ref pose.Slot : ref item.BoneSlot;
        if (slot.Frame == _frame)
            return slot.FirstRow;

        slot = new(_frame, _boneRows.Count);
        var (matrices, map) = (pose.Matrices, item.BoneMap);
        var bones = map?.Length ?? matrices.Length;
        // The span is taken only after growing, which can move the list's storage. The new rows
        // hold nothing useful until the loop has filled them.
        CollectionsMarshal.SetCount(_boneRows, slot.FirstRow + bones * 3);
        var rows = CollectionsMarshal.AsSpan(_boneRows)[slot.FirstRow..];
        for (var i = 0; i < bones; i++)
        {
            var bone = map is null ? i : map[i];
            // Transposed, the translation ends up in W of the first three rows; the fourth is
            // always 0, 0, 0, 1 for such a matrix and is left out. A negative entry in the map
            // stands for a bone that doesn't move.
            var columns = Matrix4x4.Transpose(bone < 0 ? Matrix4x4.Identity : matrices[bone]);
            (rows[i * 3], rows[i * 3 + 1], rows[i * 3 + 2]) = (columns.X, columns.Y, columns.Z);
        }

        return slot.FirstRow;
    }
}

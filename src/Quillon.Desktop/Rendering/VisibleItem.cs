using Quillon.Desktop.Graphics;
using Quillon.Rendering;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>What a view sees of something that moves: a part with one kind of surface.</summary>
/// <param name="FirstVertex">Of the pose that a flip-book shows.</param>
internal readonly record struct VisibleItem(RenderItem Item, MeshPool.Entry Mesh, DrawRun Run, int FirstVertex, float Distance, float Fade, DrawState State)
{
    public bool IsTransparent => Run.Kind == SurfaceKind.Transparent || State.Blend == BlendMode.SeeThrough;
}

/// <summary>Hands what was selected to the driver.</summary>
internal interface IMovingPainter : IDisposable
{
    /// <summary>Before any view is drawn.</summary>
    void BeginFrame();

    /// <summary>Rises in the order in which solid things are drawn best.</summary>
    ulong OrderOf(in VisibleItem item);

    /// <param name="order">In which they will be drawn, as places in the list.</param>
    void Prepare(in ViewPoint view, List<VisibleItem> items, ReadOnlySpan<int> order);

    /// <summary>Either the solid or the transparent part of what was prepared.</summary>
    void Draw(bool transparent);

    void BindTextures();
}

/*
 * Remembers the last state that was set and sends OpenGL only the differences. Set compares part
 * by part and leaves the details to a helper for each switch. This holds only as long as Current
 * matches the real context, so code that changes these switches directly makes later calls skip
 * work that is needed.
 */
using Silk.NET.OpenGL;

namespace Quillon.Desktop.Graphics;

/// <summary>Turns a <see cref="DrawState"/> into OpenGL's switches, and touches only those that differ.</summary>
internal sealed class GlStates(GL gl)
{
    public DrawState Current { get; private set; } = new();

    public void Set(in DrawState state)
    {
        if (Current == state)
            return;

        if (Current.Blend != state.Blend)
            SetBlend(state.Blend);
        // The opacity can change while the blend mode stays the same, say from 0.5 to 0.3, so this
        // doesn't depend on the comparison above.
        if (state.Blend == BlendMode.SeeThrough)
            gl.BlendColor(0, 0, 0, state.Opacity);
        if (Current.Depth != state.Depth)
            SetDepth(state.Depth);
        if (Current.Cull != state.Cull)
            SetCull(state.Cull);
        if (Current.NoColor != state.NoColor)
            gl.ColorMask(!state.NoColor, !state.NoColor, !state.NoColor, !state.NoColor);
        if (Current.IsCut != state.IsCut)
            SetCut(state.IsCut);
        // Stored last, because the comparisons above need the old state.
        Current = state;
    }

    private void SetBlend(BlendMode blend)
    {
        if (blend == BlendMode.None)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }

        gl.Enable(EnableCap.Blend);
        // The last case adds source times destination twice, so a source of 0.5 leaves the picture
        // as it is, darker ones darken and brighter ones brighten.
        var (source, destination) = blend switch
        {
            BlendMode.Alpha => (BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Premultiplied => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Additive => (BlendingFactor.One, BlendingFactor.One),
            BlendMode.SeeThrough => (BlendingFactor.ConstantAlpha, BlendingFactor.OneMinusConstantAlpha),
            _ => (BlendingFactor.DstColor, BlendingFactor.SrcColor),
        };
        // The alpha of a scene is not its opacity, so only sums go into it.
        gl.BlendFuncSeparate(source, destination, blend == BlendMode.Additive ? BlendingFactor.One : BlendingFactor.Zero, BlendingFactor.One);
    }

    private void SetDepth(DepthMode depth)
    {
        if (depth == DepthMode.Off)
        {
            // Without the test OpenGL writes no depth either, so function and mask can stay as
            // they are; they are set anew when it is turned on again.
            gl.Disable(EnableCap.DepthTest);
            return;
        }

        gl.Enable(EnableCap.DepthTest);
        // Equal depth passes, so the same surface can be drawn again over itself. Test compares
        // but leaves the stored depth alone.
        gl.DepthFunc(depth == DepthMode.WriteAlways ? DepthFunction.Always : DepthFunction.Lequal);
        gl.DepthMask(depth != DepthMode.Test);
    }

    private void SetCull(CullMode cull)
    {
        if (cull == CullMode.None)
        {
            gl.Disable(EnableCap.CullFace);
            return;
        }

        gl.Enable(EnableCap.CullFace);
        gl.CullFace(cull == CullMode.Back ? TriangleFace.Back : TriangleFace.Front);
    }

    private void SetCut(bool isCut)
    {
        // The distance itself comes from the vertex shader; without this switch it has no effect.
        if (isCut)
            gl.Enable(EnableCap.ClipDistance0);
        else
            gl.Disable(EnableCap.ClipDistance0);
    }
}

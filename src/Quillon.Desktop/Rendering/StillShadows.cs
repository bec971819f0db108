using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>
/// Puts a shadow map back as it was before anything that moves was drawn into it, and only there. In software a copy would
/// wait for everything that is still being coloured; this takes its turn.
/// </summary>
internal sealed class StillShadows : IDisposable
{
    private readonly GlDevice _device;
    private readonly GlProgram _program;
    private readonly int _layer;
    private readonly GlBuffer _buffer;
    private readonly GlVertexArray _vertexArray;
    private readonly List<Vector4> _areas = new(256);

    public StillShadows(GlDevice device, ShaderLibrary shaders)
    {
        _device = device;
        _program = shaders.Load("still.vert", "still.frag").Sampler("still", SceneTextures.StillShadows);
        _layer = _program.Find("layer");
        _buffer = device.CreateBuffer(BufferKind.Vertex, 4096, changesEachFrame: true);
        _vertexArray = device.CreateVertexArray(null, new VertexAttribute(0, VertexFormat.Float4, 0, 16, _buffer, PerInstance: true));
    }

    /// <param name="touched">Is empty afterwards.</param>
    public void Restore(GlTarget map, GlTexture still, int layer, CellMap touched)
    {
        touched.TakeAreas(_areas);
        if (_areas.Count == 0)
            return;

        _buffer.Write<Vector4>(CollectionsMarshal.AsSpan(_areas));
        _program.Set(_layer, layer);
        _device.SetTarget(map);
        _device.SetState(new(Depth: DepthMode.WriteAlways, NoColor: true));
        _device.Bind(SceneTextures.StillShadows, still);
        _device.Bind(_vertexArray);
        _device.Draw(0, 4, _areas.Count, strip: true);
    }

    public void Dispose()
    {
        _program.Dispose();
        _vertexArray.Dispose();
        _buffer.Dispose();
    }
}

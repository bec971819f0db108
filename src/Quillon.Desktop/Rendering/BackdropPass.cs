using System.Runtime.CompilerServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>Paints <see cref="SkyProfile.Backdrop"/> over the sky.</summary>
internal sealed class BackdropPass : IDisposable
{
    private readonly GlDevice _device;
    private readonly ShaderLibrary _shaders;
    private readonly GlBuffer _vertices, _indices;
    private readonly GlVertexArray _vertexArray;
    private GlProgram? _program; // null until there is a backdrop
    private Mesh? _held;

    public BackdropPass(GlDevice device, ShaderLibrary shaders)
    {
        (_device, _shaders) = (device, shaders);
        (_vertices, _indices) = (device.CreateBuffer(BufferKind.Vertex), device.CreateBuffer(BufferKind.Index));
        var stride = Unsafe.SizeOf<MeshVertex>();
        _vertexArray = device.CreateVertexArray(_indices,
            new(0, VertexFormat.Float3, 0, stride, _vertices), new(1, VertexFormat.Float3, 12, stride, _vertices), new(2, VertexFormat.NormalizedByte4, 32, stride, _vertices));
    }

    public void Draw(Mesh backdrop)
    {
        if (backdrop != _held)
        {
            _vertices.Write<MeshVertex>(backdrop.Vertices);
            _indices.Write<uint>(backdrop.Indices);
            backdrop.ForgetVertices();
            _held = backdrop;
        }

        _device.SetState(new(Depth: DepthMode.Test, Cull: CullMode.Back));
        _device.Use(_program ??= _shaders.Load("backdrop.vert", "backdrop.frag"));
        _device.Bind(_vertexArray);
        _device.DrawIndexed(0, backdrop.IndexCount);
    }

    public void Dispose()
    {
        _program?.Dispose();
        _vertexArray.Dispose();
        _vertices.Dispose();
        _indices.Dispose();
    }
}

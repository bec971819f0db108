using System.Numerics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>Cars and people are written anew whenever they come into sight, in the middle of a frame. Each leaves its arrays to the next one.</summary>
internal sealed class MeshRoom(int vertices = 0, int indices = 0)
{
    private MeshVertex[] _vertices = new MeshVertex[vertices];
    private uint[] _indices = new uint[indices];

    /// <summary>What this gives is good until the next call.</summary>
    public void Read(Mesh mesh, out ReadOnlySpan<MeshVertex> vertices, out ReadOnlySpan<uint> indices)
    {
        if (!mesh.IsWrittenAnew)
        {
            vertices = mesh.Vertices;
            indices = mesh.Indices;
            return;
        }

        var vertexRoom = Room(ref _vertices, mesh.VertexCount);
        var indexRoom = Room(ref _indices, mesh.IndexCount);
        mesh.CopyTo(vertexRoom, indexRoom);
        vertices = vertexRoom;
        indices = indexRoom;
    }

    private static Span<T> Room<T>(ref T[] room, int count) =>
        (room.Length < count ? room = new T[BitOperations.RoundUpToPowerOf2((uint)count)] : room).AsSpan(0, count);
}

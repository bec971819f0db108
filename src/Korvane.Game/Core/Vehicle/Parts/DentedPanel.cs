using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>Sheet metal that keeps the marks of blows. Until the first one it shares its mesh with all cars of the model.</summary>
public sealed class DentedPanel : Component, ILateUpdate
{
    private Mesh _whole = null!; // these are set when the panel is created
    private MeshRenderer _renderer = null!;

    public DentableMesh Metal { get; private set; } = null!;

    /// <summary>Once for all blows of a frame.</summary>
    public void LateUpdate(float delta)
    {
        _renderer.Mesh = Metal.IsWhole ? _whole : Bend();
        Rest();
    }

    protected override void OnCreated()
    {
        _renderer = Object.Get<MeshRenderer>();
        _whole = _renderer.Mesh!;
        Metal = new DentableMesh(Transform, () => Array.ConvertAll(_whole.Vertices, vertex => vertex.Position));
        Metal.Changed += Resume;
    }

    /// <summary>Each normal turns as much as the triangles around it.</summary>
    private Mesh Bend()
    {
        var vertices = (MeshVertex[])_whole.Vertices.Clone();
        var turned = new Vector3[vertices.Length];
        for (var i = 0; i < _whole.Indices.Length; i += 3)
        {
            var (a, b, c) = ((int)_whole.Indices[i], (int)_whole.Indices[i + 1], (int)_whole.Indices[i + 2]);
            var change = Facing(Metal.Vertices[a], Metal.Vertices[b], Metal.Vertices[c])
                - Facing(vertices[a].Position, vertices[b].Position, vertices[c].Position);
            turned[a] += change;
            turned[b] += change;
            turned[c] += change;
        }

        for (var i = 0; i < vertices.Length; i++)
        {
            if (turned[i] != default)
                vertices[i].Normal = Vector3.Normalize(vertices[i].Normal + turned[i] / 2);
            vertices[i].Position = Metal.Vertices[i];
        }

        return new(_whole.Name, vertices, _whole.Indices, _whole.Parts);
    }

    private static Vector3 Facing(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        return normal.LengthSquared() < 1e-14f ? default : Vector3.Normalize(normal);
    }
}

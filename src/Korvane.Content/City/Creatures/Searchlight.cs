using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>A beam that sweeps the night sky.</summary>
internal sealed class Searchlight(Flip beam, Vector3 lamp, float start) : Component, IUpdate
{
    private const float RadiansPerSecond = 0.22f;

    private Creature _body = null!; // made when the component is created
    private float _turn = start;

    /// <summary>Cones of several lengths in each other, so that it fades towards its end and its rim.</summary>
    public static Flip Beam()
    {
        var mesh = new MeshBuilder();
        for (var cone = 1; cone <= 4; cone++)
            Tube.Draw(mesh, 6, [new(default, 0.12f + cone * 0.05f, Color.White), new(Vector3.UnitZ * cone * 22, cone * cone * 0.16f + 0.4f, Color.White), new(Vector3.UnitZ * cone * 55, 0.05f, Color.White)]);
        return new(mesh.ToMesh("Searchlight"), new("Searchlight") { Kind = SurfaceKind.Transparent, BaseColor = Color.Black.WithAlpha(0.07f), Emission = new(0.9f, 0.92f, 1), Smoothness = 0 });
    }

    public void Update(float delta)
    {
        var (sin, cos) = MathF.SinCos(_turn += delta * RadiansPerSecond);
        _body.Show(beam, lamp, new(sin, 0.55f + 0.3f * MathF.Sin(_turn * 2.3f), cos));
    }

    protected override void OnCreated() => _body = new Creature(Object, 0, beam);
}

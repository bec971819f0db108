/*
 * Builds a loose ball as a game object with collider, body, kick behaviour and renderer. The mesh
 * is made at the first call of Build and shared by the balls after it, so a change to it would
 * show on all of them.
 */
using System.Numerics;
using Korvane.Game.Core.Props;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Somebody always forgets one in the courtyard. Whoever runs into it kicks it.</summary>
internal static class Balls
{
    private const float Radius = 0.13f, LeastPush = 0.5f, DrawDistance = 90;

    private static readonly Lazy<Mesh> Look = new(static () =>
    {
        var pen = new Pen();
        // The coral ellipsoid is half as wide as the ball but 1.2 percent taller, so it shows as a
        // cap at top and bottom.
        new Sketch(pen, pen).Large(Skin.Paint, "F2EEE2").Ball(0, 0, 0, Radius, rings: 6)
            .Large(Skin.Paint, Hues.Coral).Ball(0, 0, 0, new Vector3(Radius * 0.5f, Radius * 1.012f, Radius * 0.5f), rings: 6);
        return pen.ToMesh("Ball")!;
    });

    /// <param name="spot">Where it lies on the ground.</param>
    public static GameObject Build(Vector3 spot, Material[] materials)
    {
        var ball = new GameObject("Ball") { Layer = Layers.Props };
        // The position is the ball's middle; it starts 5 cm clear of the ground and drops.
        ball.Transform.Position = spot + Vector3.UnitY * (Radius + 0.05f);
        ball.Add(new SphereCollider { Radius = Radius, Material = new("Ball") { Bounce = 0.6f } });
        ball.Add(new Body { Mass = 0.45f, Drag = 0.2f, AngularDrag = 0.8f, IsFast = true, Interpolate = true });
        ball.Add(new PropBehaviour(LeastPush));
        ball.Add(new MeshRenderer(Look.Value, materials) { DrawDistance = DrawDistance });
        return ball;
    }
}

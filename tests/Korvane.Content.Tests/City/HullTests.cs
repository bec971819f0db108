/*
 * Compares the solid shape of a ship with its drawn shape by casting the same ray at both. One
 * sketch yields both: its obstacles become one collider and its mesh the other, and they stand
 * side by side in one world.
 */
using System.Numerics;
using Korvane.Content.City;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Content.Tests.City;

public sealed class HullTests
{
    [Theory]
    [InlineData(-0.4f)]
    [InlineData(-0.1f)]
    [InlineData(0.28f)]
    [InlineData(0.36f)]
    [InlineData(0.42f)]
    public void Swimmers_meet_the_side_of_a_ship_where_they_see_it(float along)
    {
        const float Length = 90, Aside = 100; // metres; the drawn ship lies beside the solid one
        using var test = new TestHost();
        var world = test.Host.Add(new PhysicsWorld(test.Host));
        var pen = new Pen();
        var sketch = new Sketch(pen, pen);
        Hulls.Draw(sketch, new(Length, 9, 17), (Color.White, 1));

        var solids = new StaticGeometry();
        sketch.Obstacles.ForEach(obstacle => obstacle.AddTo(solids));
        var mesh = pen.ToMesh("Ship")!;
        // The drawn ship is moved 100 m aside. Rays are 40 m long and start 20 m from a ship's
        // middle line, so each can meet only its own ship.
        var drawn = new MeshCollider
        {
            Vertices = [.. mesh.Vertices.Select(static vertex => vertex.Position + Vector3.UnitZ * Aside)],
            Triangles = [.. mesh.Indices.Select(static index => (int)index)],
        };
        foreach (var ship in (ReadOnlySpan<Collider>)[solids, drawn])
        {
            var thing = new GameObject("Ship");
            thing.Add(ship);
            test.Scene.Add(thing);
        }

        test.Frames();
        Assert.Equal(WayTo(Aside), WayTo(0), 0.2f);

        // Gives the distance from the start of the ray to the side: for the drawn ship a hit at Z
        // = 104 gives 20 + 100 - 104 = 16. A miss gives NaN.
        float WayTo(float ship) => world.Ray(new(along * Length, 0.05f, ship + 20), -Vector3.UnitZ, out var hit, 40) ? 20 + ship - hit.Point.Z : float.NaN;
    }
}

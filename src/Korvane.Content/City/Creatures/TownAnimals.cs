/*
 * Builds the shared shapes of street animals and of a plane in its property initializers, so
 * constructing it does the drawing. Pack comes after that, hands the animals' meshes to the disk
 * room and returns the same object, so that it can be chained.
 */
using Quillon;
using Quillon.Rendering;
using Quillon.Storage;

namespace Korvane.Content.City;

/// <summary>The shapes of those who live in every street and pass over it. Making them belongs on a worker.</summary>
public sealed class TownAnimals
{
    internal BirdShapes Pigeon { get; } = BirdShapes.Pigeon();
    internal BirdShapes Gull { get; } = BirdShapes.Gull();
    internal Flip WildGoose { get; } = BirdShapes.WildGoose().Flapping;
    internal Flip Plane { get; } = DrawPlane();
    internal CatShapes[] Cats { get; } = [new("D98A3D", "F6E9D5"), new("2E2C30", "F1EBDD"), new("8C8F94", "D9D6CF")];

    /// <inheritdoc cref="Mesh.Pack"/>
    internal TownAnimals Pack(DiskRoom? room)
    {
        foreach (var flip in (Flip[])[.. Pigeon.All, .. Gull.All, WildGoose, .. Cats.SelectMany(static cat => (Flip[])[cat.Sitting, cat.Walking])])
            flip.Mesh.Pack(room);
        return this;
    }

    private static Flip DrawPlane() => Flip.Of("Mail plane", 1, 1, static _ =>
    {
        var (mesh, white, amber) = (new MeshBuilder(), Color.FromHex(Hues.White), Color.FromHex(Hues.Amber));
        // Rings run from the tail at -11 to the nose at 9.4. Tube closes no ends, so the outer
        // rings are almost points.
        Tube.Draw(mesh, 8, [new(new(0, 0.8f, -11), 0.1f, amber), new(new(0, 0, -4), 1.3f, white), new(new(0, 0, 6), 1.3f, white), new(new(0, -0.2f, 8.5f), 0.8f, white), new(new(0, -0.4f, 9.4f), 0.05f, amber)]);
        // Tube.Draw leaves the colour of its last ring, amber, in mesh.Tint; without this line the
        // wings would take it.
        mesh.Tint = white;
        mesh.Ellipsoid(new(0, 1, 1.5f), new(13, 0.25f, 1.7f), 2, 10);
        mesh.Tint = amber;
        mesh.Ellipsoid(new(0, 1, -9.6f), new(4.2f, 0.15f, 1), 2, 6);
        mesh.Ellipsoid(new(0, 2.2f, -9.6f), new(0.15f, 2.4f, 1.3f), 3, 4);
        foreach (var side in (ReadOnlySpan<float>)[-4, 4])
            mesh.Ellipsoid(new(side, 0.6f, 2.6f), new(0.65f, 0.65f, 2), 3, 6);
        return mesh.ToMesh("Mail plane");
    });
}

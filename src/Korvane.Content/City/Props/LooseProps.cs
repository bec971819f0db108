/*
 * Turns a planned prop into a standing object with a collider, a mesh and a PropProxy, whose
 * callback supplies the fallen pieces when the proxy asks for them. The Kinds table decides which
 * props take part and gives their weight and size; Has must be true before the other methods are
 * asked about a prop. Meshes are drawn once per kind, seed variation and length, and kept in
 * concurrent dictionaries that standing and fallen objects share. For fences, the result of RiseOf
 * is meant to be handed to Build, which tilts them along the ground.
 */
using System.Collections.Concurrent;
using System.Numerics;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The small things of the streets that a car can run over: what they weigh, and how they look alone.</summary>
internal sealed class LooseProps(Material[] materials, PropActivationService service)
{
    /// <summary>Many share a look, by their seed.</summary>
    public const int Variations = 4;

    /// <summary>In newton seconds. With more, a small car that touches the thing already could not push it over.</summary>
    private const float Firm = 45;

    /// <summary>
    /// The longer distance holds for standing fences only; their fallen pieces use the shorter one.
    /// </summary>
    private const float DrawDistance = 110, FenceDrawDistance = 165;

    /// <summary>
    /// Sizes are width, height and length along the facing, in metres. A prop with a length of its
    /// own replaces the last number. Looking up a kind that is missing here throws.
    /// </summary>
    private static readonly Dictionary<PropKind, (PropSlotData Slot, Vector3 Size)> Kinds = new()
    {
        [PropKind.Bin] = (new() { Mass = 10, KnockImpulse = 5, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.6f, 1.05f, 0.6f)),
        [PropKind.MenuBoard] = (new() { Mass = 8, KnockImpulse = 4, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.7f, 1.1f, 0.6f)),
        [PropKind.Target] = (new() { Mass = 6, KnockImpulse = 4, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.9f, 2, 0.08f)),
        [PropKind.TrafficCone] = (new() { Mass = 3, KnockImpulse = 1, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.36f, 0.62f, 0.36f)),
        [PropKind.ParkingMeter] = (new() { Mass = 20, KnockImpulse = 25, ShotThrough = true }, new(0.2f, 1.36f, 0.16f)),
        [PropKind.RoadSign] = (new() { Mass = 18, KnockImpulse = 20, ShotThrough = true }, new(0.2f, 2.3f, 0.12f)),
        [PropKind.Hydrant] = (new() { Mass = 60, KnockImpulse = Firm }, new(0.3f, 0.76f, 0.3f)),
        [PropKind.PostBox] = (new() { Mass = 70, KnockImpulse = Firm }, new(0.5f, 1.3f, 0.5f)),
        [PropKind.Signpost] = (new() { Mass = 40, KnockImpulse = Firm, ShotThrough = true }, new(0.2f, 2.6f, 0.2f)),
        [PropKind.Bench] = (new() { Mass = 45, KnockImpulse = Firm }, new(1.7f, 0.8f, 0.5f)),
        [PropKind.CafeTable] = (new() { Mass = 24, KnockImpulse = 15, ShotThrough = true, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.8f, 0.78f, 2.3f)),
        [PropKind.GardenTable] = (new() { Mass = 40, KnockImpulse = Firm, ShotThrough = true }, new(1.7f, 0.76f, 1.8f)),
        [PropKind.Parasol] = (new() { Mass = 14, KnockImpulse = 8, ShotThrough = true, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.3f, 2.3f, 0.3f)),
        [PropKind.Pickets] = (new() { Mass = 25, KnockImpulse = 40, ShotThrough = true, IsLong = true }, new(0.12f, 1.05f, GardenProps.HedgeLength)),
        [PropKind.RailFence] = (new() { Mass = 20, KnockImpulse = 35, ShotThrough = true, IsLong = true }, new(0.12f, 1.15f, GardenProps.HedgeLength - 0.3f)), // or one would knock over all
        [PropKind.GateWing] = (new() { Mass = 15, KnockImpulse = 40, ShotThrough = true, IsLong = true }, new(0.12f, 1.05f, 1)),
        [PropKind.Swing] = (new() { Mass = 60, KnockImpulse = Firm, ShotThrough = true }, new(3.3f, 2.3f, 1.7f)),
    };

    /// <summary>A table and its chairs stand as one and fall apart.</summary>
    private static readonly (Vector3 Size, float Ahead, Action<Sketch, int> Draw)[] TableAndChairs =
    [
        (new(0.8f, 0.76f, 0.8f), 0, SquareThings.TableAlone),
        (new(0.42f, 0.88f, 0.5f), -0.83f, static (s, seed) => SquareThings.Chair(s, seed, turn: 0)),
        (new(0.42f, 0.88f, 0.5f), 0.83f, static (s, seed) => SquareThings.Chair(s, seed, turn: 180)),
    ];

    /// <summary>
    /// The length is part of the key because the mesh is drawn to it. Two threads may draw the same
    /// look at once, but only one result is kept and handed out.
    /// </summary>
    private readonly ConcurrentDictionary<(PropKind, int, float), (Mesh Mesh, Obstacle? Shade)> _looks = new();
    private readonly ConcurrentDictionary<int, Mesh[]> _tables = new(); // their pieces, by the seed

    public static bool Has(PropKind kind) => Kinds.ContainsKey(kind);

    /// <summary>The room that it takes while it stands; on the map only.</summary>
    public static Obstacle ObstacleOf(Prop prop) => new(Pen.At(prop.Place, 0), prop.Facing, SizeOf(prop));

    /// <summary>From one end of a fence to the other, in metres.</summary>
    public static float RiseOf(Prop prop, Terrain land)
    {
        // Half the length each way from the middle. With the ground at 10 m behind and 10.4 m
        // ahead, the rise is 0.4 m; it is negative where the fence runs downhill.
        var end = prop.Facing * (SizeOf(prop).Z / 2);
        return IsFence(prop) ? land.LandAt(prop.Place + end) - land.LandAt(prop.Place - end) : 0;
    }

    /// <summary>
    /// Foot is the point on the ground under the prop's middle, and rise is the height gained over
    /// its whole length; zero keeps it level.
    /// </summary>
    public GameObject Build(Prop prop, Vector3 foot, float rise = 0)
    {
        // The copy made by "with" leaves the shared table entry as it is.
        var (slot, size) = (Kinds[prop.Kind].Slot with { Despawn = true }, SizeOf(prop));
        var (mesh, cloth) = LookOf(prop);
        // Fetched now and captured by the callback, so that no mesh has to be drawn at the moment
        // of the knock.
        var pieces = prop.Kind == PropKind.CafeTable ? PiecesOfTable(prop.Seed % Variations) : null;
        var shade = cloth is { } overhead ? BuildShade(overhead) : null;
        var standing = new GameObject(prop.Kind.ToString()) { Layer = Layers.SmallProps };
        // The facing is level, so rise over length is the slope: 0.4 m over a 4 m fence tilts it
        // by 0.1. It must be the same length that RiseOf measured.
        standing.Transform.SetPose(foot, Rotations.Look(new(prop.Facing.X, rise / size.Z, prop.Facing.Y)));
        standing.Add(CreateCollider(size));
        standing.Add(new MeshRenderer(mesh, materials) { IsStatic = true, DrawDistance = IsFence(prop) ? FenceDrawDistance : DrawDistance });
        if (shade is not null)
            standing.Add(shade);
        standing.Add(new PropProxy(slot, service, () =>
        {
            // The shade has a collider of its own, which must not go on stopping cameras once the
            // parasol is down.
            shade?.Destroy();
            // Most things fall as one piece with the mesh they stood in. For a café table, Zip
            // pairs sizes and meshes by position, which works because PiecesOfTable keeps the
            // order of TableAndChairs.
            return pieces is null
                ? [BuildFallen(size, mesh)]
                : [.. TableAndChairs.Zip(pieces, (piece, look) => BuildFallen(piece.Size, look, piece.Ahead))];
        }));
        return standing;
    }

    /// <summary>Keeps cameras below a parasol while it stands, and lets them see through its pole, which stops nobody.</summary>
    private static GameObject BuildShade(Obstacle cloth)
    {
        var shade = new GameObject("Shade") { Layer = Layers.CameraCollider };
        // The foot of the cloth is its underside, so the box is raised by half its height.
        shade.Add(new BoxCollider { Size = cloth.Size, Center = cloth.Foot + Vector3.UnitY * (cloth.Size.Y / 2) });
        var pole = new GameObject("Pole") { Layer = Layers.SmallProps };
        // Reaches from the ground to the cloth: under a cloth 2 m up it is 2 m high with its
        // middle at 1 m. As a trigger it blocks nothing.
        pole.Add(new BoxCollider { IsTrigger = true, Size = new(0.05f, cloth.Foot.Y, 0.05f), Center = cloth.Foot / 2 });
        shade.Add(pole);
        return shade;
    }

    /// <summary>
    /// Returned without a pose or a layer. Only the collider is moved by "ahead"; the mesh is used
    /// as it was drawn.
    /// </summary>
    private GameObject BuildFallen(Vector3 size, Mesh look, float ahead = 0)
    {
        var fallen = new GameObject("Knocked over");
        fallen.Add(CreateCollider(size, ahead));
        // Not marked static, unlike the standing one, because this piece moves.
        fallen.Add(new MeshRenderer(look, materials) { DrawDistance = DrawDistance });
        return fallen;
    }

    /// <summary>
    /// These kinds follow the slope of the ground and are seen from further away. They are also the
    /// ones marked IsLong in the table.
    /// </summary>
    private static bool IsFence(Prop prop) => prop.Kind is PropKind.Pickets or PropKind.GateWing or PropKind.RailFence;

    /// <summary>
    /// Raised by half its height so that its underside lies at the object's origin: a bin 1.05 m
    /// high has its centre at 0.525 m.
    /// </summary>
    private static BoxCollider CreateCollider(Vector3 size, float ahead = 0) => new() { Size = size, Center = new(0, size.Y / 2, ahead) };

    /// <summary>
    /// A length of zero means the size in the table. A gate wing 1.5 m long gets 1.5 in place of
    /// the table's 1.
    /// </summary>
    private static Vector3 SizeOf(Prop prop) => prop.Length > 0 ? Kinds[prop.Kind].Size with { Z = prop.Length } : Kinds[prop.Kind].Size;

    private Mesh[] PiecesOfTable(int seed) => _tables.GetOrAdd(seed, static seed =>
        Array.ConvertAll(TableAndChairs, piece => Draw($"Piece of café table {seed}", s => piece.Draw(s, seed)).Mesh));

    /// <summary>
    /// Drawn at the origin and facing along UnitY, so that one mesh serves props anywhere and
    /// Build's pose turns it. Seeds 6 and 10 both become 2 and share a look.
    /// </summary>
    private (Mesh Mesh, Obstacle? Shade) LookOf(Prop prop) => _looks.GetOrAdd((prop.Kind, prop.Seed % Variations, prop.Length), static key =>
        Draw($"{key.Item1} {key.Item2}", s => PropShapes.Draw(s, new(key.Item1, default, Vector2.UnitY, key.Item2, key.Item3), default)));

    private static (Mesh Mesh, Obstacle? Shade) Draw(string name, Action<Sketch> draw)
    {
        var pen = new Pen();
        // Both arguments are the same pen, so whatever the sketch draws through either ends up in
        // one mesh.
        var sketch = new Sketch(pen, pen);
        draw(sketch);
        // Only the first shade is kept, and null means that the thing has none.
        return (pen.ToMesh(name)!, sketch.Shades.Count > 0 ? sketch.Shades[0] : null);
    }
}

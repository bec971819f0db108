using System.Collections.Concurrent;
using System.Numerics;
using Korvane.Game.Core.Props.Destructible;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The small things of the streets that a car can run over: what they weigh, and how they look alone.</summary>
internal sealed class LooseProps(Material[] materials, PropActivationService service)
{
    /// <summary>Many share a look, by their seed.</summary>
    public const int Variations = 4;

    private const float DrawDistance = 110;

    private static readonly Dictionary<PropKind, (PropSlotData Slot, Vector3 Size)> Kinds = new()
    {
        [PropKind.Bin] = (new() { Mass = 10, KnockImpulse = 5, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.6f, 1.05f, 0.6f)),
        [PropKind.MenuBoard] = (new() { Mass = 8, KnockImpulse = 4, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.7f, 1.1f, 0.6f)),
        [PropKind.TrafficCone] = (new() { Mass = 3, KnockImpulse = 1, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.36f, 0.62f, 0.36f)),
        [PropKind.ParkingMeter] = (new() { Mass = 20, KnockImpulse = 25, ShotThrough = true }, new(0.2f, 1.36f, 0.16f)),
        [PropKind.RoadSign] = (new() { Mass = 18, KnockImpulse = 20, ShotThrough = true }, new(0.2f, 2.3f, 0.12f)),
        [PropKind.Hydrant] = (new() { Mass = 60, KnockImpulse = 120 }, new(0.3f, 0.76f, 0.3f)),
        [PropKind.PostBox] = (new() { Mass = 70, KnockImpulse = 90 }, new(0.5f, 1.3f, 0.5f)),
        [PropKind.Signpost] = (new() { Mass = 40, KnockImpulse = 50, ShotThrough = true }, new(0.2f, 2.6f, 0.2f)),
        [PropKind.Bench] = (new() { Mass = 45, KnockImpulse = 60 }, new(1.7f, 0.8f, 0.5f)),
        [PropKind.CafeTable] = (new() { Mass = 24, KnockImpulse = 15, ShotThrough = true, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.8f, 0.78f, 2.3f)),
        [PropKind.GardenTable] = (new() { Mass = 40, KnockImpulse = 50, ShotThrough = true }, new(1.7f, 0.76f, 1.8f)),
        [PropKind.Parasol] = (new() { Mass = 14, KnockImpulse = 8, ShotThrough = true, PlayerPushable = true, ReceiveBulletImpact = true }, new(0.3f, 2.3f, 0.3f)),
        [PropKind.Swing] = (new() { Mass = 60, KnockImpulse = 120, ShotThrough = true }, new(3.3f, 2.3f, 1.7f)),
    };

    private readonly ConcurrentDictionary<(PropKind, int), Mesh> _meshes = new();

    public static bool Has(PropKind kind) => Kinds.ContainsKey(kind);

    /// <summary>The room that it takes while it stands; on the map only.</summary>
    public static Obstacle ObstacleOf(Prop prop) => new(Pen.At(prop.Place, 0), prop.Facing, Kinds[prop.Kind].Size);

    /// <summary>On any thread, so that <see cref="Build"/> has only to put things together.</summary>
    public void Prepare(Prop prop) => MeshOf(prop);

    public GameObject Build(Prop prop, Vector3 foot)
    {
        var (slot, size) = Kinds[prop.Kind];
        var mesh = MeshOf(prop);
        var standing = new GameObject(prop.Kind.ToString()) { Layer = Layers.SmallProps };
        standing.Transform.SetPose(foot, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(prop.Facing.X, prop.Facing.Y)));
        standing.Add(CreateCollider(size));
        standing.Add(new MeshRenderer(mesh, materials) { IsStatic = true, DrawDistance = DrawDistance });
        standing.Add(new PropProxy(slot, service, () =>
        {
            var fallen = new GameObject("Knocked over");
            fallen.Add(CreateCollider(size));
            fallen.Add(new MeshRenderer(mesh, materials) { DrawDistance = DrawDistance });
            return fallen;
        }));
        return standing;
    }

    private static BoxCollider CreateCollider(Vector3 size) => new() { Size = size, Center = new(0, size.Y / 2, 0) };

    private Mesh MeshOf(Prop prop) => _meshes.GetOrAdd((prop.Kind, prop.Seed % Variations), static key =>
    {
        var pen = new Pen();
        PropShapes.Draw(new(pen, pen), new(key.Item1, default, Vector2.UnitY, key.Item2), default);
        return pen.ToMesh($"{key.Item1} {key.Item2}")!;
    });
}

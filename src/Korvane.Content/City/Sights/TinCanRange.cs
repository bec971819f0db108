/*
 * Builds a shooting range in two halves that have to agree. Draw puts the fixed things into the
 * Sketch of the Range sight, while BuildLoose makes game objects for the cans and the car door.
 * Both take positions from CanAt and DoorAt, in metres from the stand: x to the right, y up, z
 * ahead. Put turns these into a pose in the world. Changing Stand moves both halves, since Sights
 * places the sight by it too.
 */
using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Game.Core.Weapon.System;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Where one may shoot: a counter, a plate of each surface, tin cans that fly, and the door of a car, which bullets pass.</summary>
public static class TinCanRange
{
    /// <summary>Metres from the counter to the bank that ends all bullets.</summary>
    public const float Length = 27;

    private const float HalfWidth = 8.5f, PlateDistance = 11, CanDistance = 8, DrawDistance = 130;
    private const string DoorPaint = "3F7FA6";

    /// <summary>
    /// The order is that of the row, from x -3 to 5. PlateOf takes the first entry whose skin has
    /// the asked kind, so a kind has to be listed here to have a plate.
    /// </summary>
    private static readonly (Skin Skin, string Hex)[] Plates =
    [
        (Skin.Plaster, "D8D2C4"), (Skin.Planks, "B98A56"), (Skin.Metal, "9AA3A6"), (Skin.Earth, "8A6A48"), (Skin.Sand, "D9C190"), (Skin.Asphalt, "8C8C90"),
    ];

    private static readonly PropSlotData Can = new()
    {
        Mass = 4, KnockImpulse = 1, PlayerPushable = true, ReceiveBulletImpact = true, ShotThrough = true, Despawn = true,
    };

    /// <summary>
    /// Made at first use and shared by standing and fallen cans. The coloured band is 2 mm larger
    /// in radius, so that it shows outside the metal.
    /// </summary>
    private static readonly Lazy<Mesh> CanLook = new(static () => Draw("Tin can", static s => s.Large(Skin.Metal, "C9CED4").Post(0, 0, 0, 0.05f, 0.15f, sides: 10)
        .Large(Skin.Paint, Hues.Coral).Post(0, 0.035f, 0, 0.052f, 0.08f, sides: 10)));

    private static readonly Lazy<Mesh> DoorLook = new(static () => Draw("Door of a car", static s => s
        .Large(Skin.Metal, DoorPaint).Box(0, 0, 0, 1.1f, 0.72f, 0.07f).Box(-0.5f, 0.72f, 0, 0.08f, 0.45f, 0.05f).Box(0.5f, 0.72f, 0, 0.08f, 0.45f, 0.05f).Box(0, 1.13f, 0, 1.08f, 0.07f, 0.05f)
        .Small(Skin.Metal, "24343F").Box(0, 0.72f, 0, 0.92f, 0.42f, 0.012f).Small(Skin.Metal, "D5D9DE").Box(0.38f, 0.56f, -0.045f, 0.16f, 0.04f, 0.03f)));

    /// <summary>At the counter, and the way one shoots.</summary>
    public static (Vector2 Place, Vector2 Ahead) Stand { get; } = (new(-6326, -256), -Vector2.UnitY);

    /// <summary>The middle of the plate of that surface, seen from the stand: to the right, up and ahead.</summary>
    public static Vector3 PlateOf(GroundKind kind) => PlateAt(Array.FindIndex(Plates, plate => Ground.KindOf(plate.Skin) == kind));

    internal static void Draw(Sketch s)
    {
        s.Large(Skin.Planks, Hues.Wood).Box(0, 0, 0.6f, 2 * HalfWidth - 2, 0.95f, 0.5f).Solid().Large(Skin.Planks, "8C6A46").Box(0, 0.95f, 0.6f, 2 * HalfWidth - 1.8f, 0.06f, 0.7f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            s.Large(Skin.Planks, Hues.Wood).Post(side * (HalfWidth - 0.4f), 0, 1.1f, 0.09f, 3.1f).Solid().Post(side * (HalfWidth - 0.4f), 0, -2.4f, 0.09f, 2.7f).Solid();
            s.Large(Skin.Corrugated, Hues.Teal).Box(side * HalfWidth, -0.2f, Length / 2 + 0.6f, 0.12f, 2.4f, Length - 1).Solid();
        }

        // The roof is two sheets 1 cm apart. Their last points lie on opposite sides of it, one
        // below at 0 and one above at 9, so that it shows from both sides.
        s.Large(Skin.Corrugated, Hues.Coral).Face(new(-HalfWidth, 3.2f, 1.3f), new(HalfWidth, 3.2f, 1.3f), new(HalfWidth, 2.8f, -2.7f), new(-HalfWidth, 2.8f, -2.7f), Vector3.Zero)
            .Face(new(-HalfWidth, 3.19f, 1.3f), new(HalfWidth, 3.19f, 1.3f), new(HalfWidth, 2.79f, -2.7f), new(-HalfWidth, 2.79f, -2.7f), new(0, 9, 0));
        // The near face is at 28 - 1.2 = 26.8 and the side walls end at 27.1, so no gap is left
        // between them.
        s.Large(Skin.Earth, "9A7A54").Box(0, -0.3f, Length + 1, 2 * HalfWidth, 3.6f, 2.4f).Solid();
        s.Large(Skin.Sand, "E2CFA2").Patch(0, Length / 2 + 1, 2 * HalfWidth - 0.2f, Length - 1);
        s.Part(0, 0, -2.72f, 180, sign => sign.Large(Skin.Planks, "6A4A2E").Box(0, 2.75f, -0.03f, 8.4f, 0.85f, 0.05f).Large(Skin.Glow, "FFF1D8").Text("Tin Can Range - Тир «Жестянка»", 0, 3, 0.01f, 0.36f));
        for (var i = 0; i < Plates.Length; i++)
        {
            var (at, (skin, hex)) = (PlateAt(i), Plates[i]);
            s.Large(Skin.Metal, Hues.Iron).Post(at.X, 0, at.Z + 0.09f, 0.045f, at.Y - 0.5f).Large(skin, hex).Box(at.X, at.Y - 0.55f, at.Z, 1.1f, 1.1f, 0.12f, tile: 1.2f).Solid();
            // The plate's front is 0.06 before its middle. The mark starts 2 mm further out, or it
            // would share that surface.
            s.Small(Skin.Paint, Hues.Coral).Drum(at - new Vector3(0, 0, 0.062f), at - new Vector3(0, 0, 0.064f), 0.06f, 12);
        }

        // A shelf for the cans, and steel behind the door, where its bullets end.
        s.Large(Skin.Planks, "8C6A46").Box(CanAt(4.5f).X, 0.9f, CanDistance, 3, 0.06f, 0.24f).Solid().Post(CanAt(1).X, 0, CanDistance, 0.05f, 0.9f).Post(CanAt(8).X, 0, CanDistance, 0.05f, 0.9f);
        s.Large(Skin.Metal, Hues.Iron).Box(DoorAt.X, 0.2f, DoorAt.Z + 1.5f, 1.6f, 1.7f, 0.1f).Solid().Post(DoorAt.X, 0, DoorAt.Z + 0.1f, 0.05f, DoorAt.Y);
    }

    /// <summary>What moves or lets bullets through.</summary>
    internal static IEnumerable<GameObject> BuildLoose(Terrain land, Material[] materials, PropActivationService knocked)
    {
        for (var i = 0; i < 10; i++)
            yield return BuildCan(land, CanAt(i), materials, knocked);

        var door = Put(land, DoorAt, "Door of a car", DoorLook.Value, materials);
        // The door's origin is at its foot, so the middle is at half of 1.2, the height to the top
        // of the window frame.
        door.Add(new BoxCollider { Size = new(1.1f, 1.2f, 0.08f), Center = new(0, 0.6f, 0), Material = Ground.MaterialOf(GroundKind.Metal) });
        door.Add<HitTargetMarker>();
        yield return door;
    }

    private static Vector3 DoorAt => new(6.9f, 0.7f, PlateDistance);

    private static Vector3 PlateAt(int index) => new(index * 1.6f - 3, 1.4f, PlateDistance);

    /// <summary>
    /// y is the top of the shelf, 0.9 + 0.06. The index is a float so that Draw can ask for 4.5,
    /// the middle of cans 0 to 9, and set the shelf there.
    /// </summary>
    private static Vector3 CanAt(float index) => new(index * 0.29f - 7.3f, 0.96f, CanDistance);

    private static GameObject BuildCan(Terrain land, Vector3 at, Material[] materials, PropActivationService knocked)
    {
        var can = Put(land, at, "Tin can", CanLook.Value, materials);
        can.Add(CreateCollider());
        // The callback makes a new object with a collider and renderer of its own; mesh and
        // materials are shared with the standing can.
        can.Add(new PropProxy(Can, knocked, () =>
        {
            var fallen = new GameObject("Fallen can");
            fallen.Add(CreateCollider());
            fallen.Add(new MeshRenderer(CanLook.Value, materials) { DrawDistance = DrawDistance });
            return [fallen];
        }));
        return can;
    }

    private static GameObject Put(Terrain land, Vector3 at, string name, Mesh look, Material[] materials)
    {
        var (place, ahead) = Stand;
        var thing = new GameObject(name) { Layer = Layers.SmallProps };
        // Height is taken at the stand, not below the thing, to match Sight.Draw, which lifts the
        // whole range from that same point. LeftOf is subtracted because x counts to the right. A
        // can's z of 8 leads from -256 to -264.
        var foot = Pen.At(place + ahead * at.Z - Polygon.LeftOf(ahead) * at.X, land.LandAt(place) + Terrain.KerbHeight + at.Y);
        thing.Transform.SetPose(foot, Obstacle.TurnOf(ahead));
        thing.Add(new MeshRenderer(look, materials) { DrawDistance = DrawDistance });
        return thing;
    }

    private static BoxCollider CreateCollider() =>
        new() { Size = new(0.11f, 0.15f, 0.11f), Center = new(0, 0.075f, 0), Material = Ground.MaterialOf(GroundKind.Metal) };

    private static Mesh Draw(string name, Action<Sketch> draw)
    {
        // One pen serves both large and small parts, so the door's window and handle end in the
        // same mesh as its panels.
        var pen = new Pen();
        draw(new Sketch(pen, pen));
        return pen.ToMesh(name)!;
    }
}

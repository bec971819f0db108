/*
 * Builds the fair's wall of seven plates as one tree of game objects, together with a ball that
 * starts hidden. Build sets the wall at the plates booth, gives each plate a renderer, a collider
 * and a PropProxy, and hands the proxies and the ball's renderer to a ThrowingStand. The whole
 * plate and its shards come from the same DrawPiece, so the pieces make up the round they replace.
 * Meshes are drawn on first use and shared by all walls built later.
 */
using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Game.Core.Fair;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The seven plates of the fair, which fall apart and are put up again, and the ball for them.</summary>
internal static class PlateWall
{
    private const int Plates = 7, Pieces = 4;
    private const float Radius = 0.2f, Thickness = 0.03f, Ahead = 0.1f - FairShapes.Depth, DrawDistance = 60;

    private static readonly PropSlotData Plate = new()
    {
        Mass = 1, KnockImpulse = 1, PlayerPushable = true, ReceiveBulletImpact = true, ShotThrough = true, Despawn = true, StandsAgain = true,
    };

    private static readonly Lazy<Mesh> Whole = new(static () => Draw("Plate", static pen => DrawPiece(pen, 0, 1)));
    /// <summary>
    /// With four pieces, each gets 6 of the 24 sides. A shard keeps the plate's centre as its
    /// origin, so one set at the plate's pose fills its own quarter.
    /// </summary>
    private static readonly Lazy<Mesh[]> Shards = new(static () => [.. Enumerable.Range(0, Pieces).Select(static i => Draw("Piece of a plate", pen => DrawPiece(pen, (float)i / Pieces, (i + 1f) / Pieces)))]);
    private static readonly Lazy<Mesh> Ball = new(static () => Draw("Ball", static pen =>
    {
        pen.With(Skin.Paint, Color.FromHex(Hues.Coral));
        pen.Ball(default, new(0.05f), 6, 8);
    }));

    public static Booth Booth { get; } = FairLane.Booths.First(static booth => booth.Kind == BoothKind.Plates);

    public static GameObject Build(Terrain land, Material[] materials, PropActivationService knocked)
    {
        var wall = new GameObject("Seven plates");
        wall.Transform.SetPose(Pen.At(Booth.Position, land.LandAt(Booth.Position) + FairLane.Paving), Obstacle.TurnOf(Booth.Facing));
        var plates = new PropProxy[Plates];
        for (var i = 0; i < Plates; i++)
        {
            var plate = new GameObject("Plate") { Layer = Layers.SmallProps };
            // The row runs from x = -1.41 to 1.41, centred on the wall, and odd plates hang at
            // 1.87 instead of 1.45. Another number of plates needs another offset than 1.41.
            plate.Transform.LocalPosition = new(i * 0.47f - 1.41f, 1.45f + i % 2 * 0.42f, Ahead);
            plate.Add(new MeshRenderer(Whole.Value, materials) { DrawDistance = DrawDistance });
            plate.Add(CreateCollider(2 * Radius));
            // The lambda makes new shard objects at every call, while their meshes stay shared.
            plates[i] = plate.Add(new PropProxy(Plate, knocked, () => [.. Shards.Value.Select(shard => BuildShard(shard, materials))]));
            wall.Add(plate);
        }

        var ball = new GameObject("Ball");
        var look = ball.Add(new MeshRenderer(Ball.Value, materials) { DrawDistance = DrawDistance, Visible = false });
        wall.Add(ball);
        wall.Add(new ThrowingStand(look, plates));
        return wall;
    }

    private static GameObject BuildShard(Mesh look, Material[] materials)
    {
        var shard = new GameObject("Piece of a plate");
        shard.Add(new MeshRenderer(look, materials) { DrawDistance = DrawDistance });
        shard.Add(CreateCollider(Radius / 2));
        return shard;
    }

    private static BoxCollider CreateCollider(float wide) =>
        new() { Size = new(wide, wide, Thickness), Material = Ground.MaterialOf(GroundKind.Stone) };

    /// <summary>White with a blue rim, as a part of the whole round.</summary>
    private static void DrawPiece(Pen pen, float from, float to)
    {
        const int Sides = 24;
        // Shares of the round become whole sides: 0.25 to 0.5 draws sides 6 to 11. Neighbours cut
        // at the same side, so no gap or overlap is left.
        for (var i = (int)(from * Sides); i < (int)(to * Sides); i++)
        {
            var (a, b) = (Out(i), Out(i + 1));
            pen.With(Skin.Paint, Color.FromHex("F6F1E4"));
            // The last corner is given twice, so Face draws the front of this sector as a single
            // triangle. White reaches out to 0.15, and the rim covers 0.15 to 0.2.
            Sheet(default, a * 0.75f, b * 0.75f, b * 0.75f);
            pen.With(Skin.Paint, Color.FromHex("2F7F93"));
            Sheet(a * 0.75f, a, b, b * 0.75f);
        }

        static Vector3 Out(int i) => new(MathF.Cos(i * MathF.Tau / Sides) * Radius, MathF.Sin(i * MathF.Tau / Sides) * Radius, 0);

        void Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            var half = Vector3.UnitZ * Thickness / 2;
            Face(a + half, b + half, c + half, d + half);
            // The corners go in reverse order, so that this side faces backwards.
            Face(d - half, c - half, b - half, a - half);
        }

        void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            pen.Face(a, b, c);
            if (c != d)
                pen.Face(a, c, d);
        }
    }

    private static Mesh Draw(string name, Action<Pen> draw)
    {
        var pen = new Pen();
        draw(pen);
        return pen.ToMesh(name)!;
    }
}

using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Desktop.Graphics;
using Quillon.Rendering;

namespace Quillon.Desktop.Rendering;

/// <summary>Finds the mirrors of a view and where to look from for each, and lays the finished pictures onto their glass.</summary>
internal sealed class Mirrors(GlDevice device, ShaderLibrary shaders) : IDisposable
{
    /// <summary>Metres. Nearer to its plane than this, a mirror is seen edge on.</summary>
    private const float Hair = 0.01f;

    /// <summary>All mirrors in one plane, which share a picture.</summary>
    /// <param name="Plane">Relative to the viewer; its normal points to them.</param>
    /// <param name="Min">With <paramref name="Max"/> the part of the screen that they cover, -1..1.</param>
    public readonly record struct Wall(Plane Plane, Vector2 Min, Vector2 Max)
    {
        public float Area => (Max.X - Min.X) * (Max.Y - Min.Y);

        public bool Holds(Plane other) => Vector3.Dot(Plane.Normal, other.Normal) > 0.9999f && MathF.Abs(Plane.D - other.D) < Hair;
    }

    private readonly record struct Glass(GlProgram Program, GlVertexArray Nothing, int Place, int Corners, int Tint);

    private readonly List<Wall> _walls = [];
    private readonly List<(Mirror Mirror, Plane Plane)> _seen = [];
    private Glass? _glass; // null until a mirror was seen

    /// <summary>The largest on the screen first.</summary>
    public ReadOnlySpan<Wall> Select(RenderWorld world, in ViewPoint view)
    {
        _walls.Clear();
        _seen.Clear();
        foreach (var mirror in world.Mirrors)
        {
            var (at, normal) = (mirror.Transform.Position - view.Position, mirror.Transform.Forward);
            var plane = new Plane(normal, -Vector3.Dot(normal, at));
            if (plane.D > Hair && at.Length() < mirror.DrawDistance && view.Layers.Has(mirror.Object.Layer)
                && Cover(mirror, plane, view) is { } wall)
            {
                _seen.Add((mirror, plane));
                Join(wall);
            }
        }

        var walls = CollectionsMarshal.AsSpan(_walls);
        walls.Sort(static (a, b) => b.Area.CompareTo(a.Area));
        return walls[..Math.Clamp(world.Quality.Mirrors, 0, walls.Length)];
    }

    /// <summary>From behind the wall, with left and right exchanged so that triangles keep their fronts.</summary>
    /// <param name="lens">Tangents of half the field of view.</param>
    public static ViewPoint ViewFrom(in Wall wall, in ViewPoint view, Vector2 lens)
    {
        var (normal, distance) = (wall.Plane.Normal, wall.Plane.D);
        var position = view.Position - normal * (2 * distance);
        var turned = Matrix4x4.CreateReflection(new Plane(normal, 0)) * view.Matrix;
        var (middle, half) = ((wall.Max + wall.Min) / 2, (wall.Max - wall.Min) / 2);
        var covered = turned * Matrix4x4.CreateTranslation(-middle.X, -middle.Y, 0) * Matrix4x4.CreateScale(1 / half.X, 1 / half.Y, 1);

        // Depth begins at the glass, which cuts off the wall that it hangs on, and reaches 1 nowhere in the picture.
        var glass = new Vector4(normal, -distance);
        var matrix = turned * Matrix4x4.CreateScale(-1, 1, 1);
        var depth = glass / MathF.Sqrt(1 + lens.LengthSquared());
        (matrix.M13, matrix.M23, matrix.M33, matrix.M43) = (depth.X, depth.Y, depth.Z, depth.W);
        return new(position, matrix, view.Layers, view.Far) { Frustum = new(position, covered, glass), DetailScale = view.DetailScale };
    }

    /// <summary>The pixels of that view which will be seen.</summary>
    public static (int X, int Y, int Width, int Height) PixelsOf(in Wall wall, int width, int height)
    {
        var half = new Vector2(width, height) / 2;
        var (min, max) = (new Vector2(1 - wall.Max.X, 1 + wall.Min.Y) * half, new Vector2(1 - wall.Min.X, 1 + wall.Max.Y) * half);
        return ((int)min.X - 1, (int)min.Y - 1, (int)(max.X - min.X) + 4, (int)(max.Y - min.Y) + 4);
    }

    public void DrawGlass(in Wall wall, in ViewPoint view, GlTexture picture)
    {
        var glass = _glass ??= Compile();
        device.SetState(new(Depth: DepthMode.TestAndWrite));
        device.Bind(SceneTextures.ScenePicture, picture);
        device.Bind(glass.Nothing);
        Span<Vector4> corners = stackalloc Vector4[Mirror.MostCorners];
        foreach (var (mirror, plane) in _seen)
        {
            if (!wall.Holds(plane))
                continue;

            var outline = mirror.Outline;
            for (var i = 0; i < outline.Length; i++)
                corners[i] = new(outline[i], 0, 1);
            glass.Program.Set(glass.Corners, corners[..outline.Length]);
            glass.Program.Set(glass.Place, PlaceOf(mirror, view));
            glass.Program.Set(glass.Tint, mirror.Tint.ToVector());
            device.Draw(0, (outline.Length - 2) * 3);
        }
    }

    public void Dispose()
    {
        _glass?.Program.Dispose();
        _glass?.Nothing.Dispose();
    }

    private static Matrix4x4 PlaceOf(Mirror mirror, in ViewPoint view) =>
        mirror.Transform.WorldMatrix * Matrix4x4.CreateTranslation(-view.Position);

    /// <summary>Null when none of it is on the screen.</summary>
    private static Wall? Cover(Mirror mirror, Plane plane, in ViewPoint view)
    {
        var toClip = PlaceOf(mirror, view) * view.Matrix;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var last = Vector4.Transform(mirror.Outline[^1], toClip);
        foreach (var corner in mirror.Outline)
        {
            var next = Vector4.Transform(corner, toClip);
            if (last.Z < 0 != next.Z < 0) // the edge passes the viewer
                Take(Vector4.Lerp(last, next, last.Z / (last.Z - next.Z)));
            if (next.Z >= 0)
                Take(next);
            last = next;
        }

        (min, max) = (Vector2.Max(min, -Vector2.One), Vector2.Min(max, Vector2.One));
        return min.X < max.X && min.Y < max.Y ? new(plane, min, max) : null;

        void Take(Vector4 clip) => (min, max) = (Vector2.Min(min, clip.AsVector2() / clip.W), Vector2.Max(max, clip.AsVector2() / clip.W));
    }

    private void Join(Wall wall)
    {
        foreach (ref var known in CollectionsMarshal.AsSpan(_walls))
        {
            if (!known.Holds(wall.Plane))
                continue;

            known = known with { Min = Vector2.Min(known.Min, wall.Min), Max = Vector2.Max(known.Max, wall.Max) };
            return;
        }

        _walls.Add(wall);
    }

    private Glass Compile()
    {
        var program = shaders.Load("glass.vert", "glass.frag").Sampler("picture", SceneTextures.ScenePicture);
        return new(program, device.CreateVertexArray(null), program.Find("place"), program.Find("corners"), program.Find("tint"));
    }
}

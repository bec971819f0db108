using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Quillon.Rendering;
using Quillon.Rendering.World;

namespace Quillon.Desktop.Rendering;

/// <summary>Does for the vertices of what moves what the shader of surfaces does where there is a graphics card.</summary>
internal static class Poser
{
    /// <summary>What a material adds to its vertices.</summary>
    /// <param name="Last">The opacity, or how far leaves can sway.</param>
    private readonly record struct Dye(Vector128<float> Tint, Vector128<float> Glow, int Surface, float Last, bool IsFoliage);

    /// <param name="eye">The viewer's place, which becomes the origin.</param>
    /// <param name="onlyPlaces">Nobody will see what it wears.</param>
    /// <param name="target">As long as the mesh.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Pose(in VisibleItem visible, Vector3 eye, bool onlyPlaces, Span<PosedVertex> target)
    {
        var (item, page, first) = (visible.Item, visible.Mesh.Page, visible.Mesh.FirstVertex + visible.FirstVertex);
        Span<Matrix4x4> bones = stackalloc Matrix4x4[item.Pose is null ? 1 : item.BoneMap?.Length ?? item.Pose.Matrices.Length];
        Lead(item, eye, bones);
        var vertices = page.Vertices.Slice(first, target.Length);
        var weights = item.Pose is null ? [] : page.Weights.Slice(first, target.Length);
        Span<Dye> dyes = stackalloc Dye[onlyPlaces ? 0 : item.Mesh.SlotCount];
        for (var slot = 0; slot < dyes.Length; slot++)
            dyes[slot] = DyeOf(item, slot, visible.Fade);

        for (var i = 0; i < target.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            ref var posed = ref target[i];
            var way = weights.IsEmpty ? bones[0] : Blend(weights[i], bones);
            posed.Position = (way.X * vertex.Position.X + way.Y * vertex.Position.Y + way.Z * vertex.Position.Z + way.W).AsVector3();
            if (onlyPlaces)
                continue;

            ref readonly var dye = ref dyes[vertex.Slot];
            var normal = way.X * vertex.Normal.X + way.Y * vertex.Normal.Y + way.Z * vertex.Normal.Z;
            posed.Normal = PosedVertex.PackNormal(normal.AsVector3(),
                dye.IsFoliage ? Math.Clamp(vertex.Position.Y - 1.5f, 0, dye.Last) / PosedVertex.MostSway : dye.Last);
            (posed.Uv, posed.Surface) = (vertex.Uv, dye.Surface);
            posed.Color = PosedVertex.Tint(vertex.Color, dye.Tint);
            posed.Glow = dye.Glow == Vector128<float>.Zero ? 0 : PosedVertex.Tint(vertex.Color, dye.Glow);
        }
    }

    /// <summary>The way from where the mesh was made to the viewer, for each bone, or the only one of a rigid mesh.</summary>
    private static void Lead(RenderItem item, Vector3 eye, Span<Matrix4x4> bones)
    {
        var world = Matrix4x4.Transpose(Matrix4x4.Create(item.Data[0], item.Data[1], item.Data[2], Vector4.UnitW));
        world.Translation -= eye;
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = item.BoneMap is { } map ? map[i] : i;
            bones[i] = item.Pose is null || bone < 0 ? world : item.Pose.Matrices[bone] * world;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Matrix4x4 Blend(in BoneWeight weight, ReadOnlySpan<Matrix4x4> bones)
    {
        if (weight.Weight0 == byte.MaxValue)
            return bones[weight.Bone0];

        // The first takes what the others leave: bytes don't always add up, and a share that is missing would draw the vertex to the viewer.
        var (second, third, fourth) = (weight.Weight1 / 255f, weight.Weight2 / 255f, weight.Weight3 / 255f);
        var blended = bones[weight.Bone0] * (1 - second - third - fourth) + bones[weight.Bone1] * second;
        return third + fourth == 0 ? blended : blended + bones[weight.Bone2] * third + bones[weight.Bone3] * fourth;
    }

    private static Dye DyeOf(RenderItem item, int slot, float fade)
    {
        var (color, glow) = (item.Data[RenderItem.Header + slot * RenderItem.PerSlot], item.Data[RenderItem.Header + slot * RenderItem.PerSlot + 1]);
        return new(
            (Vector4.SquareRoot(Vector4.Clamp(color / PosedVertex.MostTint, Vector4.Zero, Vector4.One)) with { W = 1 }).AsVector128(),
            (Vector4.SquareRoot(Vector4.Clamp(glow / PosedVertex.MostGlow, Vector4.Zero, Vector4.One)) with { W = 0 }).AsVector128(),
            (int)color.W | (int)(fade * 127) << 24, glow.W, item.Owner.MaterialAt(slot).Kind == SurfaceKind.Foliage);
    }
}

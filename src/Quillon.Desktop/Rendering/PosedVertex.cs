using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Quillon.Desktop.Graphics;

namespace Quillon.Desktop.Rendering;

/// <summary>A corner of something that moves, relative to the viewer and with its material baked in.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal struct PosedVertex
{
    /// <summary>The brightest paint, the strongest glow, and the widest sway of leaves. The shader of surfaces knows them all.</summary>
    public const float MostTint = 2, MostGlow = 16, MostSway = 16;

    public static readonly int Size = Unsafe.SizeOf<PosedVertex>();

    public Vector3 Position;

    /// <summary>Four numbers from -1 to 1 in 16 bits each. The last one is the opacity, and for leaves how far they sway.</summary>
    public ulong Normal;

    public Vector2 Uv;

    /// <summary>Roots of the linear values, in bytes.</summary>
    public uint Color, Glow;

    /// <summary>As the fourth number of a material, with the fade as the highest byte.</summary>
    public int Surface;

    public static VertexAttribute[] Layout(GlBuffer vertices) =>
    [
        new(0, VertexFormat.Float3, 0, Size, vertices),
        new(1, VertexFormat.NormalizedShort4, 12, Size, vertices),
        new(2, VertexFormat.Float2, 20, Size, vertices),
        new(3, VertexFormat.NormalizedByte4, 28, Size, vertices),
        new(5, VertexFormat.NormalizedByte4, 32, Size, vertices),
        new(4, VertexFormat.Int1, 36, Size, vertices),
    ];

    public static ulong PackNormal(Vector3 normal, float last)
    {
        normal *= short.MaxValue / MathF.Sqrt(Vector3.Dot(normal, normal) + 1e-20f);
        var whole = Vector128.ConvertToInt32(new Vector4(normal, last * short.MaxValue).AsVector128());
        return Vector128.Narrow(whole, whole).AsUInt64().ToScalar();
    }

    /// <summary>Multiplies four bytes by numbers from 0 to 1.</summary>
    public static uint Tint(uint bytes, Vector128<float> tint)
    {
        var numbers = Vector128.WidenLower(Vector128.WidenLower(Vector128.CreateScalar(bytes).AsByte())).AsInt32();
        var tinted = Vector128.ConvertToInt32(Vector128.ConvertToSingle(numbers) * tint + Vector128.Create(0.5f)).AsUInt32();
        var halves = Vector128.Narrow(tinted, tinted);
        return Vector128.Narrow(halves, halves).AsUInt32().ToScalar();
    }
}

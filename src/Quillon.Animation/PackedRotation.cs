using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Quillon.Animation;

/// <summary>A quaternion of length 1 in half the room, true to a few thousandths of a degree.</summary>
internal readonly struct PackedRotation(Vector4 rotation)
{
    private readonly long _shorts = Vector128.Narrow(Vector128.ConvertToInt32(Vector4.Round(rotation * short.MaxValue).AsVector128()), Vector128<int>.Zero).AsInt64().ToScalar();

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector4 Unpack() => Vector128.ConvertToSingle(Vector128.WidenLower(Vector128.CreateScalarUnsafe(_shorts).AsInt16())).AsVector4() * (1f / short.MaxValue);
}

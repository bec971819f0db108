using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillon.Storage.Snapshots;

/// <summary>One direction of a snapshot. Writing and reading take the same way through the objects, so it is described once.</summary>
internal abstract class Passage
{
    public abstract void Pass(Span<byte> bytes);

    /// <summary>
    /// Only passes which object it is, and answers with it when it was read. Its content follows later, so that long chains
    /// need no deep stack.
    /// </summary>
    public abstract object? Refer(object? item);
}

/// <summary>Passes what lies in a field or an array.</summary>
internal static class Values<T>
{
    public static void PassOne(Passage passage, ref T value) => Pass(passage, new Span<T>(ref value));

    public static void Pass(Passage passage, Span<T> values)
    {
        if (!RuntimeHelpers.IsReferenceOrContainsReferences<T>())
        {
            ref var first = ref Unsafe.As<T, byte>(ref MemoryMarshal.GetReference(values));
            passage.Pass(MemoryMarshal.CreateSpan(ref first, checked(values.Length * Unsafe.SizeOf<T>())));
            return;
        }

        foreach (ref var value in values)
        {
            if (typeof(T).IsValueType)
                Fields<T>.Pass(passage, ref value);
            else if (passage.Refer(value) is { } read)
                value = (T)read;
        }
    }
}

/// <summary>Passes all fields of a class or structure, also private and read-only ones.</summary>
internal static class Fields<TOwner>
{
    private delegate void Passer(Passage passage, ref TOwner owner);

    private static readonly Passer All = Compile();

    public static void Pass(Passage passage, ref TOwner owner) => All(passage, ref owner);

    private static Passer Compile()
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var method = new DynamicMethod($"Pass {typeof(TOwner).Name}", null, [typeof(Passage), typeof(TOwner).MakeByRefType()], typeof(Passage).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        for (var type = typeof(TOwner); type is not null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(Own).OrderBy(static field => field.MetadataToken))
            {
                code.Emit(OpCodes.Ldarg_0);
                code.Emit(OpCodes.Ldarg_1);
                if (!typeof(TOwner).IsValueType)
                    code.Emit(OpCodes.Ldind_Ref);
                code.Emit(OpCodes.Ldflda, field);
                code.Emit(OpCodes.Call, typeof(Values<>).MakeGenericType(field.FieldType).GetMethod(nameof(Values<>.PassOne))!);
            }
        }

        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Passer>();
    }
}

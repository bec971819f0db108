using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Quillon;

namespace Korvane.Game.Tests.Network;

/// <summary>Makes objects in which no two fields have the same value.</summary>
internal sealed class Filler
{
    private const int MostNested = 6; // some classes hold others of their own kind

    private int _last, _nested;

    public T Make<T>() => (T)Make(typeof(T))!;

    private object? Make(Type type)
    {
        var value = ++_last;
        if (Nullable.GetUnderlyingType(type) is { } given)
            return Make(given);
        if (type.IsEnum)
            return Enum.GetValues(type) is { Length: var length } all ? all.GetValue(value % length) : null;
        if (type == typeof(string))
            return $"text {value}";
        if (type == typeof(bool))
            return value % 2 == 0;
        if (type == typeof(DateTime))
            return new DateTime(2020, 1, 1).AddDays(value);
        if (type == typeof(Guid))
            return new Guid(value, 0, 0, new byte[8]);
        if (type == typeof(Vector3))
            return new Vector3(value, -value, value / 8f);
        if (type == typeof(Quaternion))
            return Quaternion.CreateFromYawPitchRoll(value, 0, 0);
        if (type == typeof(Color))
            return new Color(value % 256 / 255f, 0.5f, 0.25f);
        if (type.IsPrimitive || type == typeof(decimal))
            return Convert.ChangeType(type == typeof(sbyte) || type == typeof(byte) ? value % 128 : value, type, null);
        if (type.IsArray)
            return MakeList(type.GetElementType()!);
        return _nested >= MostNested ? null : MakeRecord(type);
    }

    private Array MakeList(Type type)
    {
        var list = Array.CreateInstance(type, 2);
        for (var i = 0; i < list.Length; i++)
            list.SetValue(Make(type), i);
        return list;
    }

    private object MakeRecord(Type type)
    {
        _nested++;
        var made = RuntimeHelpers.GetUninitializedObject(type);
        for (var part = type; part is not null && part != typeof(object) && part != typeof(ValueType); part = part.BaseType)
        {
            foreach (var field in part.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                field.SetValue(made, Make(field.FieldType));
        }

        _nested--;
        return made;
    }
}

using System.Collections.Concurrent;
using System.Reflection;

namespace Quillon.Storage.Snapshots;

/// <summary>Objects that the code holds in static read-only fields, alone or in a list. Code compares with them, so a copy wouldn't do.</summary>
internal sealed class ConstantObjects(IReadOnlyList<Assembly> code)
{
    private const int Alone = -1;

    private readonly ConcurrentDictionary<Type, Dictionary<object, Address>> _addresses = new();

    /// <summary>By the class of what they hold. Looking at a field runs the code that fills it, so only those of classes that occur are read.</summary>
    private ILookup<Type, (int Assembly, FieldInfo Field)> Holders => field ??= code
        .SelectMany((assembly, number) => assembly.GetTypes().Where(static type => !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(static holder => holder.IsInitOnly).Select(holder => (number, holder)))
        .ToLookup(static holder => HeldBy(holder.holder.FieldType));

    /// <summary>Where all constant objects of a class are found.</summary>
    public Dictionary<object, Address> Of(Type type) => _addresses.GetOrAdd(type, _ =>
    {
        var found = new Dictionary<object, Address>(ReferenceEqualityComparer.Instance);
        foreach (var (assembly, holder) in code.Contains(type.Assembly) && !type.IsArray ? Holders[type] : [])
        {
            if (holder.FieldType == type && holder.GetValue(null) is { } alone)
                found.TryAdd(alone, new(assembly, holder.MetadataToken, Alone));
            for (var i = 0; holder.GetValue(null) is IReadOnlyList<object> list && i < list.Count; i++)
                found.TryAdd(list[i], new(assembly, holder.MetadataToken, i));
        }

        return found;
    });

    public object At(Address address) => code[address.Assembly].ManifestModule.ResolveField(address.Field) switch
    {
        { IsStatic: true, IsInitOnly: true } holder => address.Index == Alone ? holder.GetValue(null) : (holder.GetValue(null) as IReadOnlyList<object>)?[address.Index],
        _ => null,
    } ?? throw new ArgumentException($"Nothing constant lies at {address}");

    private static Type HeldBy(Type type) =>
        type.GetElementType() ?? (type.GenericTypeArguments is [var entry] && type.IsAssignableTo(typeof(IReadOnlyList<object>)) ? entry : type);

    /// <summary>The number of the assembly, the token of the field, and the place in its list.</summary>
    public readonly record struct Address(int Assembly, int Field, int Index);
}

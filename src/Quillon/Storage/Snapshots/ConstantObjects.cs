using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Quillon.Storage.Snapshots;

/// <summary>Objects that the code holds in static read-only fields, alone or in a list. Code compares with them, so a copy wouldn't do.</summary>
internal sealed class ConstantObjects(IReadOnlyList<Assembly> code)
{
    private const int Alone = -1;
    private const char Step = ' ';
    private const BindingFlags Constant = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly ConcurrentDictionary<Type, Dictionary<object, string>> _addresses = new();

    /// <summary>By the class of what they hold. Looking at a field runs the code that fills it, so only those of classes that occur are read.</summary>
    private ILookup<Type, FieldInfo> Holders => field ??= code
        .SelectMany(static assembly => assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters)
        .SelectMany(static type => type.GetFields(Constant)).Where(static holder => holder.IsInitOnly)
        .ToLookup(static holder => HeldBy(holder.FieldType));

    /// <summary>Where all constant objects of a class are found.</summary>
    public Dictionary<object, string> Of(Type type) => _addresses.GetOrAdd(type, _ =>
    {
        var found = new Dictionary<object, string>(ReferenceEqualityComparer.Instance);
        foreach (var holder in type.IsArray ? [] : WithBases(type).SelectMany(held => Holders[held]))
        {
            if (holder.FieldType.IsAssignableFrom(type) && holder.GetValue(null) is { } alone)
                found.TryAdd(alone, AddressOf(holder, Alone));
            for (var i = 0; holder.GetValue(null) is IReadOnlyList<object> list && i < list.Count; i++)
                found.TryAdd(list[i], AddressOf(holder, i));
        }

        return found;
    });

    public object At(string address)
    {
        var steps = address.Split(Step);
        if (steps is [var owner, var name, var place] && int.TryParse(place, CultureInfo.InvariantCulture, out var index)
            && code.Select(part => part.GetType(owner)).FirstOrDefault(static type => type is not null)?.GetField(name, Constant) is { IsInitOnly: true } holder
            && (index == Alone ? holder.GetValue(null) : (holder.GetValue(null) as IReadOnlyList<object>)?[index]) is { } constant)
            return constant;

        throw new ArgumentException($"Nothing constant lies at {address}");
    }

    /// <summary>A field may be declared with less than it holds.</summary>
    private IEnumerable<Type> WithBases(Type type)
    {
        for (var held = type; held is not null && code.Contains(held.Assembly); held = held.BaseType)
            yield return held;
    }

    /// <summary>The names of class and field, since their numbers change with any other class, and the place in a list.</summary>
    private static string AddressOf(FieldInfo holder, int index) => string.Create(CultureInfo.InvariantCulture, $"{holder.DeclaringType!.FullName}{Step}{holder.Name}{Step}{index}");

    private static Type HeldBy(Type type) =>
        type.GetElementType() ?? (type.GenericTypeArguments is [var entry] && type.IsAssignableTo(typeof(IReadOnlyList<object>)) ? entry : type);
}

/*
 * Finds, for each class in a snapshot, the Kind that moves its objects' content through a Passage.
 * An object is taken apart with LengthOf and Pass, and put together with Create, Pass on the empty
 * object, and then the action that Pass may return. Since creating and filling are separate steps,
 * objects can refer to each other in a circle. Kinds picks the Kind by type or by stored name, and
 * refuses what is neither a supported collection nor a class built wholly from the given
 * assemblies.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quillon.Storage.Snapshots;

/// <summary>How the objects of one class are taken apart and put together.</summary>
internal abstract class Kind
{
    /// <summary>
    /// Create needs this number to make an object of the same size; it stays 0 where the class
    /// alone decides.
    /// </summary>
    public virtual int LengthOf(object item) => 0;

    /// <summary>Empty, and without its constructor.</summary>
    public abstract object Create(int length);

    /// <summary>The answer, if any, completes the object once all others have their content.</summary>
    public abstract Action? Pass(Passage passage, object item, int length);
}

/// <summary>The classes that may occur in a snapshot.</summary>
internal sealed class Kinds(IReadOnlyList<Assembly> code)
{
    /// <summary>
    /// Kinds have no state of their own, so one serves all objects of its class on any thread, and
    /// it does no harm if two threads describe a type at once.
    /// </summary>
    private readonly ConcurrentDictionary<Type, Kind> _known = new();
    private readonly ConcurrentDictionary<string, Kind> _named = new();

    public Kind Of(Type type) => _known.GetOrAdd(type, Describe);

    /// <summary>Never loads an assembly that the bytes name, beyond those of the runtime.</summary>
    public Kind Named(string name) => _named.GetOrAdd(name, _ => Of(Type.GetType(name, FindAssembly, null, throwOnError: true)!));

    /// <summary>
    /// Also asked for the assemblies of type arguments inside a name. Only the simple name counts,
    /// so a snapshot still opens when the version of an assembly has changed.
    /// </summary>
    private Assembly FindAssembly(AssemblyName name) => code.FirstOrDefault(part => part.GetName().Name == name.Name)
        ?? (name.Name?.StartsWith("System.", StringComparison.Ordinal) == true
            ? Assembly.Load(name.Name)
            : throw new NotSupportedException($"A snapshot can't hold anything of {name.Name}"));

    /// <summary>
    /// Whatever Named finds comes through here too, so a type from the runtime is still refused
    /// unless it is one of these. Arrays of several dimensions aren't SZ arrays and end in the
    /// exception.
    /// </summary>
    private Kind Describe(Type type)
    {
        var family = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        var kind = type == typeof(string) ? typeof(Text)
            : type.IsSZArray ? typeof(ArrayOf<>).MakeGenericType(type.GetElementType()!)
            : family == typeof(List<>) ? typeof(ListOf<>).MakeGenericType(type.GenericTypeArguments)
            : family == typeof(HashSet<>) ? typeof(SetOf<>).MakeGenericType(type.GenericTypeArguments)
            : family == typeof(Dictionary<,>) ? typeof(DictionaryOf<,>).MakeGenericType(type.GenericTypeArguments)
            : IsOurs(type) ? typeof(Plain<>).MakeGenericType(type)
            : throw new NotSupportedException($"A snapshot holds only data, and {type} may be more");
        return (Kind)Activator.CreateInstance(kind)!;
    }

    /// <summary>
    /// Climbs to object, and every class on the way must be from the given assemblies. One derived
    /// from Exception is refused, as are delegates, because their bases belong to the runtime.
    /// </summary>
    private bool IsOurs(Type type) => type is { IsClass: true, IsArray: false } && code.Contains(type.Assembly)
        && (type.BaseType == typeof(object) || IsOurs(type.BaseType!));

    /// <summary>
    /// Create makes collections with the default comparer. A set that ignores case would come back
    /// telling "a" from "A", so it is refused while its length is asked for, before its entries
    /// pass.
    /// </summary>
    private static void Demand<T>(IEqualityComparer<T> comparer)
    {
        if (comparer != EqualityComparer<T>.Default)
            throw new NotSupportedException($"A snapshot can't keep the comparer {comparer}");
    }

    private sealed class Plain<T> : Kind where T : class
    {
        public override object Create(int length) => RuntimeHelpers.GetUninitializedObject(typeof(T));

        public override Action? Pass(Passage passage, object item, int length)
        {
            var owner = (T)item;
            // The local is a second reference to the same object, so fields filled through it are
            // filled in the item.
            Fields<T>.Pass(passage, ref owner);
            return null;
        }
    }

    private sealed class Text : Kind
    {
        public override int LengthOf(object item) => ((string)item).Length;
        /// <summary>
        /// Above length 0 this is a new object, never a shared literal, which is why Pass may write
        /// into it.
        /// </summary>
        public override object Create(int length) => new string('\0', length);

        public override Action? Pass(Passage passage, object item, int length)
        {
            // A new text is filled before anybody has seen it.
            Values<char>.Pass(passage, MemoryMarshal.AsMemory(((string)item).AsMemory()).Span);
            return null;
        }
    }

    private sealed class ArrayOf<T> : Kind
    {
        public override int LengthOf(object item) => ((T[])item).Length;
        /// <summary>
        /// May hold leftover memory until Pass has filled every element.
        /// </summary>
        public override object Create(int length) => GC.AllocateUninitializedArray<T>(length);

        public override Action? Pass(Passage passage, object item, int length)
        {
            Values<T>.Pass(passage, (T[])item);
            return null;
        }
    }

    private sealed class ListOf<T> : Kind
    {
        public override int LengthOf(object item) => ((List<T>)item).Count;

        public override object Create(int length)
        {
            var list = new List<T>(length);
            // Capacity alone leaves Count at 0, and the span in Pass would be empty.
            CollectionsMarshal.SetCount(list, length);
            return list;
        }

        public override Action? Pass(Passage passage, object item, int length)
        {
            Values<T>.Pass(passage, CollectionsMarshal.AsSpan((List<T>)item));
            return null;
        }
    }

    /// <summary>Hashes differ from run to run, so the entries are sorted in anew.</summary>
    private abstract class Hashed<T> : Kind
    {
        public override int LengthOf(object item) => ((ICollection<T>)item).Count;

        public override Action? Pass(Passage passage, object item, int length)
        {
            // A collection just created is empty, so CopyTo adds nothing and the array is filled
            // by the passage; a full one is copied out first.
            var (collection, entries) = ((ICollection<T>)item, new T[length]);
            collection.CopyTo(entries, 0);
            Values<T>.Pass(passage, entries);
            // Adding has to wait, as the hash of a key may depend on fields that aren't filled
            // yet. Only for a new collection: in a full dictionary the first Add would throw on
            // its duplicate key.
            return () => Array.ForEach(entries, collection.Add);
        }
    }

    private sealed class SetOf<T> : Hashed<T>
    {
        public override int LengthOf(object item)
        {
            Demand(((HashSet<T>)item).Comparer);
            return base.LengthOf(item);
        }

        public override object Create(int length) => new HashSet<T>(length);
    }

    private sealed class DictionaryOf<TKey, TValue> : Hashed<KeyValuePair<TKey, TValue>> where TKey : notnull
    {
        public override int LengthOf(object item)
        {
            Demand(((Dictionary<TKey, TValue>)item).Comparer);
            return base.LengthOf(item);
        }

        public override object Create(int length) => new Dictionary<TKey, TValue>(length);
    }
}

/*
 * Adds stateless helpers for dictionaries, sequences, lists, arrays and bit arrays. Except and
 * NoNulls are lazy and read their source only while the result is enumerated. PickRandom and
 * Shuffle work at once, drawing from the generator that Host.Current gives for one shared name.
 * ToBitArray and ToBytes take flags from bytes and back, in whole bytes.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Infrastructure.Extensions;

public static class DictionaryExtensions
{
    /// <summary>Place of the first entry with the value, -1 without one.</summary>
    public static int IndexOf<TKey, TValue>(this IReadOnlyDictionary<TKey, TValue> dictionary, TValue value)
    {
        // Counts in enumeration order, which a plain Dictionary doesn't promise, so the place is
        // no lasting key.
        var index = 0;
        foreach (var entry in dictionary.Values)
        {
            if (EqualityComparer<TValue>.Default.Equals(entry, value))
                return index;
            index++;
        }

        return -1;
    }

    /// <summary>Only the first entry with the value goes.</summary>
    public static void RemoveByValue<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TValue value)
    {
        foreach (var entry in dictionary)
        {
            if (!EqualityComparer<TValue>.Default.Equals(entry.Value, value))
                continue;

            // Leave right after this: a changed collection may refuse to go on with the loop.
            dictionary.Remove(entry.Key);
            return;
        }
    }
}

public static class EnumerableExtensions
{
    /// <summary>
    /// As uint a negative index becomes huge, so one comparison covers both ends: with 3 elements,
    /// -1 and 3 both give element 0. An empty array throws.
    /// </summary>
    public static T ElementAtOrFirst<T>(this T[] array, int index) => array[(uint)index < array.Length ? index : 0];

    public static void Clear<T>(this T[] array) => Array.Clear(array);

    /// <summary>Each element once, and that one not at all.</summary>
    public static IEnumerable<T> Except<T>(this IEnumerable<T> sequence, T element) => sequence.Except([element]);

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? sequence) => sequence?.Any() != true;

    public static IEnumerable<T> NoNulls<T>(this IEnumerable<T?> sequence) where T : class => sequence.OfType<T>();

    public static IEnumerable<T> OrEmpty<T>(this IEnumerable<T>? sequence) => sequence ?? [];

    /// <summary>The sequence must not be empty.</summary>
    public static T PickRandom<T>(this IEnumerable<T> sequence) =>
        Host.Current.RandomFor(nameof(CollectionExtensions)).Pick(sequence as IReadOnlyList<T> ?? [.. sequence]);

    /// <summary>Shuffles the list itself and returns it.</summary>
    public static IList<T> Shuffle<T>(this IList<T> list)
    {
        // Each pass fills place n - 1 from the part not settled yet, then shrinks that part by
        // one.
        for (var n = list.Count; n > 1; n--)
        {
            var k = Host.Current.RandomFor(nameof(CollectionExtensions)).Range(0, n);
            (list[n - 1], list[k]) = (list[k], list[n - 1]);
        }

        return list;
    }
}

/// <summary>Flags of cells as bytes, the lowest bit first.</summary>
public static class BitArrayExtensions
{
    private const int BitsPerByte = 8;

    public static BitArray ToBitArray(this byte[] bytes) => new(bytes);

    public static byte[] ToBytes(this BitArray bits)
    {
        // Rounds up, as CopyTo needs room for the last bits: 8 bits take 1 byte, 9 take (9 - 1) /
        // 8 + 1 = 2.
        var bytes = new byte[(bits.Length - 1) / BitsPerByte + 1];
        bits.CopyTo(bytes, 0);
        return bytes;
    }
}

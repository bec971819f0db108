using System.Collections;
using System.Runtime.InteropServices;
using Quillon;
using Quillon.Storage.Snapshots;

namespace Korvane.Plan;

/// <summary>
/// The houses and small things of all blocks, which are most of the city. They stay packed, on the disk if the plan comes out of
/// a stock, and each block is unpacked when somebody looks at it. Safe on any thread.
/// </summary>
/// <param name="packed">
/// Where each block begins, as <see cref="int"/>, and then the blocks. One more holds the parking places of all, which the world
/// wants to know at once.
/// </param>
internal sealed class BlockContents(Stream packed, int count)
{
    /// <summary>More than lie around a player.</summary>
    private const int MostUnpacked = 512;

    private static readonly Snapshot Form = new(typeof(Building).Assembly, typeof(Color).Assembly);

    private readonly Unpacked?[] _unpacked = new Unpacked?[count];
    private readonly Queue<int> _order = new(MostUnpacked + 1); // of those that are unpacked, the oldest first
    private readonly WeakReference<Prop[]?> _parkingPlaces = new(null); // a world that opens asks for them dozens of times, and then no more
    private int[]? _starts;

    public IReadOnlyList<IReadOnlyList<Building>> Houses => field ??= new ByBlock<Building>(count, block => Get(block).Houses);
    public IReadOnlyList<IReadOnlyList<Prop>> Props => field ??= new ByBlock<Prop>(count, block => Get(block).Props);

    public bool IsInMemory => packed is MemoryStream;

    public IReadOnlyList<Prop> ParkingPlaces
    {
        get
        {
            if (!_parkingPlaces.TryGetTarget(out var known))
                _parkingPlaces.SetTarget(known = Unpack(count).Props);
            return known;
        }
    }

    public static byte[] Pack(IReadOnlyList<IReadOnlyList<Building>> houses, IReadOnlyList<IReadOnlyList<Prop>> props)
    {
        var blocks = new byte[houses.Count + 1][];
        Parallel.For(0, houses.Count, i => blocks[i] = Pack([.. houses[i]], [.. props[i]]));
        blocks[^1] = Pack([], [.. props.SelectMany(static block => block).Where(static prop => prop.Kind == PropKind.ParkingPlace)]);

        var starts = new int[blocks.Length + 1];
        starts[0] = starts.Length * sizeof(int);
        for (var i = 0; i < blocks.Length; i++)
            starts[i + 1] = starts[i] + blocks[i].Length;
        return [.. MemoryMarshal.AsBytes(starts.AsSpan()), .. blocks.SelectMany(static block => block)];
    }

    public byte[] ReadAll()
    {
        lock (_order)
            return Read(0, (int)packed.Length);
    }

    private Unpacked Get(int block)
    {
        if (Volatile.Read(ref _unpacked[block]) is { } known)
            return known;

        var unpacked = Unpack(block);
        lock (_order)
        {
            if (_unpacked[block] is { } meanwhile)
                return meanwhile;

            _order.Enqueue(block);
            if (_order.Count > MostUnpacked)
                _unpacked[_order.Dequeue()] = null;
            return _unpacked[block] = unpacked;
        }
    }

    private Unpacked Unpack(int block)
    {
        byte[] bytes;
        lock (_order)
        {
            _starts ??= MemoryMarshal.Cast<byte, int>(Read(0, (count + 2) * sizeof(int))).ToArray();
            bytes = Read(_starts[block], _starts[block + 1] - _starts[block]);
        }

        return Form.Read<Unpacked>(new MemoryStream(bytes));
    }

    private static byte[] Pack(Building[] houses, Prop[] props)
    {
        var packed = new MemoryStream();
        Form.Write(packed, new Unpacked(houses, props));
        return packed.ToArray();
    }

    private byte[] Read(int from, int length)
    {
        var bytes = new byte[length];
        packed.Position = from;
        packed.ReadExactly(bytes);
        return bytes;
    }

    private sealed record Unpacked(Building[] Houses, Prop[] Props);

    private sealed class ByBlock<T>(int count, Func<int, IReadOnlyList<T>> get) : IReadOnlyList<IReadOnlyList<T>>
    {
        public int Count => count;
        public IReadOnlyList<T> this[int block] => get(block);
        public IEnumerator<IReadOnlyList<T>> GetEnumerator() => Enumerable.Range(0, count).Select(get).GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}

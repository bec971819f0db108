/*
 * Rebuilds a graph of objects from the bytes of a stream, in the order in which SnapshotWriter
 * laid them down. ReadAll takes the root reference and then works off a queue: a new object is
 * created, numbered and enqueued, and its contents come later through Kind.Pass, which gets this
 * reader as its passage. The lists of objects and classes must grow in step with the writer's
 * numbers, so the order of reads is part of the format.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Quillon.Storage.Snapshots;

/// <summary>Reads what <see cref="SnapshotWriter"/> describes.</summary>
internal sealed class SnapshotReader(Stream stream, Kinds kinds, ConstantObjects constants) : Passage
{
    /// <summary>Wrong bytes shall not ask for all memory.</summary>
    private const int MostLength = 1 << 26;

    private readonly byte[] _buffer = new byte[1 << 14];
    private readonly List<object> _objects = [];
    private readonly List<Kind> _classes = [];
    private readonly Queue<(object Item, Kind Kind, int Length)> _waiting = [];
    private int _at, _end; // in the buffer

    public object ReadAll(IEnumerable<object> shared)
    {
        // Shared objects take the first numbers, as in the writer: after two of them, a new root
        // becomes number 3.
        _objects.AddRange(shared);
        var root = TakeReference() ?? throw new ArgumentException("It is empty");
        var completions = new Stack<Action>(); // the innermost first
        while (_waiting.TryDequeue(out var next))
        {
            if (next.Kind.Pass(this, next.Item, next.Length) is { } complete)
                completions.Push(complete);
        }

        // Completions wait until the queue is empty, when the contents of all objects have been
        // read.
        while (completions.TryPop(out var complete))
            complete();
        return root;
    }

    public override void Pass(Span<byte> bytes)
    {
        if (bytes.Length > _end - _at)
        {
            // What is left in the buffer begins the answer. A stream that ends before the rest
            // throws EndOfStreamException, which Snapshot.Read turns into InvalidDataException.
            _buffer.AsSpan(_at.._end).CopyTo(bytes);
            bytes = bytes[(_end - _at)..];
            (_at, _end) = (0, 0);
            if (bytes.Length > _buffer.Length)
            {
                stream.ReadExactly(bytes);
                return;
            }

            _end = stream.ReadAtLeast(_buffer, bytes.Length);
        }

        _buffer.AsSpan(_at, bytes.Length).CopyTo(bytes);
        _at += bytes.Length;
    }

    public override object? Refer(object? item) => TakeReference();

    private object? TakeReference()
    {
        var number = Take<int>();
        if (number >= 0)
            return number == 0 ? null : _objects[number - 1];

        var item = number == SnapshotWriter.Constant ? constants.At(TakeName()) : Create(SnapshotWriter.FirstKind - number);
        // Numbered before its contents are read, so that a cycle can refer back to it.
        _objects.Add(item);
        return item;
    }

    private object Create(int kindNumber)
    {
        // Number -2 gives class 0 and -3 class 1. One equal to the count is new, and its name
        // comes next.
        if (kindNumber == _classes.Count)
            _classes.Add(kinds.Named(TakeName()));

        var (kind, length) = (_classes[kindNumber], Take<int>());
        // As uint a negative length becomes huge, so it fails here too, before anything is
        // created.
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)length, (uint)MostLength);
        var item = kind.Create(length);
        _waiting.Enqueue((item, kind, length));
        return item;
    }

    private string TakeName()
    {
        var name = new byte[Take<ushort>()];
        Pass(name.AsSpan());
        return Encoding.UTF8.GetString(name);
    }

    private T Take<T>() where T : unmanaged
    {
        T value = default;
        Pass(MemoryMarshal.AsBytes(new Span<T>(ref value)));
        return value;
    }
}

using System.Runtime.InteropServices;
using System.Text;

namespace Quillon.Storage.Snapshots;

/// <summary>
/// A reference is one number: 0 for null, above it an object that has occurred, below it a new one. That is a constant with
/// its address, or the number of a class, with the name when it is new, and a length. Contents follow in the same order.
/// </summary>
internal sealed class SnapshotWriter(Stream stream, Kinds kinds, ConstantObjects constants) : Passage
{
    public const int Constant = -1, FirstKind = -2;

    private readonly BufferedStream _stream = new(stream, 1 << 16);
    private readonly Dictionary<object, int> _numbers = new(ReferenceEqualityComparer.Instance);
    private readonly Dictionary<Type, (int Number, Kind Kind, Dictionary<object, string> Constants)> _classes = [];
    private readonly Queue<(object Item, Kind Kind, int Length)> _waiting = [];

    public void WriteAll(object root, IEnumerable<object> shared)
    {
        foreach (var item in shared)
            _numbers.Add(item, _numbers.Count + 1);
        Refer(root);
        while (_waiting.TryDequeue(out var next))
            next.Kind.Pass(this, next.Item, next.Length);
        _stream.Flush();
    }

    public override void Pass(Span<byte> bytes) => _stream.Write(bytes);

    public override object? Refer(object? item)
    {
        if (item is null)
            Put(0);
        else if (_numbers.TryAdd(item, _numbers.Count + 1))
            Introduce(item, item.GetType());
        else
            Put(_numbers[item]);
        return null;
    }

    private void Introduce(object item, Type type)
    {
        var isNew = !_classes.TryGetValue(type, out var known);
        if (isNew)
            known = (_classes.Count, kinds.Of(type), constants.Of(type));
        if (known.Constants.TryGetValue(item, out var address))
        {
            Put(Constant);
            PutName(address);
            return;
        }

        Put(FirstKind - known.Number);
        if (isNew)
        {
            _classes.Add(type, known);
            PutName(type.AssemblyQualifiedName!);
        }

        var length = known.Kind.LengthOf(item);
        Put(length);
        _waiting.Enqueue((item, known.Kind, length));
    }

    private void PutName(string text)
    {
        var name = Encoding.UTF8.GetBytes(text);
        Put((ushort)name.Length);
        Pass(name.AsSpan());
    }

    private void Put<T>(T value) where T : unmanaged => Pass(MemoryMarshal.AsBytes(new Span<T>(ref value)));
}

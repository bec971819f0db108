using System.Collections;

namespace Quillon.Network;

/// <summary>A synchronised collection of single items: what a list and a set have in common.</summary>
public abstract class SyncItems<T, TChange> : SyncCollection<TChange>, IReadOnlyCollection<T> where TChange : struct
{
    private Action<WireWriter, T> _write = null!; // bound before the first byte is written or read
    private Func<WireReader, T> _read = null!;

    public abstract int Count { get; }
    private protected abstract TChange Clearing { get; }

    public void Clear() => Do(Clearing);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetItems();
    IEnumerator IEnumerable.GetEnumerator() => GetItems();

    /// <summary>Called by generated code.</summary>
    public void Bind(Action<WireWriter, T> write, Func<WireReader, T> read) => (_write, _read) = (write, read);

    private protected abstract IEnumerator<T> GetItems();
    private protected abstract TChange Adding(T item);

    private protected void Write(WireWriter writer, T item) => _write(writer, item);
    private protected T Read(WireReader reader) => _read(reader);

    private protected sealed override void ReadItems(WireReader reader)
    {
        if (Count > 0)
            Apply(Clearing);
        for (var count = reader.ReadFixedUInt(); count > 0; count--)
            Apply(Adding(_read(reader)));
    }
}

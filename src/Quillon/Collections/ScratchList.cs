using System.Collections.Concurrent;

namespace Quillon.Collections;

/// <summary>
/// Collects very many values once and hands them over. Its pages come from a store that all threads share and go back
/// there, where a growing list would leave twice its size as garbage. When there are no lists, the collector clears the store.
/// </summary>
public sealed class ScratchList<T> where T : unmanaged
{
    private const int PageLength = 512, MostSparePages = 192;

    private static WeakReference<ConcurrentQueue<T[]>>? s_store;

    private readonly List<T[]> _pages = [];
    private readonly ConcurrentQueue<T[]> _spare = OpenStore();

    public int Count { get; private set; }

    public void Add(in T value)
    {
        if (Count % PageLength == 0)
            _pages.Add(_spare.TryDequeue(out var page) ? page : new T[PageLength]);
        _pages[^1][Count++ % PageLength] = value;
    }

    /// <summary>Leaves the list empty.</summary>
    public void MoveTo(Span<T> target)
    {
        for (var i = 0; i < _pages.Count; i++)
        {
            _pages[i].AsSpan(0, Math.Min(Count - i * PageLength, PageLength)).CopyTo(target[(i * PageLength)..]);
            if (_spare.Count < MostSparePages)
                _spare.Enqueue(_pages[i]);
        }

        _pages.Clear();
        Count = 0;
    }

    private static ConcurrentQueue<T[]> OpenStore()
    {
        if (s_store?.TryGetTarget(out var open) == true)
            return open;

        var store = new ConcurrentQueue<T[]>();
        s_store = new(store); // two at once only mean that one is used for a short time
        return store;
    }
}

using System.Collections.Concurrent;

namespace Quillon.Collections;

/// <summary>
/// Collects very many values once and hands them over. Its pages come from a store that all threads share and go back
/// there, where a growing list would leave twice its size as garbage.
/// </summary>
public sealed class ScratchList<T> where T : unmanaged
{
    private const int PageLength = 512, MostSparePages = 192;

    private static readonly ConcurrentQueue<T[]> Spare = new();

    private readonly List<T[]> _pages = [];

    public int Count { get; private set; }

    public void Add(in T value)
    {
        if (Count % PageLength == 0)
            _pages.Add(Spare.TryDequeue(out var page) ? page : new T[PageLength]);
        _pages[^1][Count++ % PageLength] = value;
    }

    /// <summary>Leaves the list empty.</summary>
    public void MoveTo(Span<T> target)
    {
        for (var i = 0; i < _pages.Count; i++)
        {
            _pages[i].AsSpan(0, Math.Min(Count - i * PageLength, PageLength)).CopyTo(target[(i * PageLength)..]);
            if (Spare.Count < MostSparePages)
                Spare.Enqueue(_pages[i]);
        }

        _pages.Clear();
        Count = 0;
    }
}

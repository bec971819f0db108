namespace Korvane.Game.Infrastructure.Utils;

/// <summary>The ids that came last. The oldest goes first, also when it was seen again meanwhile.</summary>
public sealed class RecentIdSet<T>(int capacity, IEqualityComparer<T>? comparer = null)
{
    private readonly HashSet<T> _ids = new(comparer);
    private readonly Queue<T> _order = new();

    public bool Contains(T id) => _ids.Contains(id);

    /// <summary>False when it is known already.</summary>
    public bool Add(T id)
    {
        if (!_ids.Add(id))
            return false;

        _order.Enqueue(id);
        if (_order.Count > capacity)
            _ids.Remove(_order.Dequeue());
        return true;
    }
}

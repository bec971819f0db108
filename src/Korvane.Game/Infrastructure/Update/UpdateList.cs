namespace Korvane.Game.Infrastructure.Update;

/// <summary>An ordered list that may change while it is walked. A removed item leaves a gap until the pass is over.</summary>
internal sealed class UpdateList<T> where T : class
{
    private const int ExpectedItems = 50;

    private readonly List<T?> _items = new(ExpectedItems);
    private int _passes; // a pass may begin another one
    private bool _hasGaps;

    public void Add(T item) => _items.Add(item);

    public void Remove(T item)
    {
        var index = _items.IndexOf(item);
        if (index < 0)
            return;

        if (_passes == 0)
        {
            _items.RemoveAt(index);
            return;
        }

        _items[index] = null;
        _hasGaps = true;
    }

    public void Run(Action<T> call)
    {
        var count = _items.Count;
        _passes++;
        try
        {
            for (var i = 0; i < count && i < _items.Count; i++)
            {
                if (_items[i] is { } item)
                    call(item);
            }
        }
        finally
        {
            if (--_passes == 0 && _hasGaps)
            {
                _items.RemoveAll(static item => item is null);
                _hasGaps = false;
            }
        }
    }

    public void Clear()
    {
        for (var i = 0; i < _items.Count; i++)
            _items[i] = null;
        if (_passes == 0)
            _items.Clear();
        else
            _hasGaps = true;
    }
}

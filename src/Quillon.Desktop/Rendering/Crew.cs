namespace Quillon.Desktop.Rendering;

/// <summary>Threads that share out the pieces of a task while the main thread draws something else. Once it has to wait for them, it helps.</summary>
internal sealed class Crew : IDisposable
{
    private readonly Thread[] _threads = new Thread[Math.Clamp(Environment.ProcessorCount / 2, 1, 4)];
    private readonly SemaphoreSlim _orders = new(0);
    private readonly ManualResetEventSlim _done = new(true, spinCount: 0);
    private readonly Action<int> _work;
    private int _unfinished, _sleeping;
    private int _untaken; // written last, since whoever wakes late may begin at once
    private bool _isEnding;

    /// <param name="work">Gets the number of a piece.</param>
    public Crew(string name, Action<int> work)
    {
        _work = work;
        foreach (ref var thread in _threads.AsSpan())
            (thread = new(Work) { Name = name, IsBackground = true }).Start();
    }

    /// <param name="threads">As many as are worth waking.</param>
    public void Begin(int pieces, int threads)
    {
        if (pieces == 0)
            return;

        _done.Reset();
        (_unfinished, _sleeping) = (pieces, Math.Min(_threads.Length, threads) - 1);
        Volatile.Write(ref _untaken, pieces);
        _orders.Release();
    }

    /// <summary>Nobody else has to be awake for it: on a busy machine that can take longer than the work.</summary>
    public void Wait()
    {
        TakePieces();
        _done.Wait();
    }

    public void Dispose()
    {
        Wait();
        _isEnding = true;
        _orders.Release(_threads.Length);
        foreach (var thread in _threads)
            thread.Join();
        _orders.Dispose();
        _done.Dispose();
    }

    private void Work()
    {
        for (_orders.Wait(); !_isEnding; _orders.Wait())
        {
            if (Volatile.Read(ref _untaken) > 0 && Interlocked.Exchange(ref _sleeping, 0) is > 0 and var others) // waking them would cost the main thread dearly
                _orders.Release(others);
            TakePieces();
        }
    }

    private void TakePieces()
    {
        while (Volatile.Read(ref _untaken) > 0 && Interlocked.Decrement(ref _untaken) is >= 0 and var piece)
        {
            _work(piece);
            if (Interlocked.Decrement(ref _unfinished) == 0)
                _done.Set();
        }
    }
}

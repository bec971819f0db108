namespace Quillon.Desktop.Rendering;

/// <summary>Threads that share out the pieces of a task while the main thread draws something else.</summary>
internal sealed class Crew : IDisposable
{
    private readonly Thread[] _threads = new Thread[Math.Clamp(Environment.ProcessorCount / 2, 1, 4)];
    private readonly SemaphoreSlim _orders = new(0);
    private readonly ManualResetEventSlim _done = new(true, spinCount: 0);
    private readonly Action<int> _work;
    private int _pieces, _taken, _working, _sleeping;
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

        threads = Math.Min(_threads.Length, threads);
        (_pieces, _taken, _working, _sleeping) = (pieces, 0, threads, threads - 1);
        _done.Reset();
        _orders.Release();
    }

    public void Wait() => _done.Wait();

    public void Dispose()
    {
        _done.Wait();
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
            if (Interlocked.Exchange(ref _sleeping, 0) is > 0 and var others) // waking them would cost the main thread dearly
                _orders.Release(others);
            while (Interlocked.Increment(ref _taken) - 1 is var next && next < _pieces)
                _work(next);
            if (Interlocked.Decrement(ref _working) == 0)
                _done.Set();
        }
    }
}

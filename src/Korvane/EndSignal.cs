using System.Runtime.InteropServices;

namespace Korvane;

/// <summary>Ctrl+C, or a system that wants the program to end: there is time to save. Asked twice, it ends at once.</summary>
public sealed class EndSignal : IDisposable
{
    private readonly ManualResetEventSlim _asked = new();
    private readonly PosixSignalRegistration[] _signals;

    public EndSignal() => _signals = Array.ConvertAll(
        (PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP],
        signal => PosixSignalRegistration.Create(signal, OnSignal));

    public bool IsAsked => _asked.IsSet;

    public void Wait() => _asked.Wait();

    public void Dispose()
    {
        foreach (var signal in _signals)
            signal.Dispose();
    }

    private void OnSignal(PosixSignalContext context)
    {
        context.Cancel = !_asked.IsSet;
        _asked.Set();
    }
}

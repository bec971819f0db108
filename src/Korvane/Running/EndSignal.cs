using System.Runtime.InteropServices;

namespace Korvane.Running;

/// <summary>Ctrl+C, or a system that wants the program to end. There is a moment to save, and then it is over.</summary>
public sealed class EndSignal : IDisposable
{
    private const int MostSeconds = 5;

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
        var end = new Thread(static () =>
        {
            Thread.Sleep(TimeSpan.FromSeconds(MostSeconds));
            Environment.Exit(1); // somebody still waits for something
        }) { IsBackground = true };
        end.Start();
        if (context.Signal != PosixSignal.SIGINT)
            end.Join(); // when a terminal closes, Windows ends the program as soon as this returns
    }
}

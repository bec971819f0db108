using System.Runtime.InteropServices;

namespace Korvane.Running;

/// <summary>
/// Ctrl+C, or a system that wants the program to end. It ends when all is saved, and says what it waits for if that takes long;
/// one that hangs is ended. Whoever presses Ctrl+C once more doesn't want to wait.
/// </summary>
public sealed class EndSignal : IDisposable
{
    private const int SecondsToHear = 5, SecondsBetweenWords = 10, MostSeconds = 300;

    private readonly string _folder;
    private readonly ManualResetEventSlim _asked = new();
    private readonly PosixSignalRegistration[] _signals;
    private volatile bool _isHeard;

    /// <param name="folder">Where all is saved.</param>
    public EndSignal(string folder)
    {
        _folder = folder;
        _signals = Array.ConvertAll(
            (PosixSignal[])[PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP],
            signal => PosixSignalRegistration.Create(signal, OnSignal));
    }

    /// <summary>There is nothing to save yet, so the system ends the program at once.</summary>
    public bool IsEarly { get; set; }

    /// <summary>Whoever asks this in time doesn't hang.</summary>
    public bool IsAsked => _isHeard |= _asked.IsSet;

    public void Wait()
    {
        _asked.Wait();
        _isHeard = true;
    }

    public void Dispose()
    {
        foreach (var signal in _signals)
            signal.Dispose();
    }

    private void OnSignal(PosixSignalContext context)
    {
        if (IsEarly || (_asked.IsSet && context.Signal == PosixSignal.SIGINT))
            return;

        context.Cancel = true; // a terminal that closes may say so twice
        lock (_asked)
        {
            if (!_asked.IsSet)
                new Thread(BePatient) { IsBackground = true }.Start();
            _asked.Set();
        }

        if (context.Signal != PosixSignal.SIGINT)
            Thread.Sleep(Timeout.Infinite); // when a terminal closes, Windows ends the program as soon as this returns
    }

    private void BePatient()
    {
        Thread.Sleep(TimeSpan.FromSeconds(SecondsToHear));
        for (var waited = 0; _isHeard && waited < MostSeconds; waited += SecondsBetweenWords)
        {
            Terminal.Tell($"Still waiting for the disk of {_folder}. Ctrl+C ends this at once, without what has changed since the last save.");
            Thread.Sleep(TimeSpan.FromSeconds(SecondsBetweenWords));
        }

        Terminal.Tell("This took too long, and ends without what has changed since the last save.");
        Environment.Exit(1);
    }
}

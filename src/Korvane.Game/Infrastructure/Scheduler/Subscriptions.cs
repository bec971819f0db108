namespace Korvane.Game.Infrastructure.Scheduler;

/// <summary>Work that runs whenever its schedule matches, until it is disposed.</summary>
public sealed class TimeScheduleSubscription(
    TimeSchedule schedule, Func<Task> handler, Action<TimeScheduleSubscription> unsubscribe) : IDisposable
{
    public TimeSchedule Schedule => schedule;
    public Func<Task> Handler => handler;
    public bool IsDisposed { get; private set; }

    /// <summary>Belongs to whoever runs the schedule.</summary>
    public bool IsRunning { get; set; }

    public void Dispose()
    {
        if (IsDisposed)
            return;

        IsDisposed = true;
        unsubscribe(this);
    }
}

/// <summary>For those who must return a subscription and have nothing to subscribe.</summary>
public sealed class EmptySubscription : IDisposable
{
    public static readonly EmptySubscription Instance = new();

    public void Dispose()
    {
    }
}

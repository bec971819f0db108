namespace Quillon.Testing;

/// <summary>
/// How long a test waits: so many seconds by the clock that it moves, and in any case half a minute by ours, since what other
/// threads do (write a file, search a way) doesn't hurry with the test's clock.
/// </summary>
public static class Patience
{
    private const long LeastMilliseconds = 30_000;

    public static void Await(Func<bool> condition, Host clock, double seconds, Action frame)
    {
        var (late, reallyLate) = (clock.Time.RealTime + seconds, Environment.TickCount64 + LeastMilliseconds);
        for (; !condition(); frame())
        {
            if (clock.Time.RealTime <= late)
                continue;
            if (Environment.TickCount64 > reallyLate)
                throw new TimeoutException("The awaited state never came");
            Thread.Sleep(1);
        }
    }
}

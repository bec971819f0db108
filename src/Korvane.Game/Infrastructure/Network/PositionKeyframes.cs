namespace Korvane.Game.Infrastructure.Network;

/// <summary>
/// Says when an object's whole position goes out although it didn't change, so that a lost packet can't leave it in the
/// wrong place. Each object has its own moment, or all would send at once.
/// </summary>
internal struct PositionKeyframes()
{
    private double _next = double.NegativeInfinity;
    private int _pending;

    public void Reset() => (_next, _pending) = (double.NegativeInfinity, 0);

    public bool IsDue(float interval, int repeats, Host host)
    {
        if (interval <= 0)
            return false;

        var now = host.Time.RealTime;
        if (double.IsNegativeInfinity(_next))
        {
            _next = now + host.RandomFor(nameof(PositionKeyframes)).Value * interval;
            return false;
        }

        if (now >= _next && _pending == 0)
            (_pending, _next) = (repeats, now + interval);
        if (_pending == 0)
            return false;

        _pending--;
        return true;
    }
}

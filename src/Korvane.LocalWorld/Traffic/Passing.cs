using Korvane.Plan;

namespace Korvane.LocalWorld.Traffic;

/// <summary>Somebody stands in the way of a car: it waits, honks, and goes round them, or takes another street.</summary>
internal sealed class Passing(LaneDriver driver, Claim claim, Rest rest, Retreat retreat, Departure departure, Route route, Roadway roadway, Strangers strangers)
{
    private const float HonksAfter = 2.5f, After = 5, HonksEvery = 8, GivesUpAfter = 17, TriesAgainAfter = 20; // seconds of waiting
    private const float CourtesySeconds = 10; // more of them for who waits in a queue

    private float _seconds, _courtesy, _patience;

    /// <summary>Two short ones now and then.</summary>
    public bool IsHonking => (_seconds - HonksAfter - _courtesy) % HonksEvery is > 0 and < 0.2f or > 0.35f and < 0.75f;

    public bool IsDue => _seconds > After + _courtesy || (_seconds > 0 && IsBayTaken());

    public void Forget() => _seconds = 0;

    public void Wait(float delta)
    {
        _seconds = claim.Blocked != int.MaxValue && driver.Speed < 0.3f && !rest.IsOn ? _seconds + delta : 0;
        _courtesy = _seconds > 0 && IsInQueue() ? CourtesySeconds : 0;
    }

    /// <summary>Gives up a bay that is taken, and goes round what stays in the lane, as soon as all of the way round it is free.</summary>
    public void Begin()
    {
        var (here, blocked) = (claim.Here, claim.Blocked);
        if (route[here + Claim.Body].Aside > 0 && !IsBayTaken())
        {
            StayInBay();
            return;
        }

        if (blocked - here < Claim.Distance - 1)
        {
            retreat.Begin(here - Claim.Distance);
            return;
        }

        claim.Shrink();
        _seconds = HonksAfter + 1 - HonksEvery;
        route.Straighten(here + Claim.Body);
        if (!strangers.AreAt(blocked))
            return;
        if (strangers.LeadPast(blocked, Route.Ramp + Claim.Distance))
            _patience = GivesUpAfter; // the new way may be free in a moment
        else
            departure.Begin();
    }

    /// <summary>Whoever has waited for too long takes another turn.</summary>
    public void LosePatience(float delta)
    {
        _patience = driver.WaitedSeconds > 0 ? _patience - delta : GivesUpAfter;
        if (_patience >= 0 || claim.End > claim.Here + 1)
            return;

        _patience = GivesUpAfter;
        if (route[claim.Here + Claim.Body].Aside == 0)
            route.Straighten(claim.Here + Claim.Body); // the bay that it wants may be taken for long
        route.TryTurnElsewhere(claim.End + Claim.Body + 2);
    }

    /// <summary>Somebody has parked right before it: others may use the lane until it tries again.</summary>
    private void StayInBay()
    {
        claim.Shrink();
        rest.Park(TriesAgainAfter);
        _seconds = 0;
    }

    /// <summary>Somebody stands where it wants to park.</summary>
    private bool IsBayTaken()
    {
        for (var i = claim.Here; route[claim.Blocked].Aside > 0 && i < claim.Blocked + Bays.Reach; i++)
        {
            if (route[i].IsBay)
                return true;
        }

        return false;
    }

    /// <summary>Who stands in the way waits as well: at a crossing, for people, or for the cars before them.</summary>
    private bool IsInQueue()
    {
        const int Gap = 8; // metres
        var (blocked, last) = (claim.Blocked, claim.Blocked);
        for (var i = blocked; i < Math.Min(last + Gap, blocked + Strangers.LongestRow); i++)
        {
            last = strangers.AreAt(i) ? i : last;
            if ((route[i].KeepsClear && !route[blocked].KeepsClear) || roadway.IsTaken(route[i].Place, driver))
                return true;
        }

        return false;
    }
}
